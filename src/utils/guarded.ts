let actions = 0;
/** Whether a guarded action is running, its confirmation dialog included. */
export const isActing = () => actions > 0;

/**
 * The guard of every action that changes something (an order, a payment, a save): while its own request runs, further taps are
 * ignored.
 */
export function guarded<A extends unknown[]>(action: (...args: A) => Promise<unknown>) {
  let running = false;
  return async (...args: A): Promise<void> => {
    if (running) return;
    running = true;
    actions++;
    try {
      await action(...args);
    } finally {
      running = false;
      actions--;
    }
  };
}
