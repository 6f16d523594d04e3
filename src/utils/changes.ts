let count = 0;

/** How many changes this device has made on the backends, or may have made. What was read at a lower count may be out of date. */
export const changeCount = () => count;

/** The client calls it for every changing request that was not refused. */
export function countChange() {
  count++;
}

/** Whether a change was made, or may have been, while the user was on a page: `await madeChange(Application.pushForResult(…))`. */
export async function madeChange(visit: Promise<unknown>) {
  const before = count;
  await visit;
  return count !== before;
}
