import { onUnmounted } from "vue";
import { type Entry, stack } from "#/overlay/stack";

// A hardware scanner acts as a keyboard: it types its code and Enter wherever the focus is. Only its speed distinguishes it from a
// person.

/** The longest pause between two keys of one scan, in ms. People type more slowly. */
const GAP = 100;
/** In a number field, a burst of fewer keys than this counts as typing, not as a scan. */
const SHORTEST_IN_NUMBER = 6;

const TEXT_FIELD =
  "textarea, [contenteditable], input:not([type=checkbox], [type=radio], [type=button], [type=submit])";
const NUMBER_FIELD = "input[inputmode=numeric], input[inputmode=decimal]";
/** A tap on blank space focuses it, and a scanner's keys would then leave a focus ring around it. */
const SCROLLING_AREA = "[tabindex='0']";

type Undo = () => unknown;

const listeners = new Set<{ page: Entry; onCode: (code: string) => unknown }>();
/** The current burst of fast keystrokes, and the functions that undo them if they turn out to be a scan. */
let burst = { code: "", last: 0, undo: [] as Undo[] };

/** Collects undo functions from the field and its ancestors (see `undoesScan`). `isHeard`: the top page listens for scans. */
function rememberField(field: HTMLInputElement, isHeard: boolean) {
  const undo: Undo[] = [];
  field.dispatchEvent(new CustomEvent("beforescan", { bubbles: true, detail: undo }));
  if (undo.length > 0 || !isHeard) return undo;
  // A plain input with a numeric keypad, such as a barcode field. Restore its text, since the page handles the scan itself.
  const { value } = field;
  return [() => Object.assign(field, { value }).dispatchEvent(new Event("input", { bubbles: true }))];
}

function listen(event: KeyboardEvent) {
  const target = event.target as HTMLInputElement;
  const inNumber = target.matches?.(NUMBER_FIELD);
  if (target.matches?.(TEXT_FIELD) && !inNumber) return;
  if (event.key.length > 1 && event.key !== "Enter") return; // a modifier, such as Shift before a capital letter
  const heard = [...listeners].filter(({ page }) => page === stack[stack.length - 1]);
  if (burst.code === "" || event.timeStamp - burst.last > GAP) {
    burst = { code: "", last: 0, undo: inNumber ? rememberField(target, heard.length > 0) : [] };
  }
  burst.last = event.timeStamp;

  if (event.key !== "Enter") {
    burst.code += event.key;
    if (heard.length > 0 && !inNumber && burst.code.length > 1) event.preventDefault(); // a space in the code would press the focused button
    return;
  }
  const { code, undo } = burst;
  burst = { code: "", last: 0, undo: [] };
  if (undo.length > 0 ? code.length < SHORTEST_IN_NUMBER : code === "" || heard.length === 0) return;
  event.preventDefault();
  event.stopPropagation();
  for (const step of undo) step();
  if (inNumber || target.matches?.(SCROLLING_AREA)) target.blur();
  for (const { onCode } of heard) onCode(code);
}

/** Safe to call repeatedly, since the browser ignores a duplicate listener. */
const startListening = () => window.addEventListener("keydown", listen, true);

/**
 * Calls `onCode` with what a hardware scanner reads while the page is on top. The scanner's Enter is swallowed, since it would
 * press the focused button; omit `onCode` if that is all the page needs. A scan into a text field is left to that field.
 */
export function useHardwareScanner<R>(page: Entry<R>, onCode: (code: string) => unknown = () => {}) {
  const listener = { page: page as Entry, onCode };
  listeners.add(listener);
  startListening();
  onUnmounted(() => listeners.delete(listener));
}

/**
 * Keeps a scanned barcode from ending up as a count or a price. Spread the result on a number field, or on an element around it if
 * typing changes more than the number. `remember` is called before the first key, and returns the function that restores the state
 * if the keys were a scan. Those functions run from the innermost element outwards.
 */
export function undoesScan(remember: () => Undo) {
  startListening();
  return { onBeforescan: (event: CustomEvent<Undo[]>) => void event.detail.push(remember()) };
}
