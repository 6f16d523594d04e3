import { readAll, write } from "#/platform/key_value_store";

/** The user's small settings: texts, truth values and whole numbers, as JSON text, so that false stays false. */
class Settings {
  constructor(private readonly values: Map<string, string>) {}

  private get<T>(key: string, type: string): T | null {
    try {
      const value = JSON.parse(this.values.get(key) ?? "null");
      return typeof value === type ? value : null;
    } catch {
      return null; // another program's entry, or one damaged: the default applies
    }
  }
  private async put(key: string, value: unknown) {
    const text = JSON.stringify(value);
    this.values.set(key, text); // read back at once, whether or not it is written yet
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

/** The settings, read once. A missing one is null: its default is the caller's. */
export function getInstance(): Promise<Settings> {
  loaded ??= readAll().then((values) => new Settings(values));
  return loaded;
}
