import { Preferences } from "@capacitor/preferences";

export async function readAll(prefix: string) {
  const keys = (await Preferences.keys()).keys.filter((key) => key.startsWith(prefix));
  const values = await Promise.all(keys.map((key) => Preferences.get({ key })));
  return new Map(keys.map((key, i) => [key, values[i]?.value ?? ""]));
}

export const write = (key: string, value: string) => Preferences.set({ key, value });
export const remove = (key: string) => Preferences.remove({ key });
