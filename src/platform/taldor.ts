import { tell } from "./demo_panel";
import { isNative } from "./device";

/** Prints a dine-in receipt on the terminal's built-in printer, which lays it out itself: `data` is the record as JSON text. */
export async function getPrint(payload: { data: string }): Promise<string | null> {
  if (isNative) return (await import("./native/taldor")).print(payload);
  await tell("taldor", payload);
  return null;
}
