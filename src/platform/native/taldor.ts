/*
 * Passes a payload to the `taldor` plugin and turns a missing `value` into null.
 */
import { registerPlugin } from "@capacitor/core";

const taldor = registerPlugin<{ print(payload: { data: string }): Promise<{ value?: string }> }>("taldor");

export const print = async (payload: { data: string }) => (await taldor.print(payload)).value ?? null;
