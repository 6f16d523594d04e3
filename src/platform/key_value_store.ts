import { isNative } from "./device";

/** Persistent strings, by key: the device's preferences, or the browser's storage. */
export async function readAll(): Promise<Map<string, string>> {
  if (isNative) return (await import("./native/key_value_store")).readAll();
  return new Map(Object.keys(localStorage).map((key) => [key, localStorage.getItem(key) ?? ""]));
}

export async function write(key: string, value: string): Promise<void> {
  if (isNative) return (await import("./native/key_value_store")).write(key, value);
  localStorage.setItem(key, value);
}
