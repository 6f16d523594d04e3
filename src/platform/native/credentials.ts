import { SecureStorage } from "@aparajita/capacitor-secure-storage";

export const read = async (key: string) => {
  const value = await SecureStorage.get(key);
  return typeof value === "string" ? value : null;
};

export const write = (key: string, value: string) => SecureStorage.set(key, value);
