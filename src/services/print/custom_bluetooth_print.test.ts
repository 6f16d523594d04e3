// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { endSession } from "#/global";
import { Printer } from "#/model/device/printer";
import { toasts } from "#/overlay/toast";
import { showPage } from "#/router/application";
import { signInAs } from "#/testing/sign_in";
import { holding } from "#/utils/guarded";
import { pause } from "#/utils/pause";

/**
 * The fake is hoisted because the mock factory below, which vitest moves above the imports,
 * returns it. Once `watch` has been called, `tell` is the listener itself, so a test plays the
 * printer: 0 is disconnected, 1 connected, and any other number a fault.
 */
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
/** The dialogs that were shown: the orders that each names, and its answer. */
const dialogs = vi.hoisted(() => [] as { named: string; answer: (isNoted?: boolean) => void }[]);
// The promise stays open until a test calls `answer`, as a dialog does until it is closed. The
// names are what follows the full-width colon in the content, such as "A、B".
vi.mock("#/common/widgets/comm_dialog", () => ({
  showAgreeDialog: ({ content }: { content: string }) =>
    new Promise((answer) => dialogs.push({ named: /：(.*)$/.exec(content)![1]!, answer })),
}));

const { CustomBluetoothPrint, PrintFactory } = await import("./custom_bluetooth_print");
/**
 * The status must not be 0 here, since `connect` would then forget the present connection before
 * it could report that there is one.
 */
const printer = new Printer({ printerSn: "A", printerName: "A", printerStatus: 1 });
/**
 * The default paper is a new object at each call, so two such tickets never share one. Tests about
 * repeated papers pass a string instead.
 */
const print = (name: string, paper: unknown = {}) =>
  PrintFactory.printReceipt(name, paper, () => ({ config: {}, data: [name] as unknown as object[] }));

// The clock is replaced before `init`, so that whatever timers the queue sets run on the fake one.
vi.useFakeTimers();
CustomBluetoothPrint.init();
// One printer object serves all tests, so its state is undone here. Signing in for another
// merchant first drops the tickets that an earlier test left waiting. `dialogs` is emptied in
// place because the mock holds the same array. `clearAllMocks` forgets calls but keeps
// implementations, hence the separate reset of `printReceipt`.
beforeEach(() => {
  signInAs({ retail: { merchantCode: "another" } });
  signInAs();
  channel.tell(0);
  dialogs.length = 0;
  vi.clearAllMocks();
  channel.printReceipt.mockReset().mockResolvedValue();
});

// No test has connected the shared object yet, so `printReceipt` takes its toast branch and queues
// nothing that the later connection could print.
test("a till that has had no printer keeps no tickets", () => {
  expect(PrintFactory.isInUse()).toBe(false);
  print("early");
  expect(toasts.current?.text).toBe("蓝牙打印机没有连接");
  channel.tell(1);
  expect(channel.printReceipt).not.toHaveBeenCalled();
});

test("a printer has seven seconds to answer, and each attempt ends once", async () => {
  CustomBluetoothPrint.init();
  expect(channel.watch).not.toHaveBeenCalled(); // it is followed already

  // The delay is part of the limit: the request goes out at 2.5 seconds and the attempt fails at
  // 7, not at 9.5.
  const silent = CustomBluetoothPrint.connect(printer, { delay: 2500 });
  channel.tell(0); // "still disconnected" is no answer
  vi.advanceTimersByTime(7000);
  expect(await silent).toEqual({ ok: false, text: "蓝牙连接超时" });
  expect(channel.connect).toHaveBeenCalledExactlyOnceWith({ name: "A", address: "A", type: 0, connected: false });

  const found = CustomBluetoothPrint.connect(printer);
  channel.tell(1);
  expect(await found).toEqual({ ok: true, text: "连接成功" });
  expect(await CustomBluetoothPrint.connect(printer)).toEqual({ ok: false, text: "蓝牙打印机已经连接" });

  // Status 0 makes `connect` forget the printer found above; otherwise it would answer that one is
  // connected already. State 9 is neither 0 nor 1 and so ends the attempt as a fault.
  const faulty = CustomBluetoothPrint.connect(new Printer({ printerSn: "B", printerStatus: 0 }));
  channel.tell(9);
  expect(await faulty).toEqual({ ok: false, text: "蓝牙打印机连接出现问题，请重新连接" });
});

test("a printer is let go when it says so, and not twice", async () => {
  channel.tell(1);
  // A timeout does not clear `connected`, which only the printer's own report does. That is why
  // the second `disconnect` may try again, while the third is refused at once.
  const slow = CustomBluetoothPrint.disconnect();
  vi.advanceTimersByTime(7000);
  expect(await slow).toEqual({ ok: false, text: "蓝牙断开超时" });

  const gone = CustomBluetoothPrint.disconnect();
  channel.tell(0);
  expect(await gone).toEqual({ ok: true, text: "已断开连接" });
  expect(await CustomBluetoothPrint.disconnect()).toEqual({ ok: false, text: "蓝牙打印机已经断开" });
});

/** All that the printer was given since the last look. */
const given = () => channel.printReceipt.mock.calls.splice(0).flatMap(([{ data }]) => data);
/**
 * The async variant also runs promise callbacks between the timers. `seconds(0)` therefore lets
 * the queue hand over tickets without moving the clock.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
const lacksPaper = () => channel.printReceipt.mockRejectedValue(new Error("no paper"));
const named = () => dialogs.map(({ named }) => named);

test("a printer that goes off gets its tickets at once when it is back, in order, those of its absence too", async () => {
  channel.tell(1);
  // The first ticket is confirmed and the second never is. When the printer returns, "torn" is
  // thus sent again and "whole" is not; by then the mock has fallen back to succeeding.
  channel.printReceipt.mockResolvedValueOnce().mockReturnValueOnce(new Promise(() => {}));
  for (const name of ["whole", "torn", "waiting"]) print(name);
  await seconds(0.5);
  channel.tell(0);
  await seconds(60);
  print("missed");
  expect(toasts.current?.text).toBe("小票还没有打印，请检查打印机");
  expect(given()).toEqual(["whole", "torn"]);
  channel.tell(1);
  await seconds(0);
  expect(given()).toEqual(["torn", "waiting", "missed"]);
  await seconds(600);
  expect(given()).toEqual([]);
  expect(named()).toEqual([]);
});

// Six requests for three papers leave A1, A2 and B1 waiting. The second row asks for them again in
// another order once there is paper, which neither adds a copy nor changes their places.
test.each([
  ["within five seconds of having some", []],
  ["when the user does not wait for that", ["B1", "A1", "A2"]],
])("a printer without paper prints each paper once, in order, %s", async (_, again) => {
  channel.tell(1);
  lacksPaper();
  for (const name of ["A1", "A2", "B1", "A1", "A2", "B1"]) print(name, name);
  await seconds(120);
  // More than 60 attempts in 120 seconds means that the queue tries more often than every two
  // seconds on average.
  expect(given().length).toBeGreaterThan(60);
  expect(toasts.current).toBeNull();
  print("A2", "A2");
  await seconds(0);
  expect(toasts.current?.text).toBe("小票还没有打印，请检查打印机");
  // The failed attempts are discarded, so that the next look holds only what really came out.
  given();
  channel.printReceipt.mockResolvedValue();
  for (const name of again) print(name, name);
  await seconds(5);
  expect(given()).toEqual(["A1", "A2", "B1"]);
  for (const name of ["A1", "A1"]) print(name, name); // a printer that works makes two on request
  await seconds(0);
  expect(given()).toEqual(["A1", "A1"]);
});

test("a ticket that the printer refuses by itself holds up no other, and is named alone", async () => {
  channel.tell(1);
  // `data` holds just the name, so `String(data)` gives it back. Only "bad" fails, and since it is
  // tried repeatedly the check below filters it out.
  channel.printReceipt.mockImplementation(async ({ data }) => {
    if (String(data) === "bad") throw new Error("bad line");
  });
  for (const name of ["bad", "good", "better"]) print(name);
  await seconds(0);
  expect(given().filter((name) => String(name) !== "bad")).toEqual(["good", "better"]);
  await seconds(185);
  expect(named()).toEqual(["bad"]);
  dialogs[0]!.answer(true);
});

test("after three minutes all that wait are named and dropped; a dialog that closes unseen comes again", async () => {
  channel.tell(1);
  channel.tell(0);
  // A waits from second 0 and B from 100. Nothing is named at 175, but at 185 A is past its 180
  // seconds and takes B along, though that has waited only 85.
  print("A");
  await seconds(100);
  print("B");
  await seconds(75);
  expect(named()).toEqual([]);
  await seconds(10);
  expect(named()).toEqual(["A、B"]);
  // An answer of `undefined` means that the dialog closed without the user's doing, so the same
  // names return within five seconds. `true` settles them, and C, which came in meanwhile, is kept
  // and printed.
  dialogs[0]!.answer();
  await seconds(5);
  expect(named()).toEqual(["A、B", "A、B"]);
  print("C"); // while the dialog stands open
  dialogs[1]!.answer(true);
  channel.tell(1);
  await seconds(0);
  expect(given()).toEqual(["C"]);
});

test("a printer that has died without a word has its tickets named, and one that never answers is believed", async () => {
  channel.tell(1);
  print("fine");
  await seconds(0);
  // A is sent and never answered, so B behind it is not sent at all. A is not repeated, as it may
  // have come out. After the reconnection C goes unanswered too, yet D follows it and C counts as
  // printed.
  channel.printReceipt.mockReturnValue(new Promise(() => {}));
  for (const name of ["A", "B"]) print(name);
  await seconds(190);
  expect(named()).toEqual(["A、B"]);
  dialogs[0]!.answer(true);
  expect(given()).toEqual(["fine", "A"]);
  channel.tell(0);
  channel.tell(1);
  for (const name of ["C", "D"]) print(name);
  await seconds(15);
  channel.printReceipt.mockResolvedValue();
  await seconds(200);
  expect(given()).toEqual(["C", "D"]);
  expect(dialogs).toHaveLength(1);
});

test("a slow printer prints each ticket once, however late it answers and however many stand in line", async () => {
  channel.tell(1);
  // Thirty tickets of 8 seconds take 240, longer than the three minutes after which waiting
  // tickets are named. Standing in line behind a printer that still works must not count as
  // waiting in vain.
  channel.printReceipt.mockImplementation(() => pause(8000));
  const names = Array.from({ length: 30 }, (_, i) => `${i}`);
  for (const name of names) print(name);
  await seconds(300);
  expect(given()).toEqual(names);
  expect(dialogs).toEqual([]);
});

test("不再提醒 names what has come meanwhile, and then nothing waits until the printer prints again", async () => {
  channel.tell(1);
  lacksPaper();
  print("A");
  await seconds(185);
  print("B");
  // `false` is the answer 不再提醒. B, which arrived while the dialog was open, is named at once, and
  // from then on a ticket gets one attempt and no dialog. The success of D ends this, so E is
  // retried and named again.
  dialogs[0]!.answer(false);
  await seconds(0);
  expect(named()).toEqual(["A", "B"]);
  dialogs[1]!.answer(true);
  await seconds(1);
  given();
  print("C");
  await seconds(600);
  expect(given()).toEqual(["C"]); // there might have been paper
  expect(dialogs).toHaveLength(2);
  channel.printReceipt.mockResolvedValue();
  print("D");
  await seconds(0);
  lacksPaper();
  print("E");
  await seconds(185);
  expect(named()).toEqual(["A", "B", "E"]);
  dialogs[2]!.answer(true);
});

test("what waits when the user does without the printer is named at once, and after it nothing waits", async () => {
  channel.tell(1);
  // A is handed over at second 0 and would be answered at 3, but the printer goes at 1 and the
  // queue stops. The late answer falls into the five seconds below and changes nothing.
  channel.printReceipt.mockImplementation(() => pause(3000)); // it still answers when it has been let go
  print("A");
  await seconds(1);
  channel.tell(0);
  CustomBluetoothPrint.tickets.stop();
  await seconds(0);
  expect(named()).toEqual(["A"]);
  dialogs[0]!.answer(true);
  PrintFactory.tickets.lose("B"); // its details were still awaited
  await seconds(5);
  expect(named()).toEqual(["A", "B"]);
  dialogs[1]!.answer(true);
  await seconds(0);
  expect(PrintFactory.isInUse()).toBe(false);
});

test("nobody is told in the midst of a payment or an order, but a page that an action has opened is no action", async () => {
  channel.tell(1);
  channel.tell(0);
  const page = showPage({});
  // The payment holds the dialog back until second 200, and the tap at 201 puts it off once more,
  // so there is none at 210. A has outlived its three minutes and is not printed when the printer
  // returns at 198. B is, because the new request at 198 restarted its time.
  const payment = holding(() => pause(200_000));
  for (const name of ["A", "B"]) print(name, name);
  await seconds(198);
  expect(dialogs).toEqual([]);
  print("B", "B"); // the cashier asks for it anew
  channel.tell(1);
  await seconds(3);
  await payment;
  dispatchEvent(new Event("pointerdown"));
  await seconds(9);
  expect(dialogs).toEqual([]);
  // This promise stays pending while its page is open. If it counted as an action, A would not be
  // named at 221.
  void holding(() => showPage({}).result); // such as the order of a table
  await seconds(11);
  expect(given()).toEqual(["B"]);
  expect(named()).toEqual(["A"]);
  dialogs[0]!.answer(true);
  page.close();
});

test("nobody is told while a payer's code is awaited", async () => {
  channel.tell(1);
  channel.tell(0);
  print("A");
  // These attributes alone mark a code that is being awaited. Once they leave the document, the
  // overdue ticket is named within 15 seconds.
  document.body.innerHTML = "<div data-entry><p data-pays></p></div>";
  await seconds(300);
  expect(dialogs).toEqual([]);
  document.body.innerHTML = "";
  await seconds(15);
  expect(named()).toEqual(["A"]);
  dialogs[0]!.answer(true);
});

// The ticket outlives the end of the session but does not print while nobody is signed in, even
// with the printer connected. Signing in as S1 prints it. Signing in as S2 drops it for good: it
// does not print after the return to the first merchant, and no dialog names it.
test("tickets wait for the next cashier, and never print for another merchant", async () => {
  for (const [merchantCode, prints] of [
    ["S1", ["waiting"]],
    ["S2", []],
  ] as const) {
    signInAs();
    channel.tell(1);
    channel.tell(0);
    print("waiting");
    endSession();
    channel.tell(1);
    await seconds(1);
    expect(given()).toEqual([]);
    signInAs({ retail: { merchantCode } });
    await seconds(1);
    signInAs();
    await seconds(600);
    expect(given()).toEqual(prints);
  }
  expect(dialogs).toEqual([]);
});
