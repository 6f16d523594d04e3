import { shallowReactive } from "vue";

let moments = 0;
/** A number that is greater at every call. It tells which came first, a page or an action. */
export const nextMoment = () => ++moments;

/** When each of the running actions began. */
const running = shallowReactive(new Set<number>());

/** Whether an action is running that began after the moment `from`, and before `until`. */
export const isActingSince = (from: number, until = Number.POSITIVE_INFINITY) =>
  [...running].some((began) => began > from && began < until);

/** Until `work` has ended, no page, sheet or dialog that is open now can be left. What `work` itself opens can. */
export async function holding<T>(work: () => Promise<T>): Promise<T> {
  const began = nextMoment();
  running.add(began);
  try {
    return await work();
  } finally {
    running.delete(began);
  }
}

/**
 * The guard of every action that changes something (an order, a payment, a save): while it runs, its page cannot be left and
 * further taps are ignored.
 */
export function guarded<A extends unknown[]>(action: (...args: A) => Promise<unknown>) {
  let isRunning = false;
  return async (...args: A): Promise<void> => {
    if (isRunning) return;
    isRunning = true;
    try {
      await holding(() => action(...args));
    } finally {
      isRunning = false;
    }
  };
}
