// Whoever sees nothing happen taps again, and a practised finger is faster than the eye. By then another button may stand there: the
// next page's, or the next order's. So what has just come under the finger takes no taps until the user can have seen it.

/** How long, in ms, for what carries `data-waits`, since it acts at once. Half a second is too short for some. */
export const WAIT = 700;
/** How long for any other button: a double tap, and no more. Whoever knows the page taps a digit or a choice without looking again. */
const DOUBLE_TAP = 300;
/** How far from one another two taps of a finger at one place may be, in px. */
const REACH = 30;

/** Where a button stood, or the finger beside all buttons. With another text it is another button: an order's next step. */
interface Place {
  button: Element | null;
  words?: string | null;
  box: Pick<DOMRect, "left" | "right" | "top" | "bottom">;
  at: number;
}
const placeOf = (button: Element | null, box: Place["box"]): Place => ({
  button,
  words: button?.textContent,
  box,
  at: performance.now(),
});

/** Where the finger went down last, and before that. A touch that moves the page counts too. */
let touch = placeOf(null, { left: 0, right: 0, top: 0, bottom: 0 });
let earlier = touch;
/** Where the buttons stood before a list was read anew. */
let places: Place[] = [];
/** When something else was last shown, and since when it can be seen. */
let [changedAt, shownAt] = [0, Number.NEGATIVE_INFINITY];
const isNew = (wait = WAIT) => performance.now() < shownAt + wait;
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
      places.push(placeOf(button, button.getBoundingClientRect()));
  }
  changedAt = performance.now();
  shownAt = Number.POSITIVE_INFINITY; // drawing it takes a weak terminal a while
  requestAnimationFrame(() => {
    if (shownAt > changedAt) shownAt = performance.now();
  });
}

const isAt = ({ clientX: x, clientY: y }: MouseEvent, { box }: Place) =>
  x > box.left && x < box.right && y > box.top && y < box.bottom;

function hasJustCome(button: Element | null, tap: MouseEvent) {
  const isOther = (place: Place) => !button || place.button !== button || place.words !== button.textContent;
  const last = touch.at < changedAt ? touch : earlier; // it may have changed while the finger was down
  const stoodHere = places.filter((place) => isAt(tap, place));
  return (isAt(tap, last) && isOther(last)) || (stoodHere.length > 0 && stoodHere.every(isOther));
}

/** The user has tapped or moved what is there, and so has seen it. */
function endWait() {
  if (touch.at >= changedAt) shownAt = Number.NEGATIVE_INFINITY;
}

/** The button that is tapped. The back arrow counts as none: it is never held, and one may go back twice. */
const buttonAt = ({ target }: Event) =>
  target instanceof Element
    ? (target.closest("[data-waits]") ?? target.closest("button:not([data-back]), label"))
    : null;

/** Follows the taps in the whole app. Call it before others listen to clicks. */
export function followTaps() {
  isFollowing = true;
  const follow = (event: PointerEvent) => {
    const { clientX: x, clientY: y } = event;
    const around = { left: x - REACH, right: x + REACH, top: y - REACH, bottom: y + REACH };
    earlier = touch;
    touch = placeOf(buttonAt(event), around);
  };
  const listen = (tap: MouseEvent) => {
    const button = buttonAt(tap);
    if (tap.detail === 0) return; // a key
    // A button that its own tap removes leaves its place to another one, such as the next line's.
    if (earlier.button?.isConnected === false) shownAt = Math.max(shownAt, earlier.at);
    const wait = button?.matches(":not([data-waits])") ? DOUBLE_TAP : WAIT;
    if (!isNew(wait) || !hasJustCome(button, tap)) return endWait();
    touch = earlier; // the same finger again, perhaps before the page has slid in
    if (!button) return;
    tap.preventDefault();
    tap.stopImmediatePropagation();
  };
  addEventListener("pointerdown", follow, { capture: true, passive: true });
  addEventListener("pointercancel", endWait, true); // it scrolls
  addEventListener("pointerup", (event) => isAt(event, touch) || endWait(), true); // it was dragged
  addEventListener("click", listen, true);
}
