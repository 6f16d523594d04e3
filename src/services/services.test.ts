import "fake-indexeddb/auto";
import { expect, test, vi } from "vitest";
import { Printer } from "#/model/device/printer";

// SQLite's own file is read from the disk here, not from an address.
vi.mock("sql.js/dist/sql-wasm-browser.wasm?url", () => ({ default: "node_modules/sql.js/dist/sql-wasm.wasm" }));

const stored = new Map<string, string>();
vi.mock("#/platform/key_value_store", () => ({ readAll: async () => stored, write: async () => {} }));

const { PrinterProvider } = await import("./db/printer_provider");
const { ApplyShowProvider, StatisticsShowProvider } = await import("./db/shown_provider");
const database = await import("#/platform/database_file");

test("the home's lists keep their order, and a save that fails keeps the old list", async () => {
  expect(await StatisticsShowProvider.query()).toHaveLength(5);
  await ApplyShowProvider.replaceAll(["PD", "ZC"]);
  const broken = database.write((db) => {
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
  await PrinterProvider.insertOrUpdate(printer("A", 1, "kitchen"));
  expect((await PrinterProvider.query())?.printerSn).toBe("A");
  await PrinterProvider.insertOrUpdate(printer("B", 0));
  expect(await PrinterProvider.query()).toMatchObject({ printerSn: "A", printerName: "kitchen" });
  await PrinterProvider.insertOrUpdate(printer("A", 0));
  expect(await PrinterProvider.query()).toBeNull();
});
