import type { Database, SqlJsStatic } from "sql.js";
import wasmAddress from "sql.js/dist/sql-wasm-browser.wasm?url";

/**
 * The local SQLite file. Its bytes lie in IndexedDB; each piece of work runs inside one transaction there, so that two windows of
 * the app never write over each other, and work that fails leaves the file as it was. Where IndexedDB is blocked or full, the file lasts
 * as long as the app. SQLite itself loads when it is first needed.
 */
const FILE = "karsu.db";
const VERSION = 2;

interface Stored {
  stamp: number;
  bytes: Uint8Array;
  /** The names of its tables, to be read without SQLite. Older files lack them. */
  tables?: string[];
}
let sqlite: Promise<SqlJsStatic> | undefined;
let held: { stamp: number; db: Database } | undefined;

/** SQLite could not be fetched. The next use tries again. */
export class SqliteNotLoaded extends Error {}

async function fetchWasm() {
  const bytes = await (await fetch(wasmAddress)).arrayBuffer();
  if (!WebAssembly.validate(bytes)) throw new Error("not WebAssembly"); // an error page, for instance
  return bytes;
}

/** sql.js remembers a failed start for good, so it is only started once its bytes are here. */
async function loadSqlite() {
  const [{ default: init }, wasmBinary] = await Promise.all([import("sql.js"), fetchWasm()]).catch((error) => {
    throw new SqliteNotLoaded(String(error));
  });
  return init({ wasmBinary });
}

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** The browser stores nothing, so the file that is held is the only one. */
let isUnstored = false;

/** Null if the browser stores nothing. */
async function openStore() {
  if (isUnstored) return null;
  try {
    const request = indexedDB.open(FILE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore("file");
    return await resultOf(request);
  } catch {
    isUnstored = true;
    return null;
  }
}

const tablesOf = (db: Database) =>
  db.exec("SELECT name FROM sqlite_master WHERE type = 'table' ORDER BY name")[0]?.values.map(String) ?? [];

/** Makes the changes of the work together or, when it throws, none. */
function together<T>(db: Database, work: (db: Database) => T): T {
  db.run("BEGIN");
  try {
    const result = work(db);
    db.run("COMMIT");
    return result;
  } catch (error) {
    db.run("ROLLBACK");
    throw error;
  }
}

async function transaction<T>(mode: "readonly" | "readwrite", work: (db: Database) => T): Promise<T> {
  sqlite ??= loadSqlite().catch((error) => {
    sqlite = undefined; // the next use tries again
    throw error;
  });
  const { Database } = await sqlite;
  const store = await openStore();
  if (!store) {
    held ??= { stamp: 0, db: new Database() };
    return together(held.db, work);
  }
  try {
    return await new Promise<T>((resolve, reject) => {
      const change = store.transaction("file", mode);
      const file = change.objectStore("file");
      let done: { result: T } | undefined;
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
          done = { result: work(held.db) };
          if (mode === "readonly") return;
          held.db.run(`PRAGMA user_version = ${VERSION}`);
          held.stamp = stamp + 1;
          const tables = tablesOf(held.db);
          file.put({ stamp: held.stamp, bytes: held.db.export(), tables } satisfies Stored, "content");
        } catch (error) {
          failure = error;
          change.abort();
        }
      };
      change.oncomplete = () => resolve(done!.result);
      change.onabort = () => {
        if (done && !failure) {
          isUnstored = true; // no room
          return resolve(done.result);
        }
        held?.db.close();
        held = undefined; // read again: it may hold half of the work
        reject(failure ?? change.error);
      };
    });
  } finally {
    store.close();
  }
}

/** False when a table was never written, which is known without loading SQLite. */
export async function mayHaveTable(name: string): Promise<boolean> {
  const store = await openStore();
  if (!store) return held !== undefined && tablesOf(held.db).includes(name);
  try {
    const stored = await resultOf<Stored | undefined>(store.transaction("file").objectStore("file").get("content"));
    return stored !== undefined && (stored.tables?.includes(name) ?? true);
  } finally {
    store.close();
  }
}

/** Runs work that changes nothing. */
export const read = <T>(work: (db: Database) => T) => transaction("readonly", work);
/** Runs work whose changes are kept together or, when it throws, not at all. */
export const write = <T>(work: (db: Database) => T) => transaction("readwrite", work);
export type { Database };
