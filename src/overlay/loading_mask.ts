import { computed, shallowReactive } from "vue";
import { type Entry, stack } from "./stack";

/** What asked for each of the running works. */
const askers = shallowReactive(new Map<symbol, Entry | undefined>());

/** How many works hold the mask; it covers the app while there is one. A work whose page, sheet or dialog has closed covers nothing. */
export const masked = computed(() => [...askers.values()].filter((asker) => !asker || asker.isOpen).length);

/** Covers the app while the work runs, however it ends, or until the user has gone back from `asker`: what is on top now. */
export async function withMask<T>(work: () => Promise<T>, asker = stack[stack.length - 1]): Promise<T> {
  const mask = Symbol();
  askers.set(mask, asker);
  try {
    return await work();
  } finally {
    askers.delete(mask);
  }
}
