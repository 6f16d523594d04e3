import { isNative } from "./device";

// Persistent strings, by key: the device's preferences, or the browser's storage. What cannot be stored, because the storage is full or
// blocked, lasts as long as the app.

const unstored = new Map<string, string>();
let onUnstored: () => unknown = () => {};

/** Called whenever something could not be stored. */
export function followUnstored(listener: () => unknown) {
  onUnstored = listener;
}

/** All strings whose keys begin with `prefix`. */
export async function readAll(prefix = ""): Promise<Map<string, string>> {
  const found = isNative ? await (await import("./native/key_value_store")).readAll(prefix) : readBrowser(prefix);
  for (const [key, value] of unstored) if (key.startsWith(prefix)) found.set(key, value);
  return found;
}

function readBrowser(prefix: string) {
  try {
    const keys = Object.keys(localStorage).filter((key) => key.startsWith(prefix));
    return new Map(keys.map((key) => [key, localStorage.getItem(key) ?? ""]));
  } catch {
    return new Map<string, string>(); // blocked
  }
}

export async function write(key: string, value: string): Promise<void> {
  unstored.set(key, value); // until it is stored
  try {
    if (isNative) await (await import("./native/key_value_store")).write(key, value);
    else localStorage.setItem(key, value);
    if (unstored.get(key) === value) unstored.delete(key);
  } catch {
    onUnstored();
  }
}

export async function remove(key: string): Promise<void> {
  unstored.delete(key);
  if (isNative) return (await import("./native/key_value_store")).remove(key);
  localStorage.removeItem(key);
}
