// Whoever sees nothing happen taps again, and a practised finger is faster than the eye. By then another button may stand there: the
// next page's, or the next order's. So what has just come under the finger takes no taps until the user can have seen it.

/** How long, in ms, for what carries `data-waits`, since it acts at once. Half a second is too short for some. */
export const WAIT = 700;
/** How long for any other button: a double tap, and no more. Whoever knows the page taps a digit or a choice without looking again. */
const DOUBLE_TAP = 300;
/** How far from one another two taps of a finger at one place may be, in px. */
const REACH = 30;

/** A touch. With another text it is another button: an order's next step. */
interface Touch {
  button: Element | null;
  words: string;
  /** When the finger went down. */
  at: number;
  x: number;
  y: number;
  /** When the app took it as a tap. */
  actedAt: number;
}

const NEVER = Number.NEGATIVE_INFINITY;
/** Where the finger went down last, and before that. A touch that moves the page counts too. */
let touch: Touch = { button: null, words: "", at: NEVER, x: 0, y: 0, actedAt: NEVER };
let earlier = touch;
/** When a tap first came too early since one has counted: the next one may belong to the same flurry. */
let heldAt = 0;
/** Where the buttons stood before a list was read anew, and in which row. */
let places: { row: Element | null; box: DOMRect }[] = [];
/** When something else was last shown, and since when it can be seen. */
let [changedAt, shownAt] = [0, NEVER];
let isFollowing = false;
/** Whether the finger went down so soon after a change that it had set out before. */
const isNew = (since: number, wait = WAIT) => touch.at < since + wait;

/**
 * Something else is about to be shown: another "screen", another reading of a "record", or of a "list" in its place. In a list that was
 * read anew, buttons also take no taps where one of another row stood before.
 */
export function noteShown(what: "screen" | "record" | "list") {
  if (!isFollowing) return;
  if (what !== "record" || performance.now() > shownAt + WAIT) places = [];
  if (what === "list") {
    for (const button of document.querySelectorAll("[data-entry]:not([aria-hidden], .move-leave-active) [data-waits]"))
      places.push({ row: button.parentElement, box: button.getBoundingClientRect() });
  }
  changedAt = performance.now();
  shownAt = Number.POSITIVE_INFINITY; // drawing it takes a weak terminal a while
  requestAnimationFrame(() => {
    if (shownAt > changedAt) shownAt = performance.now();
  });
}

/** The button that is tapped. The back arrow counts as none: it is never held, and one may go back twice. */
const buttonAt = (target: EventTarget | null) =>
  target instanceof Element
    ? (target.closest("[data-waits]") ?? target.closest("button:not([data-back]), label, [role=button]"))
    : null;

const wordsOf = (button: Element | null) => `${button?.textContent} ${button?.ariaLabel}`;

const isNear = (tap: MouseEvent, { x, y }: Touch) =>
  Math.max(Math.abs(tap.clientX - x), Math.abs(tap.clientY - y)) < REACH;

/** A tap may itself put something else in its place: it moves or removes rows, or ends a mode. */
function hasMoved({ button, words, x, y }: Touch) {
  const now = buttonAt(document.elementFromPoint(x, y));
  return now !== button || (now?.matches("[data-waits]") && wordsOf(now) !== words);
}

function hasJustCome(button: Element | null, tap: MouseEvent) {
  const wait = button?.matches(":not([data-waits])") ? DOUBLE_TAP : WAIT;
  const last = touch.at < changedAt ? touch : earlier; // it may have changed while the finger was down
  const isGone = button?.closest(".move-leave-active"); // a dialog that closes still lies over the page
  const isOther = !button || isGone || last.button !== button || last.words !== wordsOf(button);
  if (isOther && isNear(tap, last)) {
    if (isNew(shownAt, wait) || isNew(heldAt, DOUBLE_TAP)) return true;
    if (isNew(last.actedAt, wait) && hasMoved(last)) return true;
  }
  const [x, y] = [tap.clientX, tap.clientY];
  const stoodHere = places.filter(({ box }) => x > box.left && x < box.right && y > box.top && y < box.bottom);
  return isNew(shownAt, wait) && stoodHere.length > 0 && stoodHere.every(({ row }) => row !== button?.parentElement);
}

/** The user has tapped or moved what is there, and so has seen it. */
function endWait() {
  touch.actedAt = NEVER;
  if (touch.at >= changedAt) shownAt = NEVER;
}

/** Follows the taps in the whole app. Call it before others listen to clicks. */
export function followTaps() {
  isFollowing = true;
  const follow = ({ target, clientX: x, clientY: y }: PointerEvent) => {
    const button = buttonAt(target);
    earlier = touch;
    touch = { button, words: wordsOf(button), at: performance.now(), x, y, actedAt: NEVER };
  };
  const listen = (tap: MouseEvent) => {
    if (tap.detail === 0) return; // a key
    const button = buttonAt(tap.target);
    if (!hasJustCome(button, tap)) {
      endWait();
      heldAt = 0;
      touch.actedAt = performance.now();
      return;
    }
    heldAt ||= touch.at;
    touch = earlier; // the same finger again, perhaps before the page has slid in
    if (!button) return;
    tap.preventDefault();
    tap.stopImmediatePropagation();
  };
  addEventListener("pointerdown", follow, { capture: true, passive: true });
  for (const scrolls of ["pointercancel", "wheel"])
    addEventListener(scrolls, endWait, { capture: true, passive: true });
  addEventListener("pointerup", (event) => isNear(event, touch) || endWait(), true); // it was dragged
  addEventListener("click", listen, true);
}
