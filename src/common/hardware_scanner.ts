import { onUnmounted } from "vue";
import { type Entry, stack } from "#/overlay/stack";

// A hardware scanner types its code and Enter, wherever the focus is. Only its speed tells it from a person.

/** Nobody types faster than this; scanners do. */
const GAP = 100;
/** In a number field, fewer keys than these are taken for a number. */
const SHORTEST_IN_NUMBER = 6;

const TEXT_FIELD =
  "textarea, [contenteditable], input:not([type=checkbox], [type=radio], [type=button], [type=submit])";
const NUMBER_FIELD = "input[inputmode=numeric], input[inputmode=decimal]";

type Undo = () => unknown;

const listeners = new Set<{ page: Entry; onCode: (code: string) => unknown }>();
/** The keys that have followed each other without a pause, and how to take them back if they turn out to be a scan. */
let burst = { code: "", last: 0, undo: [] as Undo[] };

/** Asks the field, and whatever lies around it, to remember its state. */
function rememberField(field: HTMLInputElement, isHeard: boolean) {
  const undo: Undo[] = [];
  field.dispatchEvent(new CustomEvent("beforescan", { bubbles: true, detail: undo }));
  if (undo.length > 0 || !isHeard) return undo;
  // A text of digits, such as a barcode, which the page takes by itself.
  const { value } = field;
  return [() => Object.assign(field, { value }).dispatchEvent(new Event("input", { bubbles: true }))];
}

function listen(event: KeyboardEvent) {
  const target = event.target as HTMLInputElement;
  const inNumber = target.matches?.(NUMBER_FIELD);
  if (target.matches?.(TEXT_FIELD) && !inNumber) return;
  if (event.key.length > 1 && event.key !== "Enter") return; // Shift before a capital
  const heard = [...listeners].filter(({ page }) => page === stack[stack.length - 1]);
  if (burst.code === "" || event.timeStamp - burst.last > GAP) {
    burst = { code: "", last: 0, undo: inNumber ? rememberField(target, heard.length > 0) : [] };
  }
  burst.last = event.timeStamp;

  if (event.key !== "Enter") {
    burst.code += event.key;
    if (heard.length > 0 && !inNumber && burst.code.length > 1) event.preventDefault(); // the space bar presses buttons too
    return;
  }
  const { code, undo } = burst;
  burst = { code: "", last: 0, undo: [] };
  if (undo.length > 0 ? code.length < SHORTEST_IN_NUMBER : code === "" || heard.length === 0) return;
  event.preventDefault();
  event.stopPropagation();
  for (const step of undo) step();
  if (inNumber) target.blur();
  for (const { onCode } of heard) onCode(code);
}

/** Adding the same listener again changes nothing. */
const startListening = () => window.addEventListener("keydown", listen, true);

/**
 * Reports what a hardware scanner reads while the page is on top. Its Enter would press the button that was tapped last, so it is
 * swallowed; a page that takes no codes leaves `onCode` out. In a text field the code stays.
 */
export function useHardwareScanner<R>(page: Entry<R>, onCode: (code: string) => unknown = () => {}) {
  const listener = { page: page as Entry, onCode };
  listeners.add(listener);
  startListening();
  onUnmounted(() => listeners.delete(listener));
}

/**
 * A barcode is no count and no price, on whichever page. Spread this on a number field, or on an element around it whose owner changes
 * more than the number: `remember` is called before the first key, and what it gives is called if the keys were a scan, the outermost last.
 */
export function undoesScan(remember: () => Undo) {
  startListening();
  return { onBeforescan: (event: CustomEvent<Undo[]>) => void event.detail.push(remember()) };
}
