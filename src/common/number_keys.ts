import { onUnmounted } from "vue";
import { stack } from "#/overlay/stack";
import { usePage } from "#/router/page";

export interface TypedNumber {
  readonly value: string;
  /** Receives the text that the key press would produce. The parent may ignore it to reject the key. */
  onChange: (text: string) => void;
  onDone: () => unknown;
  /** Also accepts "+", for entering sums. */
  readonly plus?: boolean;
}

/** A run of at least this many keys, each within `SCAN_GAP` ms of the last, is taken to come from a barcode scanner. */
const SCAN_LENGTH = 8;
const SCAN_GAP = 50;

/**
 * Lets a physical keyboard operate an on-screen number pad while its page or sheet is on top: digits, ".", Backspace and Enter. A
 * scanned barcode also ends in Enter, so its digits are undone and nothing is confirmed.
 */
export function useNumberKeys(typed: TypedNumber) {
  const self = usePage();
  let last = { key: "", time: 0 };
  let burst = { length: 0, before: "" };

  const listen = (event: KeyboardEvent) => {
    const { key, timeStamp: time } = event;
    if (stack[stack.length - 1] !== self || event.ctrlKey || event.metaKey || event.altKey) return;
    if ((event.target as Element).matches?.("input, textarea")) return;
    const previous = last;
    last = { key, time };
    if (time - previous.time > SCAN_GAP) burst = { length: 0, before: typed.value };
    if (key.length === 1) burst.length++;

    if (/^[\d.]$/.test(key) || (typed.plus && key === "+")) typed.onChange(typed.value + key);
    else if (key === "Backspace") typed.onChange(typed.value.slice(0, -1));
    // After Tab, Enter presses the focused button.
    else if (key !== "Enter" || previous.key === "Tab") return;
    else if (burst.length >= SCAN_LENGTH) typed.onChange(burst.before);
    else if (!event.repeat) typed.onDone();
    event.preventDefault(); // otherwise Enter would also press the focused on-screen key
  };
  window.addEventListener("keydown", listen, true);
  onUnmounted(() => window.removeEventListener("keydown", listen, true));
}
