/*
 * Tests the stores on this device, for the home's lists and the printers, with the real SQLite
 * running on a fake IndexedDB. The network and the key-value store are replaced before the modules
 * under test are imported, which is why those imports are dynamic. The first three tests share one
 * set of modules, and so one database; the last one loads fresh modules to act as a restart.
 */
import "fake-indexeddb/auto";
import { readFileSync } from "node:fs";
import { expect, test, vi } from "vitest";
import { Printer } from "#/model/device/printer";
import { toasts } from "#/overlay/toast";
import { RequestFailed } from "#/utils/request_failed";

// SQLite's own file is read from the disk here, not from an address.
const fetchSqlite = vi.fn(async () => new Response(readFileSync("node_modules/sql.js/dist/sql-wasm.wasm")));
vi.stubGlobal("fetch", fetchSqlite);

/**
 * Settings puts values straight into the map that readAll returns, so they stay here across
 * vi.resetModules although write does nothing.
 */
const stored = new Map<string, string>();
vi.mock("#/platform/key_value_store", () => ({ readAll: async () => stored, write: async () => {} }));

const { PrinterProvider } = await import("./db/printer_provider");
const { ApplyShowProvider, StatisticsShowProvider } = await import("./db/shown_provider");
const database = await import("#/platform/database_file");

test("when SQLite fails to load the user is told, and the next use tries again", async () => {
  // The first fetch fails and the second brings a page instead of the wasm file. The third falls
  // back to the real file, so the last query succeeds.
  fetchSqlite.mockRejectedValueOnce(new TypeError("offline")).mockResolvedValueOnce(new Response("<html>"));
  await expect(ApplyShowProvider.query()).rejects.toThrow(RequestFailed);
  await expect(ApplyShowProvider.query()).rejects.toThrow(RequestFailed);
  expect(toasts.current?.text).toBe("本机设置未能加载，请检查网络后重试");
  expect(await ApplyShowProvider.query()).toHaveLength(10);
});

test("the home's lists keep their order, and a save that fails keeps the old list", async () => {
  expect(await StatisticsShowProvider.query()).toHaveLength(5);
  await ApplyShowProvider.replaceAll(["PD", "ZC"]);
  const broken = database.write((db) => {
    // The new list is already filled in when the error comes, so the old one survives only if the
    // whole write is undone.
    ApplyShowProvider.fill(db, ["HY"]);
    throw new Error("disk full");
  });
  await expect(broken).rejects.toThrow("disk full");
  expect(await ApplyShowProvider.query()).toEqual(["PD", "ZC"]);
});

test("the printer to reconnect is the one connected last, even if another never reported its disconnection", async () => {
  const printer = (printerSn: string, printerStatus: number, printerName = printerSn) =>
    new Printer({ printerSn, printerStatus, printerName });
  expect(await PrinterProvider.query()).toBeNull();
  await PrinterProvider.insertOrUpdate(printer("A", 1));
  await PrinterProvider.insertOrUpdate(printer("B", 1));
  // B still has status 1 here, so the status alone cannot decide: A must win by having been
  // connected later. Its new name must also replace the old one.
  await PrinterProvider.insertOrUpdate(printer("A", 1, "kitchen"));
  expect((await PrinterProvider.query())?.printerSn).toBe("A");
  await PrinterProvider.insertOrUpdate(printer("B", 0));
  expect(await PrinterProvider.query()).toMatchObject({ printerSn: "A", printerName: "kitchen" });
  await PrinterProvider.insertOrUpdate(printer("A", 0));
  expect(await PrinterProvider.query()).toBeNull();
});

test("a browser that keeps settings, but no files, has the home's lists as long as the app runs", async () => {
  vi.resetModules(); // a restart
  // The throw comes from the call itself, not through the request's error event.
  vi.spyOn(indexedDB, "open").mockImplementation(() => {
    throw new DOMException("blocked", "SecurityError");
  });
  const { ApplyShowProvider } = await import("./db/shown_provider");
  // The full 10 entries show that the PD and ZC saved by the earlier test are out of reach.
  expect(await ApplyShowProvider.query()).toHaveLength(10);
  await ApplyShowProvider.replaceAll(["PD", "ZC"]);
  expect(await ApplyShowProvider.query()).toEqual(["PD", "ZC"]);
});
