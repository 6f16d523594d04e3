// @vitest-environment happy-dom
import { beforeEach, describe, expect, test, vi } from "vitest";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { GoodsPriceModel } from "#/model/dish/price_models";
import { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import { ConfigData } from "#/model/order_meal/store_config_resp";
import { toasts } from "#/overlay/toast";
import * as Application from "#/router/application";
import type { OrderPayParams } from "#/router/routes/order_meal";
import { refreshUnDiscountGoods } from "#/services/goods/dish_manager";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import { askPayState } from "#/services/order_meal/order_meal_presenter";
import { addCoupons, readCoupons } from "#/services/order_meal/redeemed_coupons";
import { findOwnOrder } from "#/services/order_meal/sent_order";
import { printOnDemand } from "#/services/order_meal/statement";
import { markUnsettled } from "#/services/payment/payment_follower";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { type CheckoutState, PAY_METHOD } from "./checkout_state";
import { OrderMealBookPageState } from "./order_meal_book_page_state";
import { OrderMealDetailPageState } from "./order_meal_detail_page_state";
import { OrderMealPayPageState } from "./order_meal_pay_page_state";
import { OrderMealPrePayPageState } from "./order_meal_pre_pay_page_state";

// Every dialog function becomes a bare mock that resolves to nothing. A question without a mocked
// answer therefore counts as declined, which many tests below rely on.
vi.mock("#/common/widgets/comm_dialog");
vi.mock("#/services/order_meal/statement", { spy: true });
// Only the call that opens the scanner is replaced; the rest of the router stays real.
vi.mock(import("#/router/application"), async (original) => ({ ...(await original()), pushForResult: vi.fn() }));
/**
 * Lists the dialogs so far as title and content. Some dialogs are opened without a title, so the
 * tests match parts of the text rather than the whole.
 */
const told = () => vi.mocked(showAgreeDialog).mock.calls.map(([{ title, content }]) => `${title}：${content}`);

const ok = (data: unknown = null) => ({ code: 200, data });
/**
 * An answer that did arrive, but with another code than 200. NO_ANSWER stands for the opposite
 * case, where nobody knows what the backend has done.
 */
const REFUSED = { code: 500, msg: "系统繁忙" };
/**
 * Each dish costs 10, so the cart with dishes 1 and 2 comes to the 20 that `ours` has as its
 * amount.
 */
const dish = (goodsId: number) =>
  new OrderMenuGoods({
    goodsId,
    goodsName: `菜${goodsId}`,
    salePrice: 10,
    goodsPriceModel: new GoodsPriceModel({ goodsPrice: 10 }),
  });
const lines = (...ids: number[]) => ids.map((goods_id) => ({ goods_id, goods_cnt: 1, goods_price: 10 }));
/** The order that the cart of these tests becomes: dishes 1 and 2, by employee 7. */
const ours = (more: object = {}) => ({
  order_no: "N1",
  order_amt: 20,
  order_goods: lines(1, 2),
  order_employee: { order_employee_id: 7 },
  ...more,
});

let cart: OrderMealManager;
// The cart is fetched after signing in, because the singleton goes with the session; an instance
// taken earlier would no longer be the one that the page states use. Resetting the mocks also
// takes back any answer that a previous test gave to a dialog.
beforeEach(() => {
  vi.useFakeTimers();
  vi.resetAllMocks();
  signInAs(HEAD_OFFICE);
  cart = OrderMealManager.instance;
  cart.setOrderMerchant("S1", "一号店");
  cart.setOrderTable(8, "A8", 2, true);
  cart.autoAddGoods(dish(1));
  cart.autoAddGoods(dish(2));
});

type Order = ReturnType<typeof ours>;
/** A backend with one table. Orders get no response; by then the table has the order `after`, whoever placed it. */
function restaurant({ before, after }: { before?: Order; after?: Order }) {
  let order = before;
  cart.orderAtTable = before?.order_no ?? null;
  // Submitting loses the response but still moves the table on to `after`, as when the request
  // reached the backend and only its answer went missing.
  const lose = () => {
    order = after;
    return NO_ANSWER;
  };
  // The two queries are functions, so they read `order` at each request: `before` until something
  // is submitted, `after` from then on.
  return fakeBackend({
    "table/list": () => ok({ list: [{ table_id: 8, order_no: order?.order_no }] }),
    order: () => ok(order),
    "order/pay": lose,
    "order/modify": lose,
  });
}

const place = () => new OrderMealBookPageState().place();
/** Pays in cash, and lets the pauses between the queries pass. */
async function pay<T>(state: CheckoutState & { pay(): Promise<T> }) {
  state.payMethod = PAY_METHOD.cash;
  let isOver = false;
  const payment = state.pay().finally(() => {
    isOver = true;
  });
  // Fake time stands still by itself, so the clock is pushed on by 500 ms at a time until the
  // payment settles. The flag is set in `finally`, so a rejection ends the loop as well and then
  // surfaces through the returned promise.
  while (!isOver) await vi.advanceTimersByTimeAsync(500);
  return payment;
}
/**
 * The holder is either the key of a cart or the number of an order; vouchers count only on the
 * bill of their holder. `hasUnknown` says that the outcome of a redemption is not known.
 */
const redeem = (holder: string, faceAmt: number, hasUnknown = false) =>
  addCoupons(holder, { coupons: [Object.assign(new CouponConsumes({}), { faceAmt })], hasUnknown });
const storeIs = (base: object) => {
  cart.configData = ConfigData.fromJson({ table_config: { base } });
};

// Both flows keep to the same rules: they resolve to the order once it is recognised at the table,
// and to null as long as the outcome is open.
describe.each([
  ["later", place],
  ["first", () => pay(new OrderMealPrePayPageState())],
])("paying %s, after a lost response", (_, send) => {
  const paid = (more?: object) => ours({ pay_status: 1, ...more });

  // In the second row, 26 is the 20 of the dishes plus fees of 4 and 2. The order is recognised
  // only if those fees are left out of the comparison.
  test.each([
    ["what was sent", paid()],
    ["what was sent, with the table's fees", paid({ order_amt: 26, order_table: { table_fee: 4, tableware_amt: 2 } })],
  ])("a new order with %s is ours", async (_, after) => {
    restaurant({ after });
    expect(await send()).not.toBeNull();
    expect(told()).toEqual([]);
  });

  // Each row breaks one condition for taking the order as ours: there is one, the employee is the
  // same, the dishes match, the amount matches, and it was not at the table before. The last row
  // shows that an equal order is no proof if it is an old one.
  test.each([
    ["no order", {}],
    ["a colleague's", { after: paid({ order_employee: { order_employee_id: 8 } }) }],
    ["one with other dishes", { after: paid({ order_goods: lines(1, 3) }) }],
    ["one with another amount", { after: paid({ order_amt: 32.8 }) }],
    ["an equal one that was there before", { before: paid(), after: paid() }],
  ])("%s at the table leaves the outcome unknown", async (_, orders) => {
    const backend = restaurant(orders);
    expect(await send()).toBeNull();
    expect(told()).toEqual([expect.stringContaining("结果未知")]);
    expect(await send()).toBeNull(); // the user does not agree to send it again
    expect([backend.sent("order/pay").length, vi.mocked(confirm).mock.calls.length]).toEqual([1, 1]);
  });

  test("the waiter is told of dishes that were taken out of the cart since", async () => {
    const backend = restaurant({ after: paid() });
    const { order } = backend.replies;
    // The order cannot be read at first, so the outcome stays open although the order exists. Once
    // it can be read, the next attempt compares it with the cart as it was sent, not as it is now;
    // dish 2 is missing from the cart and is therefore named.
    backend.replies.order = REFUSED;
    expect(await send()).toBeNull();
    backend.replies.order = order!;
    cart.autoDelGoods(dish(2));
    expect(await send()).not.toBeNull();
    expect(told()).toEqual([expect.stringContaining("结果未知"), expect.stringContaining("菜2×1仍在订单中")]);
    expect(backend.sent("order/pay")).toHaveLength(1);
  });

  // The data looks like a paid order, yet the code decides. A refusal is a known outcome, so there
  // is no dialog about an unknown one.
  test.each([1000, "SUCCESS"])("code %s is a refusal", async (code) => {
    restaurant({}).replies["order/pay"] = { code, msg: "库存不足", data: { order_no: "N1", payStatus: 1 } };
    expect(await send()).toBeNull();
    expect(told()).toEqual([]);
  });
});

test("an order that arrived without a response is not sent again, only what was added since", async () => {
  const backend = restaurant({ after: ours() });
  // With the table's order unreadable, the second attempt stops before it would even ask whether
  // to send again, hence no call of `confirm`.
  backend.replies.order = NO_ANSWER;
  expect([await place(), await place()]).toEqual([null, null]);
  expect(confirm).not.toHaveBeenCalled();

  // The order can be read again and holds dishes 1 and 2. The cart then gets one more of dish 1
  // and one of dish 3, and just these two go out as a change to N1. The single entry for
  // "order/pay" shows that the first order was not repeated.
  Object.assign(backend.replies, { order: ok(ours()), "order/modify": ok() });
  expect(await findOwnOrder(cart)).toBe("N1");
  cart.autoAddGoods(dish(1));
  cart.autoAddGoods(dish(3));
  expect(await place()).toMatchObject({ orderNo: "N1" });
  expect(backend.sent("order/pay")).toMatchObject([{ device: { device_ver: "" } }]);
  const added = [3, 1].map((goods_id) => ({ goods_id, goods_cnt: 1 }));
  expect(backend.sent("order/modify")).toMatchObject([{ order_no: "N1", add_goods: added }]);
  expect(new Set(backend.requests.map(({ params }) => params.merchant_code))).toEqual(new Set(["S1"]));
});

test("without proof, an order goes out again once the waiter agrees", async () => {
  // No order ever appears at the table, so nothing can prove that the first attempt arrived. Only
  // the waiter's consent lets a second request go out.
  const backend = restaurant({});
  await place();
  vi.mocked(confirm).mockResolvedValue(true);
  backend.replies["order/pay"] = ok({ order_no: "N2" });
  expect(await place()).toMatchObject({ orderNo: "N2" });
});

// Both orders have grown from 20 to 40 and from two dishes to four. Amount and count cannot tell
// them apart, so the dishes themselves must: the cart added 1 and 2, not 3 and 4.
test.each([
  ["ours", lines(1, 2, 1, 2), "N1"],
  ["a colleague's, as many and as dear", lines(1, 2, 3, 4), undefined],
])("added dishes whose response is lost: the order has grown by %s", async (_, order_goods, orderNo) => {
  restaurant({ before: ours(), after: ours({ order_amt: 40, order_goods }) });
  const detail = new OrderMealDetailPageState({ merchantCode: "S1", orderNo: "N1", enableShare: false });
  await detail.load();
  detail.addDishes();
  expect((await place())?.orderNo).toBe(orderNo);
});

test.each([
  [0, 1],
  [2, 0],
  [3, 1],
  [null, 1],
])("a lost payment whose order has pay_status %s is not paid", async (pay_status, questions) => {
  // Null from the bill has two causes below. With status 2 the payment is known to have failed, so
  // no question is asked and this refusal ends the attempt; with the other statuses it is the
  // unanswered question that ends it.
  restaurant({ after: ours({ pay_status }) }).replies["order/pay/no"] = REFUSED;
  expect(await pay(new OrderMealPrePayPageState())).toMatchObject({ isPaid: false, order: { orderNo: "N1" } });
  // Its own bill asks before it takes the money again, unless the payment is known to have failed.
  expect(await pay(await bill())).toBeNull();
  expect(confirm).toHaveBeenCalledTimes(questions);
});

test.each([true, false])(
  "the order of a lost payment is found late: its bill asks again unless the cashier agreed (%s)",
  async (agrees) => {
    const backend = restaurant({ after: ours() });
    const { order } = backend.replies;
    backend.replies.order = NO_ANSWER;
    const state = new OrderMealPrePayPageState();
    expect(await pay(state)).toBeNull();
    Object.assign(backend.replies, { order, "order/pay/no": ok({ payStatus: 1 }) });
    vi.mocked(confirm).mockResolvedValue(agrees);
    expect(await pay(state)).toMatchObject({ isPaid: false });
    await pay(await bill());
    // If the cashier agreed at the cart's bill, that answer covers the order too: one question,
    // and its bill charges once. If not, the open payment moves along to the order, whose bill
    // asks a second time and sends nothing.
    expect([vi.mocked(confirm).mock.calls.length, backend.sent("order/pay/no").length]).toEqual(
      agrees ? [1, 1] : [2, 0],
    );
  },
);

// Status 2 proves that this payment failed only if it cannot stem from an earlier one. It does so
// after a status of 0, or when 3 was seen in between. If the order already had 2, or an earlier
// payment was still open, the same reading leaves the outcome unknown.
test.each([
  ["was unpaid", 0, false, [2], "支付失败"],
  ["had failed before", 2, false, [2], "结果未知"],
  ["had failed before, and its payer was seen deciding", 2, false, [2, 3, 2], "支付失败"],
  ["still waited for an earlier payment", 0, true, [3, 2], "结果未知"],
  ["still waited for another till's payment", 3, false, [3, 2], "结果未知"],
])("a payment is followed and finds pay_status 2, where the order %s", async (_, pay_status, isOpen, later, word) => {
  const { replies } = fakeBackend({
    order: ok(ours({ pay_status })),
    "order/pay/no": () => {
      // Each request works on its own copy of the statuses, and the last one repeats: [2, 3, 2] is
      // read as 2, 3, 2, 2 and so on, however often the order is queried.
      const unread = [...later];
      replies.order = () => ok(ours({ pay_status: unread.length > 1 ? unread.shift() : unread[0] }));
      return ok({ payStatus: 3 });
    },
  });
  if (isOpen) await markUnsettled("N1");
  vi.mocked(confirm).mockResolvedValue(true);
  await pay(await bill());
  // The outcome may be told in a dialog or in a toast, so the first dialog is taken if there is
  // one.
  expect(told()[0] ?? toasts.current?.text).toContain(word);
});

test("the app is closed while an order is being paid: the next payment asks first, though an earlier one has failed", async () => {
  const backend = fakeBackend({ order: ok(ours({ pay_status: 2 })), "order/pay/no": () => new Promise(() => {}) });
  const closed = Object.assign(await bill(), { payMethod: PAY_METHOD.cash });
  // This payment never gets an answer, so it is started without being awaited. The test goes on as
  // soon as the request is out, which is the moment at which the app is closed.
  void closed.pay();
  await vi.waitFor(() => expect(backend.sent("order/pay/no")).toHaveLength(1));
  signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
  backend.replies["order/pay/no"] = ok({ payStatus: 1 });
  expect(await pay(await bill())).toBeNull();
  // The only charge is the one from before the restart. The order's status 2 belongs to a failure
  // before that charge, so it must not pass for its outcome.
  expect([vi.mocked(confirm).mock.calls.length, backend.sent("order/pay/no").length]).toEqual([1, 1]);
});

test.each([
  ["as its order's own bill asks about it", 2, async () => markUnsettled("N1")],
  [
    "after the cashier agreed at the cart's bill to charge again",
    0,
    async (replies: Record<string, unknown>) => {
      // The first press loses its answer. The second finds the order, and the cashier agrees to
      // charge again, so the order's own bill will not ask about the first payment although that
      // one may still fail.
      const state = new OrderMealPrePayPageState();
      for (const order of [NO_ANSWER, ok(ours({ pay_status: 0 }))]) {
        replies.order = order;
        await pay(state);
      }
    },
  ],
])("an earlier payment that fails %s is not told as the failure of the next", async (_, pay_status, begin) => {
  const { replies } = restaurant({ after: ours() });
  vi.mocked(confirm).mockResolvedValue(true);
  await begin(replies);
  replies.order = ok(ours({ pay_status: 0 }));
  const state = await bill();
  // The bill has loaded by now, so these are the readings during the payment: 0 first, then
  // `pay_status`. In the first row, the earlier payment thus fails between two queries, just
  // before the new one is sent.
  const unread = [0, pay_status];
  replies.order = () => ok(ours({ pay_status: unread.shift() ?? 0 }));
  replies["order/pay/no"] = () => {
    replies.order = ok(ours({ pay_status: 2 }));
    return ok({ payStatus: 3 });
  };
  // The preparation of the second row has already told of an unknown outcome; only what this
  // payment tells is counted.
  vi.mocked(showAgreeDialog).mockClear();
  await pay(state);
  expect(told()).toEqual([expect.stringContaining("结果未知")]);
});

// Either change leaves 10 that can be discounted: without dish 2 the cart is worth 10, and with
// dish 2 excluded only half of its 20 counts. The voucher of 15 fitted before and exceeds that
// now.
test.each([
  ["is taken out", () => cart.autoDelGoods(dish(2))],
  ["takes no discount", () => refreshUnDiscountGoods("S1")],
])("vouchers are checked again at the payment, when a dish %s; a relief can stand for them", async (_, change) => {
  const list = [{ goods_list: [{ goods_id: 2, goods_limit: { goods_discount_type: 1 } }] }];
  const paid = ok({ order_no: "N1", payStatus: 1 });
  const backend = fakeBackend({ "goods/list": ok({ list }), "table/list": ok(), "order/pay": paid });
  await redeem(cart.key, 15);
  await change();
  const state = new OrderMealPrePayPageState();
  expect([await pay(state), toasts.current?.text]).toEqual([null, "代金券累计金额不得大于商品可优惠金额"]);
  expect([state.whyNoGrant, state.whyNoPayment]).toEqual([null, toasts.current?.text]);
  // The proposed relief takes the place of the vouchers and is capped at the 10 that can be
  // discounted. The first attempt sent nothing, so one request appears in all.
  state.grant(state.proposal);
  await pay(state);
  expect(backend.sent("order/pay").map(({ discount }) => discount.reduction_amt)).toEqual([10]);
});

test("dishes are added at the prices of the order's member, also when the member cannot be looked up", async () => {
  // The member query fails on purpose. Both the id and the level must come from the order itself,
  // or the added dishes would lose their member prices.
  fakeBackend({ order: ok(ours({ order_member: { member_id: 57, member_level_id: 2 } })), member: REFUSED });
  const state = new OrderMealDetailPageState({ merchantCode: "S1", orderNo: "N1", enableShare: false });
  await state.load();
  state.addDishes();
  expect([cart.cateringMember?.memberId, cart.memberLevelId]).toEqual([57, 2]);
});

/**
 * Opens the bill of order N1 with its order loaded, since the amount due rests on it. Each call
 * creates a new state, so whatever a later bill knows of an earlier payment has come through the
 * services and not through the page.
 */
async function bill(more: Partial<OrderPayParams> = {}) {
  const state = new OrderMealPayPageState({ merchantCode: "S1", orderNo: "N1", ...more });
  await state.loaded.load();
  return state;
}

test.each([
  ["were not charged", 176, 74.8, 140.8],
  ["were charged", 149.6, 74.8, 119.68],
  ["were charged, with the table's fees", 179.6, 74.8, 149.68],
  ["of 0 stand for none", 176, 0, 140.8],
])("a discount is taken off what the dishes were charged at: member prices %s", async (_, order_amt, price, due) => {
  const order_goods = [{ goods_cnt: 2, goods_price: 88, goods_member_price: price }];
  const order_table = { tableware_amt: order_amt === 179.6 ? 30 : 0 };
  fakeBackend({ order: ok({ order_amt, order_goods, order_table, order_member: { member_level_id: 5 } }) });
  expect((await bill({ granted: { kind: "rate", rate: 8 } })).due).toBe(due);
});

describe("the bill after a failed pay-first payment", () => {
  // What the cart's bill hands over: the relief that was granted, and the 5 that it had sent off
  // with the order.
  const RELIEF = { granted: { kind: "relief", relief: 5 }, sentOff: 5, businessType: 1 } as const;

  // The order amounts to 20. A discount of 5 on it counts as the relief, so 15 is due and none is
  // sent again; 4.99 still counts, and 15.01 is due. With 0 or 2 the whole relief of 5 is sent,
  // not the difference of 3.
  test.each([
    ["keeps the relief", 5, RELIEF, 15, undefined],
    ["keeps it, and is opened from the table board", 5, {}, 15, undefined],
    ["keeps it less one cent", 4.99, RELIEF, 15.01, undefined],
    ["has not kept it", 0, RELIEF, 15, 5],
    ["has only a smaller discount", 2, RELIEF, 15, 5],
  ])("the order %s", async (_, discount_amt, params, due, sent) => {
    storeIs({ table_business_type: 1 });
    const order = ok(ours({ order_discount: { discount_amt } }));
    const backend = fakeBackend({ order, "order/pay/no": ok({ payStatus: 1 }) });
    const state = await bill(params);
    // `sent` also serves as a flag here. An order that has kept its discount takes neither a grant
    // nor vouchers; one that has not takes both.
    expect([state.due, state.whyNoGrant === null, await state.takesCoupons()]).toEqual([due, !!sent, !!sent]);
    await pay(state);
    expect(backend.sent("order/pay/no").map(({ discount }) => discount?.discount_amt)).toEqual([sent]);
    expect(backend.sent("order/pay/no")).toMatchObject([{ merchant_code: "S1" }]);
  });

  test("a relief that stood for vouchers is not taken off again when the bill is opened from the table board", async () => {
    storeIs({ table_business_type: 1 });
    // The discount of 20 on the order already stands for the voucher of 25 that N1 still holds. So
    // 50 - 20 = 30 is due, and taking the voucher off as well would leave only 5.
    const order = ok(ours({ order_amt: 50, order_discount: { discount_amt: 20 } }));
    const backend = fakeBackend({ order, "order/pay/no": ok({ payStatus: 1 }) });
    await redeem("N1", 25);
    const state = await bill();
    await pay(state);
    expect([state.due, backend.sent("order/pay/no").map(({ discount }) => discount)]).toEqual([30, [undefined]]);
  });

  // The dishes are 20 and the add-on is 6.6. Type 0 discounts the dishes alone, 16 + 6.6 = 22.6;
  // type 1 discounts both, 26.6 × 0.8 = 21.28. The type has to be handed on, or the two bills
  // would differ.
  test("owes what the cart's bill said, where add-ons are discounted too", async () => {
    const order_goods = [{ goods_cnt: 2, goods_price: 10, goods_plus: [{ plus_amt: 6.6 }] }];
    fakeBackend({ order: ok({ order_amt: 26.6, order_goods }) });
    const due = async (businessType: 0 | 1) => (await bill({ granted: { kind: "rate", rate: 8 }, businessType })).due;
    expect([await due(0), await due(1)]).toEqual([22.6, 21.28]);
  });

  test("at a pickup store, leaving it would lose the vouchers", async () => {
    storeIs({ table_business_type: 1, table_mode: 0 });
    // The payment fails but the order exists, so the voucher of 10 moves from the cart to N1 and
    // its bill says 20 - 10.
    fakeBackend({ "table/list": ok(), "order/pay": ok({ order_no: "N1", payStatus: 2 }), order: ok(ours()) });
    await redeem(cart.key, 10);
    await pay(new OrderMealPrePayPageState());
    expect(await bill()).toMatchObject({ due: 10, losesCoupons: true });
  });
});

test("nothing is collected that the screen did not say, and no voucher is spent on an order that another till has paid", async () => {
  const { replies } = fakeBackend({ order: ok(ours()) });
  const state = await bill();
  // The bill was loaded at 20. The payment queries the order again, finds 38, and stops after
  // showing the new amount instead of charging it.
  replies.order = ok(ours({ order_amt: 38 }));
  expect([await pay(state), state.due, await state.takesCoupons()]).toEqual([null, 38, true]);
  replies.order = ok(ours({ order_amt: 38, pay_status: 1 }));
  expect([await state.takesCoupons(), toasts.current?.text]).toEqual([false, "该订单已支付"]);
});

test("the guest gets the bill of what is due now, and none of what another till has taken", async () => {
  const { replies } = fakeBackend({ order: ok(ours()) });
  const state = await bill();
  replies.order = ok(ours({ order_amt: 38 }));
  await state.printPreStatement();
  replies.order = ok(ours({ order_amt: 38, pay_status: 1 }));
  await state.printPreStatement();
  // The array has one entry, so the second call, made after the order was paid elsewhere, printed
  // nothing.
  expect(vi.mocked(printOnDemand).mock.calls).toMatchObject([[{ allPrice: "38.00" }]]);
});

// A rate of 8 takes 4 off 20. If the paid order has no discount, the grant was never used: 20 and
// a discount number of 0. If it has 4 off, the grant is taken as applied: 16 and 8.
test.each([
  ["in full by another till", 0, 20, 0],
  ["with our discount", 4, 16, 8],
])("bill and receipt of an order that turns out paid %s", async (_, discount_amt, due, discountNum) => {
  const { replies } = fakeBackend({ order: ok(ours()) });
  const state = await bill();
  state.grant({ kind: "rate", rate: 8 });
  replies.order = ok(ours({ pay_status: 1, order_discount: { discount_amt } }));
  // The first press only brings the bill up to date, because the cashier has not yet seen that the
  // order is paid. The second resolves to the facts for the receipt.
  expect([await pay(state), state.due]).toEqual([null, due]);
  expect(await state.pay()).toMatchObject({ discountNum });
});

test.each<[string, (state: OrderMealPayPageState) => unknown]>([
  ["收款", pay],
  ["核券", (state) => state.takesCoupons()],
  ["打印预结单", (state) => state.printPreStatement()],
  [
    "the order, after a restart",
    async () => {
      // After the restart the vouchers have to be read back from what was stored, otherwise the
      // loaded order would have nothing to be compared with.
      signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
      await readCoupons();
      await new OrderMealDetailPageState({ merchantCode: "S1", orderNo: "N1", enableShare: false }).load();
    },
  ],
])("at %s the vouchers are named, once, that another till's payment has left out", async (_, act) => {
  const { replies } = fakeBackend({ order: ok(ours()) });
  await redeem("N1", 6);
  const state = await bill();
  replies.order = ok(ours({ pay_status: 1, order_discount: { discount_amt: 0 } }));
  vi.mocked(showAgreeDialog).mockResolvedValue(true);
  // The second round must stay silent: once the dialog has been answered, the same vouchers are
  // not named again.
  for (let times = 0; times < 2; times++) await act(state);
  expect(told()).toEqual([expect.stringContaining("￥6.00优惠券")]);
});

// A voucher counts as left out only if the amounts show it. Receiving 20 of 20 does. Receiving 14
// does not, as the 6 are missing there even though the discount says 0. Without amounts nothing is
// claimed, and a discount of 5 on an order of 5 could not have been larger.
test.each([
  ["received the whole amount", { order_merchant: { receipt_amt: 20 } }, 1],
  ["received as much less", { order_discount: { discount_amt: 0 }, order_merchant: { receipt_amt: 14 } }, 0],
  ["says nothing of amounts", {}, 0],
  ["took off all that there was", { order_amt: 5, order_discount: { discount_amt: 5 } }, 0],
])("of a payment that %s, as to a voucher of ￥6", async (_, paid, dialogs) => {
  fakeBackend({ order: ok(ours({ pay_status: 1, order_goods: lines(1), ...paid })) });
  await redeem("N1", 6);
  await new OrderMealDetailPageState({ merchantCode: "S1", orderNo: "N1", enableShare: false }).load();
  expect(told()).toHaveLength(dialogs);
});

test("a dish that is added while the scanner is open is not charged unseen", async () => {
  const { replies, sent } = fakeBackend({ order: ok(ours()), "order/pay/no": ok({ payStatus: 1 }) });
  const state = await bill();
  // The order grows while the cashier scans, so the amount has to be compared after the scanner
  // closes too. The second press finds the same 38 that the screen shows by then, and charges it.
  vi.mocked(Application.pushForResult).mockImplementation(async () => {
    replies.order = ok(ours({ order_amt: 38 }));
    return "130000000000000001";
  });
  expect([await state.pay(), toasts.current?.text]).toEqual([null, "应收金额有变化，请核对后再收款"]);
  expect([sent("order/pay/no").length, state.due]).toEqual([0, 38]);
  expect(await state.pay()).not.toBeNull();
  expect(sent("order/pay/no")).toHaveLength(1);
});

test("a method without a guest's code is charged once, by its own pay_type", async () => {
  const { sent } = fakeBackend({ order: ok(ours()), "order/pay/no": ok({ payStatus: 1 }) });
  await Object.assign(await bill(), { payMethod: 3 }).pay();
  // The expected array has a single element, so a repeated charge would fail the test as well.
  expect(sent("order/pay/no")).toMatchObject([{ order_pay: { pay_type: 3, auth_code: null } }]);
});

test.each([
  ["收款", () => pay(new OrderMealPrePayPageState())],
  ["下单", place],
])("at a table that another till has taken, there is no %s until the waiter knows of it", async (what, send) => {
  const backend = restaurant({ before: ours({ order_no: "N9" }), after: ours({ pay_status: 1 }) });
  // The cart believes that the table is free while N9 is there. The first attempt sends nothing
  // and reports the change; the second goes ahead because the waiter has been told. Its response
  // is lost too, and N1 is then recognised as the cart's order.
  cart.orderAtTable = null; // the table was free on the board
  expect(await send()).toBeNull();
  expect([backend.sent("order/pay"), told()]).toEqual([[], [expect.stringMatching(`^桌台有变化：.*没有${what}`)]]);
  // N9 must not pass for the cart's own order merely because it is at the same table.
  expect(await findOwnOrder(cart)).toBeNull(); // 换桌 and 清台 leave that table's guests alone
  expect(await send()).toMatchObject(what === "收款" ? { isPaid: true } : { orderNo: "N1" });
});

test("vouchers stay with their guests when others share the table", async () => {
  const due = async (tableId: number) => {
    cart.clear();
    cart.setOrderTable(tableId, "", 2, false);
    cart.autoAddGoods(dish(1));
    const state = new OrderMealPrePayPageState();
    await state.open();
    return state.due;
  };
  // Every offer is accepted, so a voucher offered at the wrong table would show up as a lower
  // amount. Table 9 owes the full 10 for its dish, while table 8 gets its 4 back and owes 6.
  vi.mocked(showAgreeDialog).mockResolvedValue(true);
  await redeem(cart.key, 4);
  cart.tableShared(new DeskInfoDetails({ tableId: 9 }));
  expect(await due(9)).toBe(10);
  cart.clearAll();
  expect(await due(8)).toBe(6);
});

// The voucher of 6 and the lost payment both stay with table 8. The cashier can turn the voucher
// down, which leaves 20 due, but is still asked about the payment. At table 9 neither question
// comes up.
test.each([
  ["the same table", 8, true, [1, 1], 14],
  ["the same table, with other guests", 8, false, [1, 1], 20],
  ["another table", 9, true, [0, 0], 20],
])(
  "the app is closed while a cart is being paid; the next one is for %s",
  async (_, tableId, isTheirs, questions, due) => {
    fakeBackend({ "table/list": ok(), "order/pay": NO_ANSWER });
    const closed = new OrderMealPrePayPageState();
    await closed.open();
    await redeem(cart.key, 6);
    await pay(closed);
    signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
    cart = OrderMealManager.instance;
    cart.setOrderTable(tableId, "", 2, false);
    for (const id of [1, 2]) cart.autoAddGoods(dish(id));

    vi.mocked(showAgreeDialog).mockClear().mockResolvedValue(isTheirs);
    const state = new OrderMealPrePayPageState();
    await state.open();
    // Counted before the payment, which uses the same dialog to tell of an unknown outcome and
    // would raise the number.
    const offered = vi.mocked(showAgreeDialog).mock.calls.length;
    expect(state.due).toBe(due);
    await pay(state);
    expect([offered, vi.mocked(confirm).mock.calls.length]).toEqual(questions);
  },
);

test("the app is closed while a cart is being paid: the bill of the order at its table asks first", async () => {
  // The cart's payment never learned an order number. What it shares with the order is table 8, so
  // the order has to name that table for its bill to know of the payment.
  const atTable = ours({ order_table: { table: { table_id: 8 } } });
  const backend = fakeBackend({ "table/list": ok(), "order/pay": () => new Promise(() => {}), order: ok(atTable) });
  const closed = new OrderMealPrePayPageState();
  await closed.open();
  void pay(closed);
  await vi.waitFor(() => expect(backend.sent("order/pay")).toHaveLength(1));
  signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
  backend.replies["order/pay/no"] = ok({ payStatus: 1 });
  expect(await pay(await bill())).toBeNull();
  vi.mocked(confirm).mockResolvedValue(true);
  expect(await pay(await bill())).not.toBeNull();
  expect([vi.mocked(confirm).mock.calls.length, backend.sent("order/pay/no").length]).toEqual([2, 1]);
});

describe("a meal that is collected", () => {
  let store: string;
  beforeEach(() => {
    store = "S1";
  });
  // Rings up a meal without a table. Without ids it goes on with the dishes already in the cart,
  // which at first are 1 and 2 from the common setup. The cart and its store are set again each
  // time, because a restart replaces the instance.
  const ring = async (...ids: number[]) => {
    cart = OrderMealManager.instance;
    cart.setOrderMerchant(store, "");
    storeIs({ table_business_type: 1, table_mode: 0 });
    cart.setOrderTable(null, null, null, false);
    for (const id of ids) cart.autoAddGoods(dish(id));
    const state = new OrderMealPrePayPageState();
    await state.open();
    return state;
  };
  const leave = () => cart.clearAll();
  const empty = () => cart.clear();
  const restart = () => signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
  const toOtherStore = () => {
    leave();
    store = "S2";
  };

  // Without a table, a meal is known by its store and dishes. Their order does not matter, so [2,
  // 1] equals [1, 2]; a different dish or store makes it another meal. A cart that was never
  // emptied stays the same one even with a dish more.
  test.each([
    ["the same meal", leave, [2, 1], 1],
    ["the same meal", empty, [1, 2], 1],
    ["the same meal", restart, [1, 2], 1],
    ["another meal", leave, [1, 3], 0],
    ["another meal", empty, [1, 3], 0],
    ["another meal", restart, [1, 3], 0],
    ["the same meal in another store", toOtherStore, [1, 2], 0],
    ["one more dish in the same cart", () => {}, [3], 1],
  ])("its payment has no answer, and %s is paid (%#)", async (_, change, dishes, questions) => {
    const backend = fakeBackend({ "order/pay": NO_ANSWER });
    await pay(await ring());
    change();
    backend.replies["order/pay"] = ok({ order_no: "N2", payStatus: 1 });
    vi.mocked(confirm).mockResolvedValue(true);
    expect(await pay(await ring(...dishes))).toMatchObject({ isPaid: true });
    expect(confirm).toHaveBeenCalledTimes(questions);
    leave();
    await pay(await ring(...dishes)); // the cashier has answered for the first payment
    expect(confirm).toHaveBeenCalledTimes(questions);
  });

  // Here the first payment has an order number, so its state can be queried instead of asking the
  // cashier. A question remains only where the answer is still 3 or does not come. Paid and failed
  // both settle the matter, whichever way the next cart came about.
  test.each([
    ["has been paid since", ok(ours({ pay_status: 1 })), restart, [1, 2], 0],
    ["has been paid since", ok(ours({ pay_status: 1 })), () => {}, [3], 0], // one more dish in the same cart
    ["has failed since", ok(ours({ pay_status: 2 })), restart, [1, 2], 0],
    ["is still being paid", ok(ours({ pay_status: 3 })), restart, [1, 2], 1],
    ["cannot be looked up", NO_ANSWER, restart, [1, 2], 1],
  ])("its order %s: the next guest pays for the same meal under a number of his own (%#)", async (...row) => {
    const [, order, change, dishes, questions] = row;
    const backend = fakeBackend({ "order/pay": ok({ order_no: "N1", payStatus: 3 }), order: ok(ours()) });
    await pay(await ring());
    leave();
    // Whatever becomes of this attempt, the first payment stays known by its order.
    expect(await pay(await ring(1, 2))).toBeNull();
    // The cashier did not agree, so the second attempt sent nothing and the one request is still
    // the first guest's.
    expect([vi.mocked(confirm).mock.calls.length, backend.sent("order/pay").length]).toEqual([1, 1]);
    change();

    vi.mocked(confirm).mockClear().mockResolvedValue(true);
    Object.assign(backend.replies, { order, "order/pay": ok({ order_no: "N2", payStatus: 1 }) });
    expect(await pay(await ring(...dishes))).toMatchObject({ isPaid: true, order: { orderNo: "N2" } });
    expect([vi.mocked(confirm).mock.calls.length, backend.sent("order/pay").length]).toEqual([questions, 2]);
    // N2 is paid at once and needs no query; each lookup concerned the first guest's order.
    expect(new Set(backend.sent("order").map(({ order_no }) => order_no))).toEqual(new Set(["N1"]));
  });

  test("the next guest's cart knows of its payment, and so does its own bill, which another window still shows", async () => {
    const backend = fakeBackend({ "order/pay": ok({ order_no: "N1", payStatus: 3 }), order: ok(ours()) });
    await pay(await ring());
    leave();
    for (const state of [await ring(1, 2), await bill()]) expect(await pay<unknown>(state)).toBeNull();
    // One question came from the cart and one from the bill of N1. Both were declined, so the last
    // request is a query and not a charge.
    expect([vi.mocked(confirm).mock.calls.length, backend.requests.at(-1)?.path]).toEqual([2, "order"]);

    // That the next guest pays does not answer for the first one's bill.
    vi.mocked(confirm).mockResolvedValueOnce(true);
    backend.replies["order/pay"] = ok({ order_no: "N2", payStatus: 1 });
    expect(await pay(await ring())).toMatchObject({ isPaid: true });
    expect(await pay(await bill())).toBeNull();
    // Two more questions have followed: the next guest's, which was agreed to, and again that of
    // the bill of N1. The consent covered the new cart only, so N1 has still not been charged a
    // second time.
    expect([vi.mocked(confirm).mock.calls.length, backend.sent("order/pay/no").length]).toEqual([4, 0]);
  });

  test("the next guest's failed payments are known as failed, although the first one's is still open", async () => {
    const backend = fakeBackend({ "order/pay": ok({ order_no: "N1", payStatus: 3 }), order: ok(ours()) });
    await pay(await ring());
    leave();
    vi.mocked(confirm).mockResolvedValue(true);
    backend.replies["order/pay"] = ok({ order_no: "N2", payStatus: 2 });
    expect(await pay(await ring(1, 2))).toMatchObject({ isPaid: false });
    // The open payment belongs to N1. N2 has a number of its own, so its status 2 can only be
    // about the payment that was sent with it and needs no doubt.
    backend.replies.order = ok(ours({ order_no: "N2", pay_status: 2 }));
    expect(await askPayState("S1", "N2")).toBe("failed");
  });

  test("the app is closed at its unpaid bill: the next bill in that store asks about its vouchers and payment", async () => {
    const failed = { order_no: "N1", payStatus: 2 };
    fakeBackend({ "order/pay": ok(failed), order: ok(ours()), "order/pay/no": NO_ANSWER });
    vi.mocked(showAgreeDialog).mockResolvedValue(true);
    const closed = await ring();
    await redeem(cart.key, 6);
    const placed = await pay(closed);
    expect(placed).toMatchObject({ isPaid: false });
    leave();
    // The bill gets the meal along with the order number. That ties its unanswered payment to the
    // meal, so that the next cart in the store can ask about it after the restart.
    await pay(await bill({ meal: placed?.meal }));
    restart();

    vi.mocked(showAgreeDialog).mockClear();
    // A cart in another store must not be offered what was left in S1. Back there, the accepted
    // voucher makes it 20 - 6 = 14, and the payment asks its one question.
    store = "S2";
    await ring(1, 2);
    expect(showAgreeDialog).not.toHaveBeenCalled();
    leave();
    store = "S1";
    const next = await ring(1, 2);
    expect(next.due).toBe(14);
    await pay(next);
    expect(confirm).toHaveBeenCalledOnce();
  });
});

// The vouchers of 4 and 1 leave 15 of 20. A rate does not replace them, nor does a relief of 4.99,
// which is less than their 5. A relief of 12 does, and 8 is due: it stands in their place and is
// not added to them, which would leave 3.
test("only a voucher whose outcome is unknown lets a relief stand for the vouchers, and never a smaller one", async () => {
  const state = new OrderMealPrePayPageState();
  await redeem(cart.key, 4);
  expect(state.whyNoGrant).not.toBeNull();
  await redeem(cart.key, 1, true);
  expect(state.whyNoGrant).toBeNull();
  const dueAfter = (granted: Parameters<typeof state.grant>[0]) => {
    state.grant(granted);
    return state.due;
  };
  expect(dueAfter({ kind: "rate", rate: 5 })).toBe(15);
  expect(dueAfter({ kind: "relief", relief: 4.99 })).toBe(15);
  expect(dueAfter({ kind: "relief", relief: 12 })).toBe(8);
});
