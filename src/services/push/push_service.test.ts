/*
 * Feeds push messages to the push service and compares what comes of them. The mocked
 * notifications, speech, receipts, order tickets and alias binding all append a text to one shared
 * list, so a single comparison checks both the effects and their order. The service is started
 * once for all tests, through the receiver that the mocked push platform captures, and what it
 * still has waiting is therefore not reset between tests. Order details come from a mocked request
 * whose outcome depends on the order number.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { endSession, Global } from "#/global";
import type { Channel } from "#/platform/notifications";
import type { Push } from "#/platform/push";
import { signInAs } from "#/testing/sign_in";
import { RequestFailed } from "#/utils/request_failed";

/** Orders whose details do not come. */
const lost = new Set<string>();
/**
 * Replaced when the details of order "slow" are requested; calling it then lets that request
 * finish.
 */
let answerSlow = () => {};
/**
 * Hoisted because the mock factories are moved above the imports and use it. The receiver is a
 * placeholder until the service starts.
 */
const device = vi.hoisted(() => ({ receive: (_: Push) => {}, did: [] as string[], isIOS: false }));
vi.mock("#/platform/device", () => ({
  // A getter, so that a test can switch the platform after the modules have been loaded.
  get isIOS() {
    return device.isIOS;
  },
}));
vi.mock("#/platform/push", () => ({
  start: async (receive: (push: Push) => void) => {
    device.receive = receive;
  },
  bindAlias: async (alias: string) => void device.did.push(`alias ${alias}`),
}));
vi.mock("#/platform/notifications", () => ({
  onTap: async () => {},
  // The payload is appended only if there is one, so a recorded text ending in "click" is a
  // notification that carries that payload for a tap.
  show: async ({ id }: Channel, title: string, payload: string | null) =>
    void device.did.push(`${id} ${title}${payload ? ` ${payload}` : ""}`),
}));
vi.mock("#/platform/speech", () => ({ speak: async (text: string) => void device.did.push(`say ${text}`) }));
vi.mock("#/services/print/print_util", () => ({
  printReceipt: (...receipt: unknown[]) => device.did.push(`receipt ${JSON.stringify(receipt)}`),
}));
vi.mock("#/api/network/requests/print", () => ({
  // Three outcomes: a thrown failure, which the service tries again, a refusal in the answer,
  // which it does not, and success.
  getTakeoutOrderDetails: async ({ orderNo }: { orderNo: string }) => {
    if (orderNo === "slow") await new Promise<void>((resolve) => (answerSlow = resolve));
    if (lost.has(orderNo)) throw new RequestFailed();
    return orderNo === "refused" ? { code: "FAILED", msg: "" } : { code: "SUCCESS", result: { orderNo } };
  },
}));
/**
 * The tests change this mock function and this array in place. The print factory below gets a
 * spread copy, which shares both, so replacing either one here would not reach it.
 */
const printer = vi.hoisted(() => ({ isInUse: vi.fn(() => true), copies: ["商家联"] }));
vi.mock("#/services/print/shop_order_print_helper", () => ({
  chosenCopies: async () => printer.copies,
  orderPrint: async ({ orderNo }: { orderNo: string }) => void device.did.push(`order ${orderNo}`),
}));
vi.mock("#/services/print/custom_bluetooth_print", () => ({
  PrintFactory: { ...printer, tickets: { lose: (orderNo: string) => device.did.push(`lost ${orderNo}`) } },
}));
const open = vi.hoisted(() => vi.fn());
vi.mock("#/router/application", () => ({ push: open }));

const PushService = await import("./push_service");
await import("./pushed_papers"); // takes a busy machine a while
PushService.initPush();

const signIn = (version: string) =>
  signInAs({ retail: { merchantCode: "M_01_02" }, catering: { version, merchant_code: "M_01_02" } });
beforeEach(() => {
  device.did.length = 0;
  device.isIOS = false;
  lost.clear();
  Object.assign(Global, { enableTakeoutVoicePlay: true, enableReceiptSpeak: true });
});

const REFUND = "您有一笔退款订单，请及时处理";
const TAKEAWAY = "您有一笔新的外卖订单，请及时处理";
const SILENT = "silent channel id";
const quiet = { enableTakeoutVoicePlay: false, enableReceiptSpeak: false };
const mall = { orderSource: 2, orderType: 4 };

/**
 * The effects are listed in their expected order. The number's prefix decides on a refund: SHTR1
 * counts as one even with order type 4. A payment without a pay type is taken as WeChat, and an
 * order type sent as text has no effect at all.
 */
const RETAIL: [what: string, payload: object, effects: string[], switches?: object][] = [
  ["a mall order", { ...mall, orderNo: "A1" }, [`1003 ${TAKEAWAY} click`, "order A1"]],
  ["a mall order, voice off", { ...mall, orderNo: "A1" }, [`${SILENT} ${TAKEAWAY}`, "order A1"], quiet],
  ["a mall refund", { ...mall, orderType: 5, orderNo: "SHTR1" }, [`say ${REFUND}`, `${SILENT} ${REFUND}`]],
  ["a mall refund, voice off", { ...mall, orderNo: "SHTR1" }, [`${SILENT} ${REFUND}`], quiet],
  [
    "a payment",
    { orderNo: "P1", totalAmount: 30, tradeTime: "09:00" },
    [`${SILENT} 微信收款30.0元`, "say 微信收款30.0元", 'receipt [30,"WXPAY","P1",{"payTime":"09:00"}]'],
  ],
  [
    "a payment by card, voice off",
    { orderSource: 2, orderType: 3, orderNo: "P2", payType: 3, totalAmount: 0.01 },
    [`${SILENT} 银行卡收款0.01元`, 'receipt [0.01,"","P2",{"payTime":null}]'],
    quiet,
  ],
  ["an order without a number", mall, []],
  ["a payment without a number, as a catering order looks", { order_no: "C1", order_type: 0 }, []],
  ["a type sent as text", { ...mall, orderNo: "A1", orderType: "4" }, []],
];
test.each(RETAIL)("of the retail backend: %s", async (_, payload, effects, switches) => {
  Object.assign(Global, switches);
  // The retail edition reads every message so, the catering edition what arrives as a notification.
  for (const [version, kind] of [
    ["1", "message"],
    ["4", "notification"],
  ] as const) {
    signIn(version);
    device.did.length = 0;
    device.receive({ kind, payload: JSON.stringify(payload) });
    // Tickets and receipts come after asynchronous steps, so the list is polled until it matches.
    await vi.waitFor(() => expect(device.did).toEqual(effects));
  }
});

/**
 * Unlike in the retail table, the switches do not silence the notification of an order or the
 * spoken payment, only the refund, which then leaves no trace. No row expects anything on paper.
 */
const CATERING: typeof RETAIL = [
  ["a dine-in order", { order_type: 0 }, ["1001 您有一笔新的堂食订单，请及时处理 click"], quiet],
  ["a takeaway order", { order_type: 1 }, [`1002 ${TAKEAWAY} click`]],
  ["a mall order", { order_type: 2 }, ["1003 您有一笔新的商城订单，请及时处理 click"]],
  ["a refund", { order_no: "SHTR1", order_type: 1 }, [`say ${REFUND}`]],
  ["a refund, voice off", { order_no: "SHTR1", order_type: 1 }, [], quiet],
  [
    "a payment, which is always spoken",
    { order_type: 3, order_amt: 12.5, pay_type: 1 },
    [`${SILENT} 支付宝收款12.5元`, "say 支付宝收款12.5元"],
    quiet,
  ],
  ["an empty number", { order_no: "", order_type: 0 }, []],
];
test.each(CATERING)("of the catering backend: %s", async (_, payload, effects, switches) => {
  signIn("11");
  Object.assign(Global, switches);
  // C1 is only a default: a row's own number is spread after it and wins, even an empty one.
  device.receive({ kind: "message", payload: JSON.stringify({ order_no: "C1", ...payload }) });
  // Compared without waiting: these effects must be there as soon as the receiver returns.
  expect(device.did).toEqual(effects);
});

test("iOS prints nothing for a payment", async () => {
  signIn("1");
  device.isIOS = true;
  device.receive({ kind: "message", payload: '{"orderNo":"P1"}' });
  // Gives a receipt the time to turn up, since its absence is what is tested.
  await new Promise((resolve) => setTimeout(resolve));
  expect(device.did).toEqual([`${SILENT} 微信收款0.0元`, "say 微信收款0.0元"]);
});

/**
 * Leaves out notifications and speech, so that only printed orders and those named as lost are
 * compared.
 */
const papers = () => device.did.filter((what) => /^(order|lost)/.test(what));
const send = (orderNo: string) => device.receive({ kind: "message", payload: JSON.stringify({ orderNo, ...mall }) });

test("orders are printed in the order of their messages, and once if a message comes again before", async () => {
  signIn("1");
  for (const orderNo of ["slow", "A3", "A3", "A4"]) send(orderNo);
  // The request for "slow" must have gone out before it can be answered. Meanwhile the second A3
  // arrives while the first still waits, and is dropped.
  await new Promise((resolve) => setTimeout(resolve));
  answerSlow();
  await vi.waitFor(() => expect(papers()).toEqual(["order slow", "order A3", "order A4"]));
});

test("an order that does not come is asked for again for three minutes, also for the next cashier, and named if it would be printed", async () => {
  vi.useFakeTimers();
  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
  signIn("1");
  for (const orderNo of ["L1", "L2", "L3"]) {
    lost.add(orderNo);
    send(orderNo);
  }
  send("A5");
  await seconds(5);
  // The three failing orders came first but do not hold up A5.
  expect(papers()).toEqual(["order A5"]);
  endSession();
  lost.delete("L1");
  await seconds(60);
  // L1 could be fetched by now, but nothing is printed while nobody is signed in.
  expect(papers()).toHaveLength(1);
  signIn("1");
  await seconds(10);
  expect(papers().slice(1)).toEqual(["order L1"]);
  lost.delete("L2");
  await seconds(110);
  // About 185 seconds have passed since the messages, the signed-out minute included, so the
  // patience for L3 is used up.
  expect(papers().slice(2)).toEqual(["order L2", "lost L3"]);

  send("refused");
  await seconds(0);
  // A refusal is final: the order is named at once instead of being asked for again.
  expect(papers().slice(4)).toEqual(["lost refused"]);
  send("L3");
  await seconds(5);
  printer.isInUse.mockReturnValue(false); // the user does without it
  await seconds(5);
  // With the printer out of use, L3 is given up at the next try, not after three minutes.
  expect(papers().slice(5)).toEqual(["lost L3"]);
  printer.isInUse.mockReturnValue(true);
  // With no copy chosen, no ticket would be printed, so neither of the next two orders may be
  // named, however long it takes.
  printer.copies.length = 0;
  send("refused");
  send("L3");
  await seconds(200);
  printer.copies.push("商家联");
  send("L3");
  // L3 is still waiting when another merchant signs in. Its details would come now, yet it must be
  // neither printed nor named, so the count stays at six.
  signInAs({ retail: { merchantCode: "S2" } });
  lost.clear();
  await seconds(200);
  expect(papers()).toHaveLength(6);
  vi.useRealTimers();
});

test("a merchant is reached under its code, and an ended session by nothing", async () => {
  signIn("4");
  PushService.setupCateringGeTuiWithType();
  // The alias is the merchant code without its underscores. Taking the entries out also empties
  // the list.
  expect(device.did.splice(0)).toEqual(["alias M0102"]);
  await PushService.selectNotification("click");
  expect(open).toHaveBeenCalledOnce();

  device.receive({ kind: "notification", payload: '{"orderNo":"P1"}' });
  endSession(); // before the receipt's turn has come
  // Drops what the payment caused before the session ended; its receipt, still to come, would be
  // recorded after this.
  device.did.length = 0;
  device.receive({ kind: "message", payload: '{"order_no":"C1"}' });
  device.receive({ kind: "notification", payload: '{"orderNo":"P1"}' });
  await PushService.selectNotification("click");
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(device.did).toEqual([]);
  // Still the one call from before: a tap after the session has ended opens no page.
  expect(open).toHaveBeenCalledOnce();
});
