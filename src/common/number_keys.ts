import { onUnmounted } from "vue";
import { stack } from "#/overlay/stack";
import { usePage } from "#/router/page";
import { withPoint } from "#/utils/num_util";
import { undoesScan } from "./hardware_scanner";

export interface TypedNumber {
  readonly value: string;
  /** Receives the text that the key press would produce. The parent may ignore it to reject the key. */
  onChange: (text: string) => void;
  onDone: () => unknown;
  /** Also accepts "+", for entering sums. */
  readonly plus?: boolean;
}

/**
 * Lets a physical keyboard operate an on-screen number pad while its page or sheet is on top: digits, ".", Backspace and Enter. A
 * scanned code is undone, and confirms nothing.
 */
export function useNumberKeys(typed: TypedNumber) {
  const self = usePage();
  const isOnTop = () => stack[stack.length - 1] === self;
  let last = "";

  const listen = (event: KeyboardEvent) => {
    const key = withPoint(event.key);
    if (!isOnTop() || event.ctrlKey || event.metaKey || event.altKey) return;
    if ((event.target as Element).matches?.("input, textarea")) return;
    const previous = last;
    last = key;

    if (/^[\d.]$/.test(key) || (typed.plus && key === "+")) typed.onChange(typed.value + key);
    else if (key === "Backspace") typed.onChange(typed.value.slice(0, -1));
    // After Tab, Enter presses the focused button.
    else if (key !== "Enter" || previous === "Tab") return;
    else if (!event.repeat) typed.onDone();
    event.preventDefault(); // otherwise Enter would also press the focused on-screen key
  };
  const { onBeforescan } = undoesScan(() => {
    const { value } = typed;
    return () => typed.onChange(value);
  });
  const remember = (event: Event) => isOnTop() && onBeforescan(event as CustomEvent);
  window.addEventListener("keydown", listen, true);
  document.addEventListener("beforescan", remember);
  onUnmounted(() => {
    window.removeEventListener("keydown", listen, true);
    document.removeEventListener("beforescan", remember);
  });
}
