import { computed, shallowReactive } from "vue";
import { type Entry, stack } from "./stack";

/** What was on top when each of the running works began. */
const askers = shallowReactive(new Map<symbol, Entry | undefined>());

/** How many works hold the mask; it covers the app while there is one. A work whose page, sheet or dialog has closed covers nothing. */
export const masked = computed(() => [...askers.values()].filter((asker) => !asker || asker.isOpen).length);

/** Covers the app while the work runs, however it ends, or until the user has gone back. */
export async function withMask<T>(work: () => Promise<T>): Promise<T> {
  const mask = Symbol();
  askers.set(mask, stack[stack.length - 1]);
  try {
    return await work();
  } finally {
    askers.delete(mask);
  }
}
