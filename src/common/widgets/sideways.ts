import type { Ref } from "vue";
import { listenOn } from "./native_events";

/** How far a finger moves before its direction counts, in px. */
const SLOP = 8;

/**
 * For an element with `touch-action: pan-y`, which follows sideways moves itself. Without it, the browser takes a quick swipe there for
 * the start of a long scroll, and for a second or more the next tap, wherever it is, only stops that scroll.
 */
export function followSideways(element: Ref<HTMLElement | undefined>) {
  let from: Touch | undefined;
  listenOn(element, "touchstart", ({ touches }) => {
    from = touches[0];
  });
  listenOn(element, "touchmove", (event) => {
    const to = event.touches[0];
    if (!from || !to || !event.cancelable) return;
    const [x, y] = [Math.abs(to.clientX - from.clientX), Math.abs(to.clientY - from.clientY)];
    if (x > SLOP && x > y) event.preventDefault();
  });
}
