import { hasChannel } from "./device";

/** Leaves the app for the native shell's own home screen. False if the shell has none. */
export async function backHome(): Promise<boolean> {
  if (!hasChannel("one_page")) return false;
  return (await import("./native/one_page")).backHome().then(
    () => true,
    () => false,
  );
}
