import { isNative } from "./device";

const memory = new Map<string, string>();

/**
 * Secrets, by key: in the phone's protected store. A browser has none that a page could use, so there they last until the app
 * is closed, and the browser's own password manager fills the sign-in.
 */
export async function read(key: string): Promise<string | null> {
  if (isNative) return (await import("./native/credentials")).read(key);
  return memory.get(key) ?? null;
}

export async function write(key: string, value: string): Promise<void> {
  if (isNative) return (await import("./native/credentials")).write(key, value);
  memory.set(key, value);
}
