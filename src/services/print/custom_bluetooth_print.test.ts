import { beforeEach, expect, test, vi } from "vitest";
import { endSession } from "#/global";
import { Printer } from "#/model/device/printer";
import { toasts } from "#/overlay/toast";
import { signInAs } from "#/testing/sign_in";

const channel = vi.hoisted(() => ({
  tell: (_: number) => {},
  watch: vi.fn(async (listener: (state: number) => void) => {
    channel.tell = listener;
  }),
  connect: vi.fn(async () => {}),
  disconnect: vi.fn(async () => {}),
  printReceipt: vi.fn(async (_: { data: object[] }) => {}),
}));
vi.mock("#/platform/bluetooth_printer", () => channel);
const tellUnprinted = vi.hoisted(() => vi.fn());
vi.mock("./unprinted", () => ({ tellUnprinted }));

const { CustomBluetoothPrint, PrintFactory } = await import("./custom_bluetooth_print");
const printer = new Printer({ printerSn: "A", printerName: "A", printerStatus: 1 });
const print = (name: string) =>
  PrintFactory.printReceipt(name, () => ({ config: {}, data: [name] as unknown as object[] }));

CustomBluetoothPrint.init();
beforeEach(() => {
  vi.useFakeTimers();
  signInAs();
  channel.tell(0);
  vi.clearAllMocks();
  channel.printReceipt.mockReset().mockResolvedValue();
});

test("a till that has had no printer since its start keeps no tickets", async () => {
  expect(PrintFactory.isInUse()).toBe(false);
  expect(await print("early")).toBe(false);
  channel.tell(1);
  channel.tell(0);
  expect(PrintFactory.isInUse()).toBe(true);
});

test("a printer has seven seconds to answer, and each attempt ends once", async () => {
  CustomBluetoothPrint.init();
  expect(channel.watch).not.toHaveBeenCalled(); // it is followed already

  const silent = CustomBluetoothPrint.connect(printer, { delay: 2500 });
  channel.tell(0); // "still disconnected" is no answer
  vi.advanceTimersByTime(7000);
  expect(await silent).toEqual({ ok: false, text: "蓝牙连接超时" });
  expect(channel.connect).toHaveBeenCalledExactlyOnceWith({ name: "A", address: "A", type: 0, connected: false });

  const found = CustomBluetoothPrint.connect(printer);
  channel.tell(1);
  expect(await found).toEqual({ ok: true, text: "连接成功" });
  expect(await CustomBluetoothPrint.connect(printer)).toEqual({ ok: false, text: "蓝牙打印机已经连接" });

  const faulty = CustomBluetoothPrint.connect(new Printer({ printerSn: "B", printerStatus: 0 }));
  channel.tell(9);
  expect(await faulty).toEqual({ ok: false, text: "蓝牙打印机连接出现问题，请重新连接" });
});

test("a printer is let go when it says so, and not twice", async () => {
  channel.tell(1);
  const slow = CustomBluetoothPrint.disconnect();
  vi.advanceTimersByTime(7000);
  expect(await slow).toEqual({ ok: false, text: "蓝牙断开超时" });

  const gone = CustomBluetoothPrint.disconnect();
  channel.tell(0);
  expect(await gone).toEqual({ ok: true, text: "已断开连接" });
  expect(await CustomBluetoothPrint.disconnect()).toEqual({ ok: false, text: "蓝牙打印机已经断开" });
});

/** All that the printer was given. */
const printed = () => channel.printReceipt.mock.calls.flatMap(([{ data }]) => data);
const off = new Error("switched off");

test("a printer that goes off gets its tickets when it is back, in order, those of its absence too", async () => {
  channel.tell(1);
  channel.printReceipt.mockResolvedValueOnce().mockRejectedValueOnce(off);
  const results = Promise.all(["whole", "torn", "waiting"].map(print));
  await vi.advanceTimersByTimeAsync(500);
  channel.tell(0);
  await vi.advanceTimersByTimeAsync(2000);
  expect(toasts.current?.text).toContain("重新连接打印机后补打");
  void print("missed");
  expect(printed()).toEqual(["whole", "torn"]);
  channel.tell(1);
  expect(await results).toEqual([true, true, true]);
  await vi.waitFor(() => expect(printed()).toEqual(["whole", "torn", "torn", "waiting", "missed"]));
});

test("a printer without paper is asked ever more rarely, and prints all in order once it has some", async () => {
  channel.tell(1);
  channel.printReceipt.mockRejectedValue(new Error("no paper"));
  const results = Promise.all(["A", "B"].map(print));
  await vi.advanceTimersByTimeAsync(2000);
  expect(toasts.current?.text).toContain("没有打印订单A的小票");
  await vi.advanceTimersByTimeAsync(60 * 60 * 1000);
  expect(channel.printReceipt.mock.calls.length).toBeLessThan(130);
  expect(tellUnprinted).not.toHaveBeenCalled();
  channel.printReceipt.mockReset().mockResolvedValue();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await results).toEqual([true, true]);
  expect(printed()).toEqual(["A", "B"]);
});

test("a ticket that alone is refused is given up and named, as is one that has waited for hours", async () => {
  channel.tell(1);
  channel.printReceipt.mockImplementation(async ({ data }) => {
    if (String(data) === "bad") throw new Error("bad line");
  });
  const results = Promise.all(["bad", "bad", "good", "better"].map(print));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await results).toEqual([false, false, true, true]);
  expect(tellUnprinted.mock.calls).toEqual([["bad", "bad"]]);

  channel.tell(0);
  const old = print("old");
  await vi.advanceTimersByTimeAsync(3 * 60 * 60 * 1000);
  const recent = print("recent");
  await vi.advanceTimersByTimeAsync(2 * 60 * 60 * 1000);
  channel.tell(1);
  expect([await old, await recent]).toEqual([false, true]);
  expect(tellUnprinted).toHaveBeenLastCalledWith("old");
});

test("a failure that is told only after the printer is back, or never, costs no ticket", async () => {
  channel.tell(1);
  let fail = (_: Error) => {};
  channel.printReceipt.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  const late = print("late");
  channel.tell(0);
  channel.tell(1);
  fail(off);
  expect(await late).toBe(true);
  channel.printReceipt.mockReturnValueOnce(new Promise(() => {}));
  const silent = print("silent");
  await vi.advanceTimersByTimeAsync(500);
  channel.tell(0);
  await vi.advanceTimersByTimeAsync(7000);
  channel.tell(1);
  expect(await silent).toBe(true);
  expect(printed()).toEqual(["late", "late", "silent", "silent"]);
});

test("tickets wait for the next cashier, and never print for another merchant", async () => {
  for (const [merchantCode, prints] of [
    ["S1", ["waiting"]],
    ["S2", []],
  ] as const) {
    signInAs();
    channel.tell(0);
    channel.printReceipt.mockClear();
    const waiting = print("waiting");
    endSession();
    channel.tell(1);
    await vi.advanceTimersByTimeAsync(1000);
    expect(printed()).toEqual([]);
    signInAs({ retail: { merchantCode } });
    expect(await waiting).toBe(prints.length > 0);
    signInAs();
    await vi.advanceTimersByTimeAsync(1000);
    expect(printed()).toEqual(prints);
  }
  expect(tellUnprinted).not.toHaveBeenCalled();
});
