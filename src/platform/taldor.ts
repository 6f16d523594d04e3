import { tell } from "./demo_panel";
import { hasChannel, isDemo } from "./device";

export const isAvailable = () => isDemo || hasChannel("taldor");

/** Prints a dine-in receipt on the terminal's built-in printer, which lays it out itself: `data` is the record as JSON text. */
export async function getPrint(payload: { data: string }): Promise<string | null> {
  if (hasChannel("taldor")) return (await import("./native/taldor")).print(payload);
  await tell("taldor", payload);
  return null;
}
