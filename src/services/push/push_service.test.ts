import { beforeEach, expect, test, vi } from "vitest";
import { endSession, Global } from "#/global";
import type { Channel } from "#/platform/notifications";
import type { Push } from "#/platform/push";
import { signInAs } from "#/testing/sign_in";
import { RequestFailed } from "#/utils/request_failed";

/** Orders whose details do not come. */
const lost = new Set<string>();
let answerSlow = () => {};
const device = vi.hoisted(() => ({ receive: (_: Push) => {}, did: [] as string[], isIOS: false }));
vi.mock("#/platform/device", () => ({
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
  show: async ({ id }: Channel, title: string, payload: string | null) =>
    void device.did.push(`${id} ${title}${payload ? ` ${payload}` : ""}`),
}));
vi.mock("#/platform/speech", () => ({ speak: async (text: string) => void device.did.push(`say ${text}`) }));
vi.mock("./pushed_papers", () => ({
  fetchOrder: async (orderNo: string) => {
    if (orderNo === "slow") await new Promise<void>((resolve) => (answerSlow = resolve));
    if (lost.has(orderNo)) throw new RequestFailed();
    return () => device.did.push(`order ${orderNo}`);
  },
  printReceipt: (...receipt: unknown[]) => device.did.push(`receipt ${JSON.stringify(receipt)}`),
}));
const printer = vi.hoisted(() => ({ isInUse: vi.fn(() => true) }));
vi.mock("#/services/print/custom_bluetooth_print", () => ({ PrintFactory: printer }));
vi.mock("#/services/print/unprinted", () => ({
  tellUnprinted: (orderNo: string) => device.did.push(`unprinted ${orderNo}`),
}));
const open = vi.hoisted(() => vi.fn());
vi.mock("#/router/application", () => ({ push: open }));

const PushService = await import("./push_service");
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
    await vi.waitFor(() => expect(device.did).toEqual(effects));
  }
});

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
  device.receive({ kind: "message", payload: JSON.stringify({ order_no: "C1", ...payload }) });
  expect(device.did).toEqual(effects);
});

test("iOS prints nothing for a payment", async () => {
  signIn("1");
  device.isIOS = true;
  device.receive({ kind: "message", payload: '{"orderNo":"P1"}' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(device.did).toEqual([`${SILENT} 微信收款0.0元`, "say 微信收款0.0元"]);
});

const papers = () =>
  device.did.filter((what) => /^(order|receipt|unprinted)/.test(what)).map((what) => what.slice(0, 12));
const send = async (orderNo: string, more: object = {}) => {
  device.receive({ kind: "message", payload: JSON.stringify({ orderNo, ...more }) });
  await vi.dynamicImportSettled(); // two imports at once would miss the mock
};

test("papers come in the order of their messages, and once if a message comes again before", async () => {
  signIn("1");
  await send("slow", mall);
  await send("P3");
  await send("A3", mall);
  await send("P3");
  await send("A3", mall);
  await send("P3", { totalAmount: 5 });
  answerSlow();
  const all = ["order slow", 'receipt [0,"', "order A3", 'receipt [5,"'];
  await vi.waitFor(() => expect(papers()).toEqual(all));
});

test("an order that does not come is asked for again, also for the next cashier, while others print; in the end it is named if there is a printer", async () => {
  vi.useFakeTimers();
  const MINUTE = 60_000;
  signIn("1");
  for (const orderNo of ["L1", "L2", "L3"]) {
    lost.add(orderNo);
    await send(orderNo, mall);
  }
  await send("P4");
  await vi.advanceTimersByTimeAsync(5000);
  expect(papers()).toEqual(['receipt [0,"']);
  endSession();
  lost.delete("L1");
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(papers()).toHaveLength(1);
  signIn("1");
  await vi.advanceTimersByTimeAsync(0);
  expect(papers().slice(1)).toEqual(["order L1"]);
  lost.delete("L2");
  await vi.advanceTimersByTimeAsync(5 * MINUTE);
  expect(papers().slice(2)).toEqual(["order L2", "unprinted L3"]);

  lost.add("L4").add("L5");
  printer.isInUse.mockReturnValue(false);
  await send("L4", mall);
  await vi.advanceTimersByTimeAsync(5 * MINUTE);
  printer.isInUse.mockReturnValue(true);
  await send("L5", mall);
  signInAs({ retail: { merchantCode: "S2" } });
  lost.clear();
  await vi.advanceTimersByTimeAsync(5 * MINUTE);
  expect(papers()).toHaveLength(4);
  vi.useRealTimers();
});

test("a merchant is reached under its code, and an ended session by nothing", async () => {
  signIn("4");
  PushService.setupCateringGeTuiWithType();
  expect(device.did.splice(0)).toEqual(["alias M0102"]);
  await PushService.selectNotification("click");
  expect(open).toHaveBeenCalledOnce();

  device.receive({ kind: "notification", payload: '{"orderNo":"P1"}' });
  endSession(); // before the receipt's turn has come
  device.did.length = 0;
  device.receive({ kind: "message", payload: '{"order_no":"C1"}' });
  device.receive({ kind: "notification", payload: '{"orderNo":"P1"}' });
  await PushService.selectNotification("click");
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(device.did).toEqual([]);
  expect(open).toHaveBeenCalledOnce();
});
