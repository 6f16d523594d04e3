import { isNative } from "./device";

// Persistent strings, by key: the device's preferences, or the browser's storage.

/** All strings whose keys begin with `prefix`. */
export async function readAll(prefix = ""): Promise<Map<string, string>> {
  if (isNative) return (await import("./native/key_value_store")).readAll(prefix);
  const keys = Object.keys(localStorage).filter((key) => key.startsWith(prefix));
  return new Map(keys.map((key) => [key, localStorage.getItem(key) ?? ""]));
}

export async function write(key: string, value: string): Promise<void> {
  if (isNative) return (await import("./native/key_value_store")).write(key, value);
  localStorage.setItem(key, value);
}

export async function remove(key: string): Promise<void> {
  if (isNative) return (await import("./native/key_value_store")).remove(key);
  localStorage.removeItem(key);
}
