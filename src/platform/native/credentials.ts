import { SecureStorage } from "@aparajita/capacitor-secure-storage";

// Turns off the plugin's date conversion: a password may look like a date.
const AS_DATE = false;

/** An unreadable entry (after the phone's keys were reset) counts as missing, so the user types it again. */
export async function read(key: string): Promise<string | null> {
  const value = await SecureStorage.get(key, AS_DATE).catch(() => null);
  return typeof value === "string" ? value : null;
}

export const write = (key: string, value: string) => SecureStorage.set(key, value, AS_DATE);
