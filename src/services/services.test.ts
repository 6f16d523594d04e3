import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { Printer } from "../model/device/printer";

// SQLite's own file is read from the disk here, not from an address.
vi.mock("sql.js/dist/sql-wasm-browser.wasm?url", () => ({ default: "node_modules/sql.js/dist/sql-wasm.wasm" }));

const printerState = vi.hoisted(() => ({ tell: (_: number) => {}, listeners: 0, asked: [] as unknown[] }));
vi.mock("../platform/bluetooth_printer", () => ({
  watch: (listener: (state: number) => void) => {
    printerState.listeners++;
    printerState.tell = listener;
  },
  connect: (device: unknown) => printerState.asked.push(device),
}));

const { PrinterProvider } = await import("./db/printer_provider");
const { ApplyShowProvider, StatisticsShowProvider, writeHomeDefaults } = await import("./db/shown_provider");
const { CustomBluetoothPrint } = await import("./print/custom_bluetooth_print");
const database = await import("../platform/database_file");

test("the home's lists keep their order, and a save that fails keeps the old list", async () => {
  expect(await ApplyShowProvider.query()).toEqual([]);
  await writeHomeDefaults();
  expect(await StatisticsShowProvider.query()).toHaveLength(5);
  await ApplyShowProvider.replaceAll(["PD", "ZC"]);
  const broken = database.write((db) => {
    ApplyShowProvider.fill(db, ["HY"]);
    throw new Error("disk full");
  });
  await expect(broken).rejects.toThrow("disk full");
  expect(await ApplyShowProvider.query()).toEqual(["PD", "ZC"]);
});

test("the printer to reconnect is the last one marked, and storing one leaves the others alone", async () => {
  const printer = (printerSn: string, printerStatus: number, printerName = printerSn) =>
    new Printer({ printerSn, printerStatus, printerName });
  expect(await PrinterProvider.query()).toBeNull();
  await PrinterProvider.insertOrUpdate(printer("A", 1));
  await PrinterProvider.insertOrUpdate(printer("B", 1));
  await PrinterProvider.insertOrUpdate(printer("A", 1, "kitchen"));
  expect((await PrinterProvider.query())?.printerSn).toBe("B");
  await PrinterProvider.insertOrUpdate(printer("B", 0));
  expect(await PrinterProvider.query()).toMatchObject({ printerSn: "A", printerName: "kitchen" });
});

beforeEach(() => void vi.useRealTimers());

test("a printer has seven seconds to answer, and each attempt ends once", async () => {
  vi.useFakeTimers();
  const printer = new Printer({ printerSn: "A", printerName: "A", printerStatus: 1 });
  CustomBluetoothPrint.init();
  CustomBluetoothPrint.init();
  expect(printerState.listeners).toBe(1);

  const silent = CustomBluetoothPrint.connect(printer, { delay: 2500 });
  printerState.tell(0); // "still disconnected" is no answer
  vi.advanceTimersByTime(7000);
  expect(await silent).toEqual({ ok: false, text: "蓝牙连接超时" });
  expect(printerState.asked).toHaveLength(1);

  const found = CustomBluetoothPrint.connect(printer);
  printerState.tell(1);
  expect(await found).toEqual({ ok: true, text: "连接成功" });
  expect(await CustomBluetoothPrint.connect(printer)).toEqual({ ok: false, text: "蓝牙打印机已经连接" });

  const faulty = CustomBluetoothPrint.connect(new Printer({ printerSn: "B", printerStatus: 0 }));
  printerState.tell(9);
  expect(await faulty).toEqual({ ok: false, text: "蓝牙打印机连接出现问题，请重新连接" });
});
