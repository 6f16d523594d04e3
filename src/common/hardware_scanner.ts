import { onUnmounted } from "vue";
import { type Entry, stack } from "#/overlay/stack";

/** Nobody types faster than this; scanners do. */
const GAP = 100;

const TEXT_FIELD =
  "textarea, [contenteditable], input:not([type=checkbox], [type=radio], [type=button], [type=submit])";
const NUMBER_FIELD = "input[inputmode=numeric], input[inputmode=decimal]";

/**
 * Reports what a hardware scanner reads while the page is on top. Such a scanner types the code and Enter; that Enter would press the
 * button that was tapped last, so it is swallowed. In a text field the code stays, but a number field gets its number back: a barcode is
 * no count. The field then fires "restored".
 */
export function useHardwareScanner<R>(page: Entry<R>, onCode: (code: string) => unknown) {
  let code = "";
  let last = 0;
  let before = "";

  const listen = (event: KeyboardEvent) => {
    const target = event.target as HTMLInputElement;
    const inNumber = target.matches?.(NUMBER_FIELD);
    if (stack[stack.length - 1] !== (page as Entry) || (target.matches?.(TEXT_FIELD) && !inNumber)) return;
    if (event.key.length > 1 && event.key !== "Enter") return; // Shift before a capital
    if (event.timeStamp - last > GAP) {
      code = "";
      before = target.value;
    }
    last = event.timeStamp;

    if (event.key !== "Enter") {
      code += event.key;
      if (!inNumber && code.length > 1) event.preventDefault(); // the space bar presses buttons too
      return;
    }
    if (code.length < (inNumber ? 6 : 1)) return;
    event.preventDefault();
    event.stopPropagation();
    if (inNumber) {
      target.value = before;
      target.dispatchEvent(new Event("input", { bubbles: true }));
      target.dispatchEvent(new Event("restored", { bubbles: true }));
      target.blur();
    }
    const scanned = code;
    code = "";
    onCode(scanned);
  };
  window.addEventListener("keydown", listen, true);
  onUnmounted(() => window.removeEventListener("keydown", listen, true));
}
