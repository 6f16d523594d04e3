import { onUnmounted } from "vue";
import { type Entry, stack } from "#/overlay/stack";
import { toast } from "#/overlay/toast";

// A hardware scanner acts as a keyboard: it types its code and Enter wherever the focus is. Only its speed distinguishes it from a
// person.

/** The longest pause between two keys of one scan, in ms. */
const GAP = 100;
/** Codes of at least this many characters are scans at any speed within `GAP`. Fewer than `SHORTEST` are always typing. */
const LONG = 6;
const SHORTEST = 3;
/** The average pause within a code of `SHORTEST` to `LONG` characters, in ms: people can be quick with a few digits. */
const SHORT_PACE = 50;

/** Keys that begin so soon after others, in ms, belong to them: a person types on, or the scanner has faltered. */
const SOON = 300;

const TEXT_FIELD = "textarea, input:not([type=checkbox], [type=radio], [type=button], [type=submit])";
/** These ask for a code: a scan replaces the last search or the old barcode, and its Enter confirms it. */
const CODE_FIELD = "[type=search], [data-barcode] input";
/** People type their own name and password as fast as a scanner does, so Enter always counts there. */
const SIGN_IN_FIELD = "[autocomplete=username], [autocomplete$=password]";
/** Amounts, counts and phone numbers. */
const NUMBER_FIELD = "[type=tel], [inputmode=numeric], [inputmode=decimal]";

/** The keys have paused for so long, in ms, that a scan would have ended or faltered. */
const PAUSE = 500;

type Undo = () => unknown;

/** Keys that follow each other quickly, up to Enter. */
interface Burst {
  code: string;
  began: number;
  last: number;
  /** Where the last key went. An answer may move the focus in the middle of a scan. */
  target: EventTarget | null;
  hasMoved: boolean;
  /** Its first characters were typed just before. Whatever undoes it undoes them too. */
  isPart: boolean;
  /** Those alone were a scan. */
  beganAsScan: boolean;
  /** The keys went into a number, which never keeps a scan. */
  isNumber: boolean;
  undo: Undo[];
}

interface How {
  whileActing?: boolean;
  inSearch?: boolean;
}
interface Listener extends How {
  page: Entry;
  onCode: (code: string) => unknown;
}
const listeners = new Set<Listener>();

/** What was scanned last; "" once a person has typed. */
let scanned = "";
/** Whether a code that a scanner page has closed with came from the hardware scanner, and not from the camera or by hand. */
export const isJustScanned = (code?: string) => code === scanned;

let burst: Burst | null = null;
/** When the Enter came that ended the last burst. */
let ended = Number.NEGATIVE_INFINITY;

/** What the user is to be told of the last keys. */
let untold: (() => unknown) | null = null;
let pause: ReturnType<typeof setTimeout> | undefined;

const tellNow = () => {
  const tell = untold;
  untold = null;
  tell?.();
};

const tellLater = () => {
  clearTimeout(pause);
  pause = setTimeout(tellNow, PAUSE);
};

/** Calls `tell` once the keys pause, or just before Enter or a tap takes effect; never if they were a scan, which is undone. */
export function tellUnlessScanned(tell: () => unknown) {
  untold = tell;
  tellLater();
}

const isWithin = (pause: number) => pause >= 0 && pause <= GAP;

const isScan = ({ code, began, beganAsScan }: Burst, end: number) =>
  beganAsScan || code.length >= LONG || (code.length >= SHORTEST && (end - began) / code.length <= SHORT_PACE);

const FRESH = { target: null, hasMoved: false, isPart: false, beganAsScan: false, isNumber: false };

/** Begins a burst, or the next part of one that has just paused. */
const begin = (before: Burst | null, now: number): Burst =>
  before && now - before.last <= SOON
    ? { ...before, code: "", began: now, isPart: true, beganAsScan: before.beganAsScan || before.code.length >= LONG }
    : { ...FRESH, code: "", began: now, last: now, undo: [] };

/** Gives a field another text, as if it had been typed. */
const write = (field: HTMLInputElement, value: string) =>
  Object.assign(field, { value }).dispatchEvent(new Event("input", { bubbles: true }));

const textUndo = (field: HTMLInputElement): Undo => {
  const { value } = field;
  return () => write(field, value);
};

const isTextField = (target: HTMLElement) => !!target.matches?.(TEXT_FIELD);

/** Collects what puts the target back as it is now (see `undoesScan`). Number pads take the keys that go to no field. */
function follow(one: Burst, target: HTMLInputElement) {
  const isField = isTextField(target);
  const undo: Undo[] = [];
  // Each element gets an event of its own: after the device's clock is set back, Vue hands one that bubbles to the innermost only.
  for (let at: Node | null = isField ? target : document; at; at = at.parentElement)
    at.dispatchEvent(new CustomEvent("beforescan", { detail: undo }));
  one.hasMoved = one.target !== null;
  one.target = target;
  one.isNumber = undo.length > 0 || (isField && target.matches(NUMBER_FIELD) && !target.matches(CODE_FIELD));
  one.undo.push(...(isField && undo.length === 0 ? [textUndo(target)] : undo));
}

function listen(event: KeyboardEvent) {
  const { key, timeStamp: now } = event;
  if (untold) tellLater();
  if (key === "Tab") burst = null; // Enter then presses the button that has the focus
  if (event.repeat || event.isComposing || event.ctrlKey || event.metaKey || event.altKey) return;
  if (key.length > 1 && key !== "Enter") return; // Shift before a capital letter, or a key of an input method

  const before = burst;
  if (burst && !isWithin(now - burst.last)) burst = null;
  if (key === "Enter") {
    end(event);
    return tellNow();
  }
  burst ??= begin(before, now);
  add(burst, event);
}

function add(one: Burst, event: KeyboardEvent) {
  const target = event.target as HTMLInputElement;
  if (one.target !== target) follow(one, target);
  one.last = event.timeStamp;
  one.code += event.key;
  if (!isTextField(target) && one.code.length > 1) event.preventDefault(); // a space in the code would press the focused button
}

/** The Enter has no effect. */
function swallow(event: KeyboardEvent) {
  event.preventDefault();
  event.stopImmediatePropagation(); // number pads listen beside this module
}

/** Enter ends what was typed or scanned. */
function end(event: KeyboardEvent) {
  const now = event.timeStamp;
  const target = event.target as HTMLInputElement;
  const typed = burst;
  burst = null;
  if (!typed) {
    if (isWithin(now - ended)) swallow(event); // the scanner ends its codes with CR and LF
    return;
  }
  ended = now;
  if (typed.target !== target) follow(typed, target);
  scanned = isScan(typed, now) ? typed.code : "";
  if (scanned) {
    deliver(typed, event);
    untold = null;
  } else if (!isTextField(target) && !typed.isNumber) swallow(event);
}

/** A scan stays in the field that it went into, or is undone there and goes to the page. */
function deliver({ code, isNumber, hasMoved, isPart, undo }: Burst, event: KeyboardEvent) {
  const target = event.target as HTMLInputElement;
  const page = stack[stack.length - 1];
  const listener = [...listeners].find((one) => one.page === page);
  const isForPage = listener && /\d/.test(code) && (listener.inSearch || (target.type !== "search" && !isPart));
  if (isTextField(target) && !isNumber && !hasMoved && !isForPage) {
    if (!target.matches(CODE_FIELD)) {
      if (!target.matches(SIGN_IN_FIELD)) swallow(event);
    } else if (!isPart) write(target, code);
    return;
  }

  swallow(event);
  for (const restore of undo) restore();
  // What was tapped last has the focus, and the scanner's keys would leave a focus ring around it.
  if (isNumber || !isTextField(target) || target.type === "search") target.blur?.();
  if (!listener) refuseScan();
  else if (isPart) toast("扫描失败,请重新扫描", { centered: true });
  else if (listener.whileActing || !page?.holdsBack()) listener.onCode(code);
}

/** Recognises scans in the whole app: one presses no button and leaves nothing in a number. Call it before others listen to keys. */
export function followScanner() {
  window.addEventListener("keydown", listen, true);
  window.addEventListener("pointerdown", tellNow, true);
}

/** Tells the user that the page on top takes no codes, or none now. */
export const refuseScan = () => toast("当前页面不能扫码", { centered: true });

/**
 * Calls `onCode` with what a hardware scanner reads while the page is on top. While an action holds the page, the user is asked to
 * wait instead, unless the page takes codes `whileActing`. Search fields keep their scans, unless the page counts those `inSearch` too, and
 * other text fields keep those without a digit.
 */
export function useHardwareScanner<R>(page: Entry<R>, onCode: Listener["onCode"], how: How = {}) {
  const listener = { ...how, page: page as Entry, onCode };
  listeners.add(listener);
  onUnmounted(() => listeners.delete(listener));
}

/**
 * Keeps a scanned code from ending up as a number where typing one changes more than its field. Spread the result on the field, or on an
 * element around it. `remember` is called before the first key, and returns the function that restores the state if the keys were a scan.
 * Those functions run from the innermost element outwards.
 */
export const undoesScan = (remember: () => Undo) => ({
  onBeforescan: ({ detail }: CustomEvent<Undo[]>) => void detail.push(remember()),
});
