// Whoever sees nothing happen taps again, and a practised finger is faster than the eye. By then another button may stand there: the
// next page's, or the next order's. So what has just come under the finger takes no taps until the user can have seen it.

/** How long, in ms. Half a second is too short for some. */
export const WAIT = 700;
/** How far apart two taps of a finger at one place may be, in px. */
const FINGER = 44;
/** How far beside a button a finger may have stood that hits it the next time, in px. */
const EDGE = 10;

/** A button as it stood somewhere. Another text makes it another button: an order's next step. */
interface Stood {
  button: Element | null;
  words?: string | null;
}
const asItStands = (button: Element | null): Stood => ({ button, words: button?.textContent });
const isStill = ({ button, words }: Stood, now: Element) => button === now && words === now.textContent;

interface Touch extends Stood {
  x: number;
  y: number;
  at: number;
}
const NONE: Touch = { x: -FINGER, y: -FINGER, at: 0, button: null };
/** What the finger went down on last, and before that. A touch that moves the page counts too. */
let [touch, earlier] = [NONE, NONE];
/** When something else was last shown, and since when it can be seen. */
let [changedAt, shownAt] = [0, Number.NEGATIVE_INFINITY];
/** Where the buttons stood before a list was read anew. */
let places: (Stood & { box: DOMRect })[] = [];

const isNew = () => performance.now() < shownAt + WAIT;
const isIn = ({ left, top, right, bottom }: DOMRect, { x, y }: { x: number; y: number }, reach = 0) =>
  x > left - reach && x < right + reach && y > top - reach && y < bottom + reach;

let isFollowing = false;

/**
 * Something else is about to be shown: another "screen", another reading of a "record", or of a "list" in its place. In a list that was
 * read anew, buttons also take no taps where another one stood before.
 */
export function noteShown(what: "screen" | "record" | "list") {
  if (!isFollowing) return;
  if (what !== "record" || !isNew()) places = [];
  if (what === "list") {
    for (const button of document.querySelectorAll("[data-entry]:not([aria-hidden]) [data-waits]"))
      places.push({ ...asItStands(button), box: button.getBoundingClientRect() });
  }
  changedAt = performance.now();
  shownAt = Number.POSITIVE_INFINITY; // drawing it takes a weak terminal a while
  requestAnimationFrame(() => {
    if (shownAt > changedAt) shownAt = performance.now();
  });
}

/** The user has tapped or moved what is there, and so has seen it. */
function endWait() {
  if (touch.at >= changedAt) shownAt = Number.NEGATIVE_INFINITY;
}

function hasJustCome(button: Element, tap: MouseEvent) {
  const last = touch.at < changedAt ? touch : earlier; // it may have changed while the finger was down
  const isNear = Math.hypot(tap.clientX - last.x, tap.clientY - last.y) < FINGER;
  if (isNear && !isStill(last, button) && isIn(button.getBoundingClientRect(), last, EDGE)) return true;
  const stoodHere = places.filter(({ box }) => isIn(box, { x: tap.clientX, y: tap.clientY }));
  return stoodHere.length > 0 && !stoodHere.some((stood) => isStill(stood, button));
}

function listen(tap: MouseEvent) {
  const { target, detail } = tap;
  if (detail === 0 || !(target instanceof Element)) return; // a key, or the end of a drag
  const button = target.closest("[data-waits]");
  if (button && isNew() && hasJustCome(button, tap)) {
    tap.preventDefault();
    tap.stopImmediatePropagation();
    touch = earlier; // it did nothing
  } else endWait();
}

/** Follows the taps in the whole app. Call it before others listen to clicks. */
export function followTaps() {
  const follow = ({ clientX: x, clientY: y, target }: PointerEvent) => {
    const button = target instanceof Element ? target.closest("[data-waits]") : null;
    earlier = touch;
    touch = { x, y, at: performance.now(), ...asItStands(button) };
  };
  isFollowing = true;
  window.addEventListener("pointerdown", follow, { capture: true, passive: true });
  window.addEventListener("pointercancel", endWait, true); // it scrolls
  window.addEventListener("click", listen, true);
}
