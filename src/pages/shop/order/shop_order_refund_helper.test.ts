// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { orderButtons } from "./shop_order_actions";
import { ShopOrderRefundHelper } from "./shop_order_refund_helper";

// Each dialog function answers at once, so a pressed button runs through without a user. Vitest
// hoists this call above the imports, and the factory replaces the whole module: a dialog function
// that the tested code starts to use must be added here too.
vi.mock("#/common/widgets/comm_dialog", () => ({
  confirm: async () => true,
  showAgreeDialog: async () => true,
  askText: async () => "1007",
  showBottomDialog: async () => 0,
}));
beforeEach(() => signInAs());

/** Two sold for 40 instead of 60. */
const CRAB = {
  goodsId: 1,
  goodsOrderId: 11,
  skuId: 5,
  goodsQuantity: 2,
  surplusQuantity: 2,
  goodsSellPrice: 30,
  receiptAmount: 40,
};
/**
 * Sold without a discount: 3 × 9.9 = 29.7, so a piece is worth 9.9 both by its selling price and
 * by its share of the receipt.
 */
const TEA = {
  goodsId: 2,
  goodsOrderId: 12,
  skuId: 6,
  goodsQuantity: 3,
  surplusQuantity: 3,
  goodsSellPrice: 9.9,
  receiptAmount: 29.7,
};
/**
 * The sums fit together: 40 + 29.7 for the goods and 2 + 5 for the fees make 76.7. A case that
 * changes one of them shifts the expected amounts.
 */
const ORDER = {
  orderNo: "A1",
  receiptAmount: 76.7,
  refundAmount: 0,
  packageFee: 2,
  deliveryFeeAmount: 5,
  orderMallGoodsList: [CRAB, TEA],
};
/**
 * The application's line asks for one crab but still carries the receipt of 40 for both. The price
 * per piece therefore has to come from the order's own line with the same `goodsOrderId`: 40 / 2 =
 * 20. Dividing by the requested count would give 30, the selling price.
 */
const APPLIED = {
  refundStatus: 4,
  refundApprovalOrderMallGoodsList: [{ ...CRAB, goodsQuantity: 1, surplusQuantity: 1 }],
};
const ONE_CRAB_GONE = { orderMallGoodsList: [{ ...CRAB, surplusQuantity: 1 }, TEA] };

const details = (changes = {}) => ({ code: "SUCCESS", result: { ...ORDER, ...changes } });
const ACCEPTS = { "api/order/refund": { code: "SUCCESS" }, "api/order/details": details() };

/**
 * Counts go by the index of the line. A 0 still calls `setCount` and so marks the helper as
 * touched, while an empty list leaves it as the constructor made it. Counts that match every
 * surplus turn into the whole order.
 */
function choose(order: object, counts: number[] = []) {
  const helper = new ShopOrderRefundHelper(ShopOrderTakeout.fromJson({ ...ORDER, ...order }));
  for (const [i, count] of counts.entries()) helper.setCount(i, count);
  return helper;
}

// Worked through for some rows: `[0, 2]` is 2 × 9.9 = 19.8. One crab is the smaller of 30 and 40 /
// 2. By its share, a crab line gets 47 - 2 - 5 = 40 for its two pieces. With one crab gone and no
// refund total, 20 is reckoned as refunded, which leaves 56.7. The unreadable discount gives 0
// because the line counts as splittable and nothing has been chosen.
test.each<[string, object, number[], number]>([
  ["pieces at their selling price", {}, [0, 2], 19.8],
  ["no more than was paid for a piece", {}, [1], 20],
  ["no more than the selling price", { orderMallGoodsList: [{ ...CRAB, receiptAmount: 70 }, TEA] }, [1], 30],
  [
    "a line without a receipt, by its share",
    { receiptAmount: 47, orderMallGoodsList: [{ ...CRAB, receiptAmount: null }] },
    [1],
    20,
  ],
  [
    "lines that all say 0, by their share",
    {
      receiptAmount: 47,
      orderMallGoodsList: [
        { ...CRAB, receiptAmount: 0 },
        { ...TEA, receiptAmount: 0, goodsSellPrice: 0 },
      ],
    },
    [1],
    20,
  ],
  ["nothing for a gift", { orderMallGoodsList: [{ ...CRAB, receiptAmount: 0 }, TEA] }, [1], 0],
  [
    "nor where the paid lines do not say",
    {
      orderMallGoodsList: [
        { ...CRAB, receiptAmount: 0 },
        { ...TEA, receiptAmount: null },
      ],
    },
    [1],
    0,
  ],
  ["every piece is the whole order with its fees", {}, [2, 3], 76.7],
  ["the whole order is what an earlier refund left", { ...ONE_CRAB_GONE, refundAmount: 30 }, [1, 3], 46.7],
  ["also where the order does not name that refund", { ...ONE_CRAB_GONE, refundAmount: null }, [1, 3], 56.7],
  ["a part is no more than is left", { refundAmount: 70 }, [1], 6.7],
  [
    "a discount that cannot be split",
    { orderMallGoodsList: [{ ...CRAB, discountDetail: '{"cardType":7}' }, TEA] },
    [],
    76.7,
  ],
  ["an unreadable discount", { orderMallGoodsList: [{ ...CRAB, discountDetail: "{" }, TEA] }, [], 0],
  ["an application for everything", { ...APPLIED, allReturn: 0 }, [], 76.7],
  ["an application for one piece", { ...APPLIED, allReturn: 1, applyRefundAmount: 5 }, [], 20],
])("the amount: %s", (_, order, counts, amount) => {
  expect(choose(order, counts).refundAmount).toBe(amount);
});

test("after 整单退款 and one piece less, the counts shown are those sent and printed", async () => {
  const { sent } = fakeBackend(ACCEPTS);
  const helper = choose({ activityTotalAmount: 20 });
  helper.refundAll();
  helper.setCount(1, 2);
  await helper.send("洒了");
  // The refund number and the fields common to requests are split off, so that `toEqual` can hold
  // the rest to exactly these fields.
  const { appId, merchantCode, random, sign, refundNo, refundGoodsInfo, ...fields } = sent("api/order/refund")[0]!;
  expect(fields).toEqual({
    orderNo: "A1",
    refundAmount: "59.80",
    refundReason: "洒了",
    orderSource: "2",
    activityTotalAmount: "20.0",
    verifyStatus: "1",
  });
  // `refundGoodAmount` is the receipt of the whole line, so the tea says 29.7 although only two of
  // its three pieces go back.
  expect(JSON.parse(refundGoodsInfo)).toEqual([
    { goodsId: "1", refundGoodAmount: "40.0", skuId: "5", refundQuantity: "2", goodsOrderId: "11" },
    { goodsId: "2", refundGoodAmount: "29.7", skuId: "6", refundQuantity: "2", goodsOrderId: "12" },
  ]);
  // The amount is what was paid, 40 + 19.8, while the total is the selling price, 60 + 19.8.
  expect(helper.voucher).toMatchObject({
    refundAmount: 59.8,
    totalAmount: 79.8,
    refundOrderMallGoodsList: [{ goodsQuantity: 2 }, { goodsQuantity: 2 }],
  });
});

test("the voucher of an order's last refund leaves out what was refunded before", () => {
  const helper = choose({ orderMallGoodsList: [{ ...CRAB, surplusQuantity: 0 }, TEA], refundAmount: 40 });
  // This also selects the crab line, with a count of 0, which the voucher has to drop. The amount
  // is 76.7 - 40 = 36.7, fees included.
  helper.refundAll();
  expect(helper.voucher).toMatchObject({ refundAmount: 36.7, refundOrderMallGoodsList: [{ goodsId: 2 }] });
});

test("an approval names no goods", async () => {
  const { sent } = fakeBackend(ACCEPTS);
  await choose({ ...APPLIED, allReturn: 0 }).send();
  expect(sent("api/order/refund")[0]).toMatchObject({ orderSource: "0", operateType: "2", verifyStatus: "1" });
  expect(sent("api/order/refund")[0]).not.toHaveProperty("refundGoodsInfo");
});

/** Presses a button of an order, which waits to be accepted unless it says otherwise. It is then read as `now`. */
function press(label: string, order: object, now: object) {
  // The refund is accepted but the other actions fail, which is enough for tests that look at what
  // was sent.
  const backend = fakeBackend({
    ...ACCEPTS,
    "api/order/details": details(now),
    [CHANNELS]: { code: "SUCCESS", result: [{ deliveryType: 2, deliveryId: "MTPS" }] },
    [RECEIVE]: { code: "FAILED" },
    [DELIVER]: { code: "FAILED" },
    [CALL_AGAIN]: { code: "FAILED" },
  });
  const buttons = orderButtons()(ShopOrderTakeout.fromJson({ ...ORDER, orderAndDeliveryCode: 103, ...order }), 3);
  const offered = buttons.filter((button) => !!button);
  return { ...backend, pressed: offered.find((button) => button.label === label)!.run() };
}
/**
 * `press` reads these paths only when a test runs, but the table of button cases below reads them
 * while the module loads, so they must stay above it.
 */
const RECEIVE = "api/order/delivery/order/receiving";
const DELIVER = "api/order/delivery/updateStatus";
const CHANNELS = "api/order/delivery/bindDelivery";
const CALL_AGAIN = "api/order/delivery/reOrder/receiving";

// The second order has an application for one crab, yet the full 76.70 goes back. In the third, 20
// has been refunded already, which leaves 56.70.
test.each([
  [{}, "76.70"],
  [{ ...APPLIED, allReturn: 1 }, "76.70"],
  [{ ...APPLIED, ...ONE_CRAB_GONE, allReturn: 1, refundAmount: 20 }, "56.70"],
])("cancelling gives back all that is left, whatever was applied for: %#", async (order, refundAmount) => {
  const { sent, pressed } = press("取消订单", order, order);
  await pressed;
  // Matching against an array also checks its length, so a second refund request would fail here.
  expect(sent("api/order/refund")).toMatchObject([{ refundAmount }]);
});

// Each row gives the button, the state on screen, the state the backend now reports and the
// requests that may follow the reading of the order. An empty list means that the button must hold
// back.
test.each([
  ["取消订单", 103, 103, ["api/order/refund"]],
  ["取消订单", 103, 101, []], // accepted
  ["取消订单", 101, 102, ["api/order/refund"]],
  ["接单", 103, 103, [RECEIVE]],
  ["接单", 103, 101, []],
  ["核销", 101, 102, [DELIVER]],
  ["核销", 101, 12, []],
  ["重新配送", 207, 208, [CALL_AGAIN]],
  ["重新配送", 207, 205, []], // a colleague has found a rider
])("%s of an order seen in state %i that is now in %i sends %j, and the list is read anew", async (...row) => {
  const [label, seen, now, sent] = row;
  const { requests, pressed } = press(label, { orderAndDeliveryCode: seen }, { orderAndDeliveryCode: now });
  // The result is truthy even where nothing was sent or the action failed, since the list on
  // screen may be out of date in both cases.
  expect(await pressed).toBeTruthy();
  // The order of the paths counts: the order is read before anything is sent. Requests for the
  // channels are left out of the comparison.
  expect(requests.map(({ path }) => path).filter((path) => path !== CHANNELS)).toEqual(["api/order/details", ...sent]);
});

// A plain refund compares the order by `afterSaleStateOf` and an approval by `stateOf`. That is
// why the move from 205 to 12 lets the first row through but stops the approval in the last. The
// rows between change the payment, the refund total, the refund status or the pieces left, and
// each of these stops the refund.
test.each([
  ["退货", {}, 205, 12, {}, "done"],
  ["退货 of an order that does not name its refunds", { refundAmount: null }, 205, 12, { refundAmount: null }, "done"],
  ["退货", {}, 205, 205, { refundAmount: 20 }, "changed"],
  ["退货", {}, 205, 205, { receiptAmount: 56.7 }, "changed"],
  ["退货", { refundStatus: 3 }, 205, 205, { refundStatus: 4 }, "changed"],
  ["退货", { refundAmount: null }, 205, 14, { refundAmount: 20, refundStatus: 1 }, "changed"],
  ["退货", { refundAmount: null }, 205, 205, { refundAmount: 20, ...ONE_CRAB_GONE }, "changed"],
  ["退货", {}, 205, 205, { refundStatus: 4 }, "changed"],
  ["退货", {}, 205, 13, { refundStatus: 4 }, "changed"], // the customer has applied meanwhile
  ["通过", { ...APPLIED, allReturn: 1 }, 205, 12, {}, "changed"],
])("%s, %j: the order was seen in state %i, and is in state %i with %j: %s", async (_, seen, from, to, now, state) => {
  // `now` is spread last, so it wins over what was seen. The same reply serves the reading before
  // the refund and any later one.
  fakeBackend({ ...ACCEPTS, "api/order/details": details({ ...seen, orderAndDeliveryCode: to, ...now }) });
  expect((await choose({ ...seen, orderAndDeliveryCode: from }, [1]).send()).state).toBe(state);
});

/**
 * `goodsList` is set beside the order's unchanged `orderMallGoodsList`, and the pieces left are
 * looked up in `goodsList` first.
 */
const REFUNDED = { refundAmount: 20, goodsList: ONE_CRAB_GONE.orderMallGoodsList };

// One crab is refunded, so the proof asks for a refund total of 20 and one crab left. The second
// row has the total but still two crabs, and the last has neither, so both stay unknown.
test.each([
  ["done", {}, REFUNDED],
  ["unknown", {}, { refundAmount: 20, goodsList: [CRAB, { ...TEA, surplusQuantity: 1 }] }], // another till's refund
  ["changed", REFUNDED, REFUNDED], // another till's equal refund, made while the page was open
  ["unknown", {}, { goodsList: [CRAB, TEA] }],
])("a refund is %s when its response is lost and the order reads, before and after it, %#", async (state, ...reads) => {
  // Each reading of the order takes the next reply: the first is the order just before sending,
  // the second the one searched for proof.
  fakeBackend({ "api/order/refund": NO_ANSWER, "api/order/details": () => details(reads.shift()) });
  expect((await choose({}, [1]).send()).state).toBe(state);
});

// Both cases lose the response for one crab and then try to refund one tea. What differs is
// whether the order on screen already shows the crab's refund of 20.
test.each([
  ["is not sent if the user has not seen that one", {}, "earlier", 1],
  ["goes out if it is on screen", { ...ONE_CRAB_GONE, refundAmount: 20 }, "done", 2],
])("after a restart the order shows the refund whose response was lost, and another one %s", async (...row) => {
  const [, seen, state, times] = row;
  const { sent, replies } = fakeBackend({ "api/order/refund": NO_ANSWER, "api/order/details": details() });
  await choose({}, [1]).send();
  signInAs(); // what the app keeps in memory goes with the session
  // `replies` is changed in place, so the backend answers differently from here on while `sent`
  // goes on counting across both attempts.
  Object.assign(replies, { ...ACCEPTS, "api/order/details": details(REFUNDED) });
  expect((await choose(seen, [0, 1]).send()).state).toBe(state);
  expect(sent("api/order/refund")).toHaveLength(times);
});

test("after an unknown refund and further ones, the same piece does not go out under the old number", async () => {
  const { sent, replies } = fakeBackend({ "api/order/refund": NO_ANSWER, "api/order/details": details() });
  await choose({}, [0, 1]).send();
  // Two teas have gone since, 2 × 9.9 = 19.8. Refunding the last one has the same amount and goods
  // as the lost request, so only the changed order tells the two apart.
  const later = { refundAmount: 19.8, orderMallGoodsList: [CRAB, { ...TEA, surplusQuantity: 1 }] };
  replies["api/order/details"] = details(later);
  await choose(later, [0, 1]).send();
  // Distinct numbers are counted, not requests: reusing the first number would leave a set of one.
  expect(new Set(sent("api/order/refund").map(({ refundNo }) => refundNo)).size).toBe(2);
});
