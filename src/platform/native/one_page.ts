/*
 * Forwards `backHome` to the `one_page` plugin; a rejection reaches the caller.
 */
import { registerPlugin } from "@capacitor/core";

const onePage = registerPlugin<{ backHome(): Promise<unknown> }>("one_page");

export const backHome = () => onePage.backHome();
