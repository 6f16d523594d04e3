import { isAndroid } from "./device";

/**
 * Takes over Android's back button, which does nothing by itself once the web view has no page to go back to. When `press` returns
 * false, the app gives way to the device's home screen and goes on behind it.
 */
export async function followBackButton(press: () => boolean) {
  if (isAndroid) await (await import("./native/back_button")).follow(press);
}
