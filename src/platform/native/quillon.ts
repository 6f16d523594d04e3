/*
 * Hands a text to the `quillon` plugin and drops its result.
 */
import { registerPlugin } from "@capacitor/core";

const quillon = registerPlugin<{ audioPlay(text: { value: string }): Promise<unknown> }>("quillon");

export const audioPlay = async (text: string) => void (await quillon.audioPlay({ value: text }));
