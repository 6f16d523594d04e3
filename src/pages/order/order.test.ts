// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import { OrderFilter } from "#/model/retail_order/order_filter";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { CHOSEN_STORE, HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { dayTitle, OrderPageState } from "./order_page_state";
import { refund } from "./order_presenter";
import { ReturnedGoods } from "./returned_goods";
import { TypedRefund } from "./typed_refund";

vi.mock("#/services/tts/tts_manager");
beforeEach(() => signInAs());

const orderOf = (more: object = {}) =>
  OrderDetailResp.fromJson({
    code: "SUCCESS",
    outTradeNo: "N1",
    payType: "WXPAY",
    receiptAmount: 59.45,
    discountAmount: 0,
    orderGoods: [
      { goodsId: "cake", price: 18, quantity: 3, discountAmount: 4 },
      { goodsId: "pears", price: 3.3, goodsWeight: "1.5", discountAmount: 0.5, goodsType: 3 },
      { goodsId: "tea", price: 5, quantity: 1 },
    ],
    ...more,
  });

test.each([
  [1, 16.66],
  [2, 33.33],
  [3, 50],
])("%i of three discounted pieces give back %f, and only they are named", (count, amount) => {
  const state = new ReturnedGoods(orderOf());
  const [cake, , tea] = state.lines;
  state.tick(cake!, true);
  state.tick(tea!, true);
  state.setCount(cake!, count);
  expect(state.amount).toBe(amount);
  expect(JSON.parse(state.draft.goodsDetail)).toMatchObject([{ goodsId: "cake", quantity: count }]);
});

test("a weighed line comes back whole as one piece, and never more than the payment goes back", () => {
  const state = new ReturnedGoods(orderOf({ receiptAmount: 50 }));
  state.tickAll(true);
  state.setCount(state.lines[2]!, 0);
  expect([state.count, state.amount]).toEqual([4, 50]);
  state.tick(state.lines[0]!, false);
  expect([state.count, state.amount]).toEqual([1, 4.45]);
});

test("after a scan in a count the whole payment still goes back", () => {
  const state = new ReturnedGoods(orderOf());
  state.tickAll(true);
  const restore = state.snapshot();
  for (const count of [0, 3]) state.setCount(state.lines[0]!, count);
  restore();
  expect([state.count, state.amount]).toEqual([5, 59.45]);
});

test.each([5, null])("an order with the discount %s goes back whole", (discountAmount) => {
  const state = new ReturnedGoods(orderOf({ discountAmount, receiptAmount: 54 }));
  expect([state.isWholeOnly, state.count, state.draft.refundAmount]).toEqual([true, 5, "54.0"]);
});

test.each([
  ["12。5", "12.5", true],
  ["12,5", "12.5", true],
  ["1,200", "1200", false],
  ["20.05", "20.05", true],
  ["20.06", "20.06", false],
  ["-0", "0", true],
  ["1.2.", "1.2.", false],
  ["", "", false],
  ["20.06", "20.06", false, 39.4], // it comes with either sign
])("of 59.45 paid and 39.40 refunded, %j can be refunded as %j: %s", (typed, refundAmount, isValid, before = -39.4) => {
  const state = new TypedRefund(orderOf({ refundAmount: before }));
  state.type(typed);
  expect([state.draft.refundAmount, state.isValid]).toEqual([refundAmount, isValid]);
  state.takeAll();
  expect([state.draft.refundAmount, state.isValid]).toEqual(["20.05", true]);
});

const ORDER = { code: "SUCCESS", outTradeNo: "N1", orderStatus: "SUCCESS" };
const draftOf = (payType: string) => ({
  orderDetail: orderOf({ payType }),
  refundCount: 0,
  refundAmount: "25.0",
  goodsDetail: "",
  orderRemark: "多收",
});

test.each([
  ["CASH", "cashRefund"],
  ["BANK", "posRefund"],
  ["MPAY", "refund"],
])("%s is refunded through %s", async (payType, path) => {
  const backend = fakeBackend({ [path]: { code: "SUCCESS" }, "bill/detail": ORDER });
  await refund(draftOf(payType));
  expect(backend.sent(path)).toMatchObject([{ outTradeNo: "N1", refundAmount: "25", refundReason: "多收" }]);
});

test.each([
  ["is lost", NO_ANSWER],
  ["has no code", {}],
] as const)("a refund whose response %s keeps its number until that number is found", async (_, reply) => {
  let isFound = false;
  const backend = fakeBackend({
    refund: reply,
    "bill/detail": ({ outTradeNo }) =>
      outTradeNo === "N1" ? ORDER : isFound ? { ...ORDER, outTradeNo } : { code: "FAILED", msg: "订单不存在" },
  });
  expect((await refund(draftOf("WXPAY"))).state).toBe("unknown");
  backend.replies.refund = () => {
    isFound = true;
    return NO_ANSWER;
  };
  const outcome = await refund(draftOf("WXPAY"));
  const [first, second] = backend.sent("refund").map((one) => one.refundNo);
  expect([outcome, second]).toEqual([{ state: "done", number: first }, first]);
});

test("the list reaches up to now until an end is chosen; all stores send no code", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ billAll: { code: "SUCCESS" } });
  const state = new OrderPageState(null);
  state.filter.billEndTime = "20200101000000";
  await state.orders.load();
  await state.take(new OrderFilter({ ...state.filter, billEndTime: "20200202000000" }));
  await state.orders.load();
  const [first, ...later] = backend.sent("billAll");
  expect(first).not.toHaveProperty("merchantCode");
  expect(first!.billEndTime).not.toMatch(/^2020/);
  expect(later.map((one) => one.billEndTime)).toEqual(["20200202000000", "20200202000000"]);
});

test("the list is that of the store for which it was opened, until another is chosen", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ billAll: { code: "SUCCESS" } });
  const state = new OrderPageState(CHOSEN_STORE);
  await state.orders.load();
  await state.chooseStore(new MerchantList({ merchantCode: "S3" }));
  expect(backend.sent("billAll").map((one) => one.merchantCode)).toEqual(["S2", "S3"]);
});

test("a day that is no date is shown as it is", () => {
  expect(["20260305", "2026"].map(dayTitle)).toEqual(["2026年03月05日", "2026"]);
});
