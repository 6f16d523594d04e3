import { hasChannel } from "./device";

export const isAvailable = () => hasChannel("BluetoothController");

/**
 * Calls a method of the channel on which iOS prints orders in layouts of its own, and shows videos. Answers the reply's text, and null
 * where the channel is missing.
 */
export async function invoke(method: string, args: object = {}): Promise<string | null> {
  return isAvailable() ? (await import("./native/bluetooth_controller")).invoke(method, args) : null;
}
