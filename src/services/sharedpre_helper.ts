import { readAll, write } from "#/platform/key_value_store";

/** Small user settings: strings, booleans and integers. They are stored as JSON, so that they keep their type. */
class Settings {
  constructor(private readonly values: Map<string, string>) {}

  private get<T>(key: string, type: string): T | null {
    try {
      const value = JSON.parse(this.values.get(key) ?? "null");
      return typeof value === type ? value : null;
    } catch {
      return null; // a foreign or damaged entry: the default applies
    }
  }
  private async put(key: string, value: unknown) {
    const text = JSON.stringify(value);
    this.values.set(key, text); // readable at once, before the write has finished
    await write(key, text);
  }

  getString = (key: string) => this.get<string>(key, "string");
  getBool = (key: string) => this.get<boolean>(key, "boolean");
  getInt = (key: string) => this.get<number>(key, "number");
  putString = (key: string, value: string) => this.put(key, value);
  putBool = (key: string, value: boolean) => this.put(key, value);
  putInt = (key: string, value: number) => this.put(key, value);
}

let loaded: Promise<Settings> | undefined;

/** The settings, loaded once. A missing setting reads as null, and the caller supplies the default. */
export function getInstance(): Promise<Settings> {
  loaded ??= readAll().then((values) => new Settings(values));
  return loaded;
}
