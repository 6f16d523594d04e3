import { nextMoment } from "./moment";

// Whoever sees nothing happen taps again. By then the change may be made, and another button stand there: the order's next step, or the
// one of the next row. So that place rests until the user can have seen what became of the first tap.

/** How long a place takes no taps once the outcome shows, in ms. */
const REST = 1000;
/** The width of a finger, in px. */
const FINGER = 44;

interface Tap {
  at: number;
  /** The page or dialog that it went to. */
  entry: number;
  isNear(x: number, y: number): boolean;
  /** This tap, after those that led to its dialog: a change is started by all of them. */
  steps: Tap[];
  /** How many actions are running that it has started. */
  actions: number;
  /** When its place began to rest, and until when by the monotonic clock; 0 if it has changed nothing. */
  restsSince: number;
  restsUntil: number;
}

/** null after a key or a scan, which have no place. */
let last: Tap | null = null;
let resting: Tap[] = [];
/** The moment of the last `noteNews`. */
let newsAt = 0;

function rest({ steps }: Tap) {
  const begin = () => {
    for (const tap of steps) Object.assign(tap, { restsSince: nextMoment(), restsUntil: performance.now() + REST });
  };
  begin();
  requestAnimationFrame(begin); // drawing the outcome takes a weak terminal a while
  resting = [...new Set([...resting, ...steps])];
}

/** A change was answered, something printed, or what was on screen replaced by a newer reading. */
export const noteNews = () => {
  newsAt = nextMoment();
};

/** What was loaded now shows, in place of an earlier reading or for the first time. After a tap that made a change it is the outcome. */
export function noteLoaded({ isNewer }: { isNewer: boolean }) {
  if (isNewer) noteNews();
  if (last?.restsUntil) rest(last);
}

/** Call it when an action begins, and what it returns when the action has ended. */
export function startedByTap() {
  const tap = last;
  const began = nextMoment();
  if (tap) tap.actions++;
  return () => {
    if (!tap) return;
    tap.actions--;
    if (newsAt > began && newsAt > (last?.at ?? 0)) rest(tap);
  };
}

/** Half a finger's width around the tap, and up to a whole one on the button that was tapped. */
function around(x: number, y: number, { left, top, right, bottom }: DOMRect): Tap["isNear"] {
  const reach = (edge: number) => Math.min(Math.max(edge, FINGER / 2), FINGER);
  return (nextX, nextY) =>
    (nextX < x ? x - nextX <= reach(x - left) : nextX - x <= reach(right - x)) &&
    (nextY < y ? y - nextY <= reach(y - top) : nextY - y <= reach(bottom - y));
}

function listen(event: MouseEvent) {
  const { target, detail } = event;
  const layer = target instanceof Element && target.closest<HTMLElement>("[data-entry]");
  if (!layer) return;
  const control = target.closest("button") ?? target;
  const byKey = detail === 0;
  if (byKey && control !== document.activeElement) return; // Enter in a text field, or a script
  const box = control.getBoundingClientRect();
  const x = byKey ? box.left + box.width / 2 : event.clientX;
  const y = byKey ? box.top + box.height / 2 : event.clientY;
  const entry = Number(layer.dataset.entry);

  resting = resting.filter(({ restsUntil }) => restsUntil > performance.now());
  // What a later tap has opened is what the user means.
  const isOpened = ({ restsSince }: Tap) => !!last && last.at > restsSince && entry > last.at;
  if (resting.some((tap) => tap.isNear(x, y) && !isOpened(tap))) {
    event.preventDefault();
    event.stopImmediatePropagation();
    return;
  }
  if (last?.steps.some((tap) => tap.actions > 0 && tap.entry === entry && tap.isNear(x, y))) return; // again before the answer
  const before = target.closest("[role=dialog]") && last ? last.steps.filter((tap) => tap.entry < entry) : [];
  const tap: Tap = {
    at: nextMoment(),
    entry,
    isNear: around(x, y, box),
    steps: [],
    actions: 0,
    restsSince: 0,
    restsUntil: 0,
  };
  tap.steps = [...before, tap];
  last = tap;
}

/** Follows the taps in the whole app. Call it before others listen to keys or clicks. */
export function followTaps() {
  window.addEventListener("click", listen, true);
  window.addEventListener(
    "keydown",
    ({ key }) => {
      if (key === "Enter") last = null;
    },
    true,
  );
}
