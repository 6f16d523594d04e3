import type { Database, SqlJsStatic } from "sql.js";

/**
 * The local SQLite file. Its bytes lie in IndexedDB; each piece of work runs inside one transaction there, so that two windows of
 * the app never write over each other, and work that fails leaves the file as it was. SQLite itself loads when it is first needed.
 */
const FILE = "karsu.db";
const VERSION = 2;

interface Stored {
  stamp: number;
  bytes: Uint8Array;
}
let sqlite: Promise<SqlJsStatic> | undefined;
let held: { stamp: number; db: Database } | undefined;

async function loadSqlite() {
  const [{ default: init }, { default: wasm }] = await Promise.all([
    import("sql.js"),
    import("sql.js/dist/sql-wasm-browser.wasm?url"),
  ]);
  return init({ locateFile: () => wasm });
}

const openStore = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(FILE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore("file");
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function transaction<T>(mode: "readonly" | "readwrite", work: (db: Database) => T): Promise<T> {
  sqlite ??= loadSqlite();
  const [{ Database }, store] = await Promise.all([sqlite, openStore()]);
  try {
    return await new Promise<T>((resolve, reject) => {
      const change = store.transaction("file", mode);
      const file = change.objectStore("file");
      let result: T;
      let failure: unknown;
      const request = file.get("content");
      request.onsuccess = () => {
        const stored = request.result as Stored | undefined;
        const stamp = stored?.stamp ?? 0;
        try {
          if (held?.stamp !== stamp) {
            held?.db.close();
            held = { stamp, db: new Database(stored?.bytes) };
          }
          result = work(held.db);
          if (mode === "readonly") return;
          held.db.run(`PRAGMA user_version = ${VERSION}`);
          held.stamp = stamp + 1;
          file.put({ stamp: held.stamp, bytes: held.db.export() } satisfies Stored, "content");
        } catch (error) {
          failure = error;
          change.abort();
        }
      };
      change.oncomplete = () => resolve(result);
      change.onabort = () => {
        held?.db.close();
        held = undefined; // read again: it may hold half of the work
        reject(failure ?? change.error);
      };
    });
  } finally {
    store.close();
  }
}

/** Runs work that changes nothing. */
export const read = <T>(work: (db: Database) => T) => transaction("readonly", work);
/** Runs work whose changes are kept together or, when it throws, not at all. */
export const write = <T>(work: (db: Database) => T) => transaction("readwrite", work);
export type { Database };
