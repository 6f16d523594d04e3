import { hear, tell } from "./demo_panel";
import { hasChannel } from "./device";

/** A pushed "message" goes to the app only; a "notification" reaches it after the system has shown it. */
export interface Push {
  kind: "message" | "notification";
  /** JSON text. */
  payload: string;
}

const native = () => import("./native/push");

/** Starts the push service. Messages are delivered in order. */
export async function start(receive: (push: Push) => void): Promise<void> {
  if (hasChannel("getui")) return (await native()).start(receive);
  hear("push", receive);
}

/** The name under which the backends reach every device of a merchant; null: none. */
export async function bindAlias(alias: string | null): Promise<void> {
  if (hasChannel("getui")) return (await native()).bindAlias(alias);
  return tell("alias", alias);
}

/** Clears the number on the app's icon. */
export async function resetBadge(): Promise<void> {
  if (hasChannel("getui")) return (await native()).resetBadge();
  // Refused outside an installed app, where there is no icon.
  await navigator.clearAppBadge?.().catch(() => {});
}

/** iOS only: 0 resumes pushes, 1 pauses them. */
export async function setMode(mode: number): Promise<void> {
  if (hasChannel("getui")) return (await native()).setMode(mode);
}
