import { hasChannel } from "./device";

/** Leaves for the home that the native shell has around the app; false where there is none. */
export async function backHome(): Promise<boolean> {
  if (!hasChannel("one_page")) return false;
  return (await import("./native/one_page")).backHome().then(
    () => true,
    () => false,
  );
}
