import { isNative } from "./device";

/** Calls a method of the channel on which iOS prints orders in layouts of its own, and shows videos. Answers the reply's text. */
export async function invoke(method: string, args: object = {}): Promise<string | null> {
  return isNative ? (await import("./native/bluetooth_controller")).invoke(method, args) : null;
}
