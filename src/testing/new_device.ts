import { beforeEach } from "vitest";

// For every unit test: it begins on a device that has stored nothing.

/** The browser's storage, for the tests that run without a browser's globals. */
class Storage {
  [key: string]: unknown;
  getItem(key: string) {
    return this[key] ?? null;
  }
  setItem(key: string, value: string) {
    this[key] = value;
  }
  removeItem(key: string) {
    delete this[key];
  }
  clear() {
    for (const key of Object.keys(this)) delete this[key];
  }
}
if (!("localStorage" in globalThis)) Object.assign(globalThis, { localStorage: new Storage() });

beforeEach(() => localStorage.clear());
