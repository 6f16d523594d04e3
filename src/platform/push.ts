/** The push service's side of the device. */

/** The name under which the backends reach every device of a merchant; null: none. */
export function bindAlias(_alias: string | null) {}

/** The number on the app's icon. */
export function setBadge(count: number) {
  const { setAppBadge } = navigator as { setAppBadge?: (count: number) => Promise<void> };
  // Refused outside an installed app, where there is no icon to put it on.
  setAppBadge?.call(navigator, count).catch(() => {});
}

/** iOS only: 0 delivers, 1 rests. */
export function setMode(_mode: number) {}
