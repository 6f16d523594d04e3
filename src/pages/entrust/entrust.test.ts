import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { EntrustOrderListResp } from "#/model/entrust/entrust_order";
import { EntrustRecord } from "#/model/entrust/entrust_record";
import { EntrustRevisePrice } from "#/model/entrust/entrust_revise_price";
import { MerchantList } from "#/model/merchant_list_resp";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { countChange } from "#/utils/changes";
import { EntrustPageState } from "./entrust_page_state";
import { codeIn, EntrustQrCodePageState, SLOTS } from "./entrust_qr_code_page_state";
import { EntrustTimePageState } from "./entrust_time_page_state";
import { PeriodEnding } from "./helper/mode_switch";
import { periodLength } from "./helper/period_length";
import { receiptButtons, receiptIdOf } from "./helper/receipts";
import { Statement } from "./helper/statement";

vi.mock("#/common/widgets/comm_dialog");

const OK = { code: "SUCCESS", msg: "成功" };
const REFUSED = { code: "FAILED", msg: "不行" };
const store = (merchantCode: string) => new MerchantList({ merchantCode });

beforeEach(() => {
  signInAs(HEAD_OFFICE);
  vi.useFakeTimers({ now: new Date(2024, 2, 2, 10, 5), toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
});

test.each([
  ["an empty answer", { ...OK, result: [] }, 0],
  ["a refusal", REFUSED, undefined],
])("after %s, a reload keeps mode and figures, and another store has neither", async (_, reply, amount) => {
  const backend = fakeBackend({
    "zq/shop/shopDetails": { ...OK, result: { status: 1 } },
    "zq/statement/statistics": { ...OK, result: [{ statementOrderAmount: 20 }, { statementOrderAmount: 1 }] },
  });
  const state = new EntrustPageState(null);
  const shown = () => [state.mode.button, state.statement.shown?.statementOrderAmount];
  await state.show(store("S1"));
  Object.assign(backend.replies, { "zq/shop/shopDetails": REFUSED, "zq/statement/statistics": reply });
  await state.reload();
  expect(shown()).toEqual(["关闭手动托管", 20]);
  const changed = state.show(store("S2"));
  expect(shown()).toEqual(["开启托管", 0]);
  await changed;
  expect(shown()).toEqual(["重试", amount]);
});

test("a start that cannot be read back is not offered again", async () => {
  const { replies } = fakeBackend({
    "zq/shop/shopDetails": { ...OK, result: { status: 0 } },
    "zq/statement/statistics": OK,
    "zq/distribute/distribute": OK,
  });
  const state = new EntrustPageState(null);
  await state.show(store("S1"));
  replies["zq/shop/shopDetails"] = NO_ANSWER;
  await state.start();
  expect(state.mode.button).toBe("重试");
  replies["zq/shop/shopDetails"] = { ...OK, result: { status: 1 } };
  await state.reload();
  expect(state.mode.button).toBe("关闭手动托管");
});

test.each([
  ["the sum of its days", "2024-03-02", { statementOrderNumber: 3, statementOrderAmount: 0.3 }],
  ["the record without a date, where there is one", null, { statementOrderNumber: 2, statementOrderAmount: 0.2 }],
])("a week shows %s", async (_, statisticalTime, figures) => {
  const result = [
    { statisticalTime, statementOrderNumber: 2, statementOrderAmount: 0.2 },
    { statisticalTime: "2024-03-01", statementOrderNumber: 1, statementOrderAmount: 0.1 },
  ];
  fakeBackend({ "zq/statement/statistics": { ...OK, result } });
  const statement = new Statement();
  await statement.show({ store: store("S1"), startDate: "2024-02-26", endDate: "2024-03-03" });
  expect(statement.shown).toMatchObject(figures);
});

test("a store without a record can be handed over, also after a change", async () => {
  fakeBackend({ "zq/shop/shopDetails": OK, "zq/statement/statistics": OK });
  const state = new EntrustPageState(null);
  await state.show(store("S1"));
  countChange();
  await state.reload();
  expect(state.mode.button).toBe("开启托管");
});

test("the head office's own row has no mode, and asks for the figures of all stores", async () => {
  const backend = fakeBackend({ "zq/shop/shopDetails": REFUSED, "zq/statement/statistics": OK });
  const state = new EntrustPageState(null);
  await state.show(store("H"));
  expect([state.isHeadOffice, state.isModeUnknown]).toEqual([true, false]);
  const [params] = backend.sent("zq/statement/statistics");
  expect(params).toMatchObject({
    superMerchantCode: "H",
    beginDate: "20240302000000",
    endDate: "20240302235959",
    type: "2",
  });
  expect(params).not.toHaveProperty("merchantCode");
});

test("a timed period ends only after its slots are off, and a retry does not switch them again", async () => {
  const backend = fakeBackend({ "zq/shop/updateShop": REFUSED, "zq/distribute/distribute": REFUSED });
  const ending = new PeriodEnding(true, store("S1"));
  expect(await ending.end()).toBe(false);
  backend.replies["zq/shop/updateShop"] = OK;
  expect(await ending.end()).toBe(false);
  backend.replies["zq/distribute/distribute"] = OK;
  expect(await ending.end()).toBe(true);
  expect(
    backend.requests.map(({ params }) => (params.flag ? `flag ${params.flag}` : `slots ${params.autoDistribute}`)),
  ).toEqual(["slots 0", "slots 0", "flag 0", "flag 0"]);
});

test("slots are saved with today's date, never as an empty list, and not over those of another till", async () => {
  const result = [{ id: 4, type: 1, startTime: "2023-05-01 08:30:00", endTime: "12:00:59" }];
  const backend = fakeBackend({
    "zq/distribute/selectAutoDistributeList": () => ({ ...OK, result }),
    "zq/distribute/autoSetting": OK,
  });
  const state = new EntrustTimePageState({ data: store("S1"), timed: true });
  await state.slots.load();
  expect(await state.save()).toBe(true);
  result.push({ id: 5, type: 1, startTime: "20:00:00", endTime: "22:00:59" });
  expect(await state.save()).toBeFalsy();
  state.remove(0);
  expect(await state.save()).toBeUndefined();
  expect(backend.sent("zq/distribute/autoSetting")).toEqual([
    [{ merchantCode: "S1", superMerchantCode: "H", startTime: "2024-03-02 08:30:00", endTime: "2024-03-02 12:00:59" }],
  ]);
});

test("the slots cannot be switched on during a manual period", async () => {
  fakeBackend({});
  await new EntrustTimePageState({ unattended: true, timed: false }).toggle();
  expect(toasts.current?.text).toBe("请先关闭手动托管服务");
});

test.each([
  ["2024-03-01 08:00:00", "2024-03-02 10:05:00", "1天 2小时 5分钟"],
  ["2024-03-02 10:07:00", "2024-03-02 10:05:00", "0天 0小时 0分钟"],
  ["", "", "0天 0小时 0分钟"],
])("a period that runs since '%s' is counted until now, and stays without an end", (startTime, end, length) => {
  const record = EntrustRecord.fromJson({ startTime });
  expect(periodLength(record)).toEqual({ end, length });
  expect(record.endTime).toBe("");
});

test.each([
  [1, "审核", 2],
  [2, "审核", 4],
  [3, "审核", 4],
  [1, "取消", 5],
])(
  "a receipt of type %i: %s sends the state %i once, though its response is lost",
  async (type, label, receiptStatus) => {
    const backend = fakeBackend({
      "zq/transferReceipt/operateTransferReceipt": NO_ANSWER,
      "zq/transferReceipt/transferReceiptDetail": () => ({ ...OK, result: { receiptStatus: steps.shift() } }),
    });
    const steps = [1, receiptStatus];
    const id = receiptIdOf("1234567890123456789");
    const buttons = receiptButtons(id, new EntrustRevisePrice({ type, receiptStatus: 1 }), store("S1"));
    expect((await buttons.find((button) => button.label === label)?.run())?.state).toBe("done");
    const sent = backend.sent("zq/transferReceipt/operateTransferReceipt");
    expect(sent).toMatchObject([{ merchantCode: "S1", customerId: 7, receiptStatus, source: "1" }]);
    expect(String(sent[0]!.id)).toBe("1234567890123456789");
  },
);

test.each([
  ["has been cancelled", { receiptStatus: 5 }],
  ["has another amount", { receiptStatus: 1, amount: 50 }],
])("a receipt that meanwhile %s is not refunded", async (_, result) => {
  fakeBackend({ "zq/transferReceipt/transferReceiptDetail": { ...OK, result } });
  const receipt = new EntrustRevisePrice({ type: 2, receiptStatus: 1, amount: 5 });
  const [, approve] = receiptButtons(1, receipt, store("S1"));
  expect((await approve!.run()).state).toBe("changed");
});

test.each([
  [0, { yn: "1", doorId: "1" }, 1],
  [1, { yn: "0", doorId: "2" }, 1],
  [2, {}, 2],
  [3, {}, 3],
])(
  "the plate for slot %i is bound with nested parameters and no sign; a code without an id is not",
  async (slot, door, bindType) => {
    const backend = fakeBackend({ "zq/qrcode/bind": OK, "zq/shop/shopDetails": OK });
    const state = new EntrustQrCodePageState(store("S1"));
    const bindOrCodeUrl = "https://example.com/open?a=1&orId=77";
    await state.bind(SLOTS[slot]!, bindOrCodeUrl);
    await state.bind(SLOTS[slot]!, "6901234567892");
    expect(toasts.current?.text).toBe("二维码解析错误，请更换二维码！");
    const common = { key: "key", appId: "H", merchantCode: "S1", random: expect.any(Number), superMerchantCode: "H" };
    expect(backend.sent("zq/qrcode/bind")).toEqual([
      { ...door, zqProduceQRCode: { ...common, bindType, bindOrCodeUrl, orId: "77" } },
    ]);
  },
);

test("a store without a record has four free places for its plates, and a refusal none", async () => {
  const { replies } = fakeBackend({ "zq/shop/shopDetails": REFUSED });
  const { shop } = new EntrustQrCodePageState(store("S1"));
  expect(await shop.load()).toBeNull();
  replies["zq/shop/shopDetails"] = OK;
  const details = (await shop.load())!;
  expect(SLOTS.map((slot) => codeIn(slot, details))).toEqual([null, null, null, null]);
});

test("unreadable goods cost an order its lines, not the list its orders", () => {
  const result = [{ goodsDetail: "[{" }, null, { goodsDetail: '[{"price":"3.5","quantity":2}]' }];
  const orders = EntrustOrderListResp.fromJson({ ...OK, result }).result;
  expect(orders).toMatchObject([{ goodsDetail: null }, { goodsDetail: [{ price: 3.5, quantity: "2" }] }]);
});
