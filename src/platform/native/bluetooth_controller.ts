import { registerPlugin } from "@capacitor/core";
import { writeJson } from "#/utils/json";

const controller =
  registerPlugin<Record<string, (args: object) => Promise<{ value?: string } | undefined>>>("BluetoothController");

/** The arguments may hold records, which the native bridge cannot serialise. */
export const invoke = async (method: string, args: object) =>
  (await controller[method]!(JSON.parse(writeJson(args))))?.value ?? null;
