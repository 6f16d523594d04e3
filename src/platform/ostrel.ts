import type { Digits } from "#/utils/json";
import { hasChannel, isAndroid } from "./device";

/** Whose cameras are watched, and by whom. */
export interface Ostrel {
  appId: string;
  merchantCode: string;
  operatorId: number | Digits;
  operatorName: string;
}

/** Android watches a store's cameras on a screen of its own; other devices have none. */
export const isAvailable = () => isAndroid && hasChannel("ostrel");

export async function startVideo(request: Ostrel) {
  if (isAvailable()) await (await import("./native/ostrel")).startVideo(request);
}
