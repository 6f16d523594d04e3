import { shallowReactive } from "vue";
import { type Amount, moneyText } from "#/utils/money";

export interface Toast {
  id: number;
  text: string;
  centered: boolean;
  /** What comes next waits until this one can have been read. */
  lasts?: boolean;
  /** Whether money moved, for the toast that tells so. */
  outcome?: "done" | "failed";
  /** The amount that moved or did not, as a text. */
  amount?: string | undefined;
}

/** The toast on screen; a new one takes its place. */
export const toasts = shallowReactive<{ current: Toast | null }>({ current: null });

/** How long an outcome stays, and how long at least when the user goes on with something else, in ms. */
const OUTCOME = 4000;
const OUTCOME_SEEN = 1000;

let lastId = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
let shownAt = 0;
/** What comes next: outcomes in their order, and at most one other toast, which was the last word. */
let waiting: Toast[] = [];

/** What has been shown since a `withoutRepeats` began, by text. */
let shown: Map<string, Toast> | null = null;

/** While the work runs, each text is shown once: a query that is repeated every second would repeat its toast for minutes. */
export async function withoutRepeats<T>(work: () => Promise<T>): Promise<T> {
  shown = new Map();
  try {
    return await work();
  } finally {
    shown = null;
  }
}

/**
 * Shows a short message. The longer its text, the longer it stays. One that `waits` lets the toast on screen run out first, and an
 * outcome always runs out. One that `lasts` may come just before another, as the success of a save, and can still be read.
 */
export function toast(text: string, { centered = false, waits = false, lasts = false } = {}): Toast {
  const earlier = shown?.get(text);
  if (earlier) return earlier;
  const made = { id: ++lastId, text, centered, lasts };
  const { current } = toasts;
  shown?.set(text, made);
  if (current && (waits || current.outcome || current.lasts)) queue(made);
  else show(made);
  if (current?.lasts) endSoon();
  return made;
}

const queue = (made: Toast) => {
  waiting = [...waiting.filter(({ outcome }) => outcome), made];
};

/**
 * Tells whether money moved: the outcome of a payment, recharge, deduction, withdrawal or refund. Leave the amount out where it is
 * unknown, or already in the text. An earlier outcome makes room as soon as it can have been read.
 */
export function tellOutcome(outcome: "done" | "failed", text: string, amount?: Amount) {
  const made: Toast = { id: ++lastId, text, centered: true, outcome, amount: amount ? moneyText(amount) : undefined };
  if (!toasts.current?.outcome && !toasts.current?.lasts) return show(made);
  queue(made);
  endSoon();
}

function show(next: Toast | null, rest: Toast[] = []) {
  clearTimeout(timer);
  waiting = rest;
  toasts.current = next;
  shownAt = Date.now();
  if (next) timer = setTimeout(end, next.outcome ? OUTCOME : Math.min(5000, 1800 + next.text.length * 40));
}

const end = () => show(waiting[0] ?? null, waiting.slice(1));

/** The user presses something else: an outcome makes room for it as soon as it can have been read. */
export function makeRoom() {
  if (toasts.current?.outcome) endSoon();
}

function endSoon() {
  const left = shownAt + OUTCOME_SEEN - Date.now();
  clearTimeout(timer);
  if (left > 0) timer = setTimeout(end, left);
  else end();
}

/** Hides a toast at once, when it is no longer true. */
export function takeBack({ id }: Toast) {
  waiting = waiting.filter((one) => one.id !== id);
  if (toasts.current?.id === id) end();
}
