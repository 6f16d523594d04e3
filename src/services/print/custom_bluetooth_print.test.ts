import { beforeEach, expect, test, vi } from "vitest";
import { endSession } from "#/global";
import { Printer } from "#/model/device/printer";
import { toasts } from "#/overlay/toast";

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

const { CustomBluetoothPrint, PrintFactory } = await import("./custom_bluetooth_print");
const printer = new Printer({ printerSn: "A", printerName: "A", printerStatus: 1 });
const job = (name: string) => ({ config: {}, data: [name] as unknown as object[] });

CustomBluetoothPrint.init();
beforeEach(() => {
  vi.useFakeTimers();
  channel.tell(0);
  vi.clearAllMocks();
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

test("a printer that goes off in the midst of its jobs gets them again, in order, when it is back", async () => {
  expect(await PrintFactory.printReceipt(job("early"))).toBe(false);
  expect(toasts.current?.text).toBe("蓝牙打印机没有连接");

  channel.tell(1);
  channel.printReceipt.mockResolvedValueOnce().mockRejectedValueOnce(off);
  const results = Promise.all(["whole", "torn", "waiting"].map((name) => PrintFactory.printReceipt(job(name))));
  await vi.advanceTimersByTimeAsync(500);
  channel.tell(0);
  await vi.advanceTimersByTimeAsync(2000);
  expect(await results).toEqual([true, false, false]);
  expect(toasts.current?.text).toContain("没有打完");
  expect(printed()).toEqual(["whole", "torn"]);
  channel.tell(1);
  await vi.waitFor(() => expect(printed()).toEqual(["whole", "torn", "torn", "waiting"]));
});

test("a job that a connected printer rejects is told and given up, and the next ones print", async () => {
  channel.tell(1);
  channel.printReceipt.mockRejectedValueOnce(new Error("bad line"));
  const results = Promise.all(["bad", "good"].map((name) => PrintFactory.printReceipt(job(name))));
  await vi.advanceTimersByTimeAsync(2000);
  expect(await results).toEqual([false, true]);
  expect(toasts.current?.text).toContain("没有打印这张小票");
  channel.tell(0);
  channel.tell(1);
  await PrintFactory.printReceipt(job("later"));
  expect(printed()).toEqual(["bad", "good", "later"]);
});

test("a failure that is told only after the printer is back costs no job, and no job outlives its session", async () => {
  channel.tell(1);
  let fail = (_: Error) => {};
  channel.printReceipt.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  const late = PrintFactory.printReceipt(job("late"));
  channel.tell(0);
  channel.tell(1);
  fail(off);
  expect(await late).toBe(true);
  expect(printed()).toEqual(["late", "late"]);

  channel.printReceipt.mockRejectedValueOnce(off);
  const torn = PrintFactory.printReceipt(job("of another merchant"));
  channel.tell(0);
  await torn;
  endSession();
  channel.tell(1);
  await PrintFactory.printReceipt(job("new"));
  expect(printed()).toEqual(["late", "late", "of another merchant", "new"]);
});
