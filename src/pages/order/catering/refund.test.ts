import { beforeEach, expect, test, vi } from "vitest";
import { confirm } from "#/common/widgets/comm_dialog";
import { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { RefundState } from "./refund";
import { refundTag } from "./refund_amount";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
beforeEach(() => {
  signInAs();
  vi.mocked(confirm).mockReset();
});

type Line = [price: number, count: number, more?: object];
const order = (paid: object, ...lines: Line[]) =>
  RestaurantOrder.fromJson({
    order_no: "1",
    ...paid,
    order_table: paid,
    order_delivery: paid,
    order_merchant: paid,
    order_discount: paid,
    order_member: paid,
    order_goods: lines.map(([goods_price, goods_cnt, more], i) => ({
      order_goods_id: i + 1,
      goods_price,
      goods_cnt,
      ...more,
    })),
  });
/** Chooses so many of each line; without counts, everything. `reads` are the order as it is read again, time after time. */
function choose(of: RestaurantOrder, counts?: readonly number[], reads: (RestaurantOrder | null)[] = []) {
  const state = new RefundState(of, async () => (reads.length > 0 ? reads.shift()! : of));
  if (!counts) state.selectAll();
  for (const [i, count] of (counts ?? []).entries()) of.orderGoods[i]!.refundSelectCnt = count;
  return state;
}

const member = (receipt_amt: number, more = {}) => ({ receipt_amt, member_level_id: 5, ...more });
const crab = (more = {}): Line => [88, 2, { goods_member_price: 74.8, ...more }];
test.each<[string, RestaurantOrder, number[] | undefined, number]>([
  ["everything, to the cent", order({ receipt_amt: 0.3 }, [0.1, 1], [0.2, 1]), undefined, 0.3],
  ["the rice alone, not the weighed fish", order({ receipt_amt: 72.4 }, [88, 0.8], [2, 1]), undefined, 2],
  [
    "add-ons and packing, and no other fees",
    order({ receipt_amt: 50, tableware_amt: 5 }, [20, 2, { goods_plus: [{ plus_amt: 3 }], goods_pack_amt: 2 }]),
    undefined,
    45,
  ],
  [
    "what a bowl with add-ons received",
    order({ receipt_amt: 23.4 }, [16.8, 1, { goods_receipt_amt: 23.4 }]),
    [1],
    23.4,
  ],
  ["the last piece of three", order({ receipt_amt: 30 }, [10, 3, { refund_cnt: 2 }]), undefined, 10],
  ["whole pieces of a weight", order({ receipt_amt: 25 }, [10, 2.5]), undefined, 20],
  ["a weight below one piece", order({ receipt_amt: 72.4 }, [88, 0.8], [2, 1]), [1], 70.4],
  ["no more than is left", order({ receipt_amt: 30, refund_amt: 25 }, [10, 3]), [1], 5],
  ["no more than the lines leave", order({ receipt_amt: 30 }, [10, 3, { refund_cnt: 1, refund_amt: 24 }]), [1], 6],
  ["no more than the counts leave", order({ receipt_amt: 25 }, [10, 3, { refund_cnt: 2 }]), [1], 5],
  ["a member's lower price", order(member(149.6), crab()), [1], 74.8],
  ["a member's lower price beside a cover charge", order(member(179.6, { tableware_amt: 30 }), crab()), [1], 74.8],
  ["a member's lower price beside a delivery fee", order(member(179.6, { delivery_fee_amt: 30 }), crab()), [1], 74.8],
  [
    "a member's list price and its packing, listed twice",
    order(member(206, { pack_amt: 30 }), crab({ goods_pack_amt: 30 })),
    [2],
    206,
  ],
  ["a member's list price, a cent rounded off elsewhere", order(member(177.99), crab(), [2, 1]), [2], 176],
  [
    "the list price beside a member price of 0, where the others were granted",
    order(member(151.6), crab(), [2, 1, { goods_member_price: 0 }]),
    [0, 1],
    2,
  ],
  ["the list price that a member paid", order(member(176), crab()), [2], 176],
  ["the list price beside a member price of 0", order(member(176), crab({ goods_member_price: 0 })), [2], 176],
  [
    "the list price beside a member price of 0, where another dish was cheaper",
    order(member(186), crab({ goods_member_price: 0 }), [12, 1, { goods_member_price: 10 }]),
    [1],
    88,
  ],
  ["nothing for a dish that a member had free", order(member(12), crab({ goods_member_price: 0 }), [12, 1]), [1], 0],
  [
    "nothing for a dish that a member had free, a cent rounded off elsewhere",
    order(member(12.01), crab({ goods_member_price: 0 }), [12, 1]),
    [1],
    0,
  ],
  ["what the line received", order({ receipt_amt: 200 }, crab({ goods_receipt_amt: 160 }), [40, 1]), [1], 80],
  [
    "the price where no line says what it received",
    order({ receipt_amt: 176 }, crab({ goods_receipt_amt: 0 })),
    [1],
    88,
  ],
  ["a line that was paid in full", order(member(200), crab({ goods_receipt_amt: 176 }), [40, 1]), [1], 88],
  ["what a takeaway guest paid", order({ receipt_amt: 41, pay_amt: 50 }, [25, 2]), [2], 50],
  ["what is left of that", order({ receipt_amt: 41, pay_amt: 50, refund_amt: 30 }, [25, 2]), [1], 20],
  ["never more than the list price", order(member(100), [10, 2, { goods_member_price: 12 }]), [1], 10],
  ["a discounted order as a whole", order({ receipt_amt: 25, discount_amt: 5 }, [10, 3]), undefined, 25],
  ["the rest of a discounted order", order({ receipt_amt: 25, refund_amt: 5, discount_amt: 5 }, [10, 3]), [], 20],
])("a refund gives back %s", (_, of, counts, amount) => {
  expect(choose(of, counts).amount).toBe(amount);
});

test.each<[Line, paid: number, steps: number[]]>([
  [[7.96, 1.25], 9.95, [7.96, 1.99]],
  [[88, 1.333], 117.3, [88, 29.3]],
  [[4, 3, { goods_receipt_amt: 10 }], 10, [3.33, 3.33, 3.34]],
])("%j is refunded piece by piece, to the last cent", ([price, count, more], receipt_amt, steps) => {
  const refunds = steps.map((_, refund_cnt) =>
    choose(order({ receipt_amt }, [price, count, { ...more, refund_cnt }]), [1]),
  );
  expect(refunds.map(({ amount }) => amount)).toEqual(steps);
});

test("the request names the chosen pieces at their list price, and only code 200 is a refund", async () => {
  const backend = fakeBackend({ "order/refund": { code: 1000, msg: "余额不足" } });
  expect(await choose(order({ receipt_amt: 72.4 }, [88, 0.8], [2, 1])).send()).toBe(false);
  expect(toasts.current).toMatchObject({ outcome: "failed", text: "余额不足", amount: "￥2.00" });
  expect(backend.sent("order/refund")).toEqual([
    {
      order_no: "1",
      refund_order_no: expect.stringMatching(/^S1\d+$/),
      employee_id: 7,
      refund_amt: 2,
      merchant_code: "S1",
      goods_list: [{ order_goods_id: 2, goods_cnt: 1, goods_amt: 2 }],
    },
  ]);
});

test.each([
  [0, ""],
  [30, "部分退款"],
  [65, "已退款"],
])("after ￥%d of ￥65 went back for a weighed dish, the order reads %j", (refund_amt, tag) => {
  expect(refundTag(order({ receipt_amt: 65, refund_amt }, [88, 0.8]))).toBe(tag);
});

const one = { refund_cnt: 1 };
test.each([
  ["our piece and amount", order({ refund_amt: 10 }, [10, 3, one], [10, 1]), true],
  ["our piece, and no amount", order({}, [10, 3, one], [10, 1]), true],
  ["another dish of the same price", order({ refund_amt: 10 }, [10, 3], [10, 1, one]), false],
  ["another amount", order({ refund_amt: 4 }, [10, 3, one], [10, 1]), false],
  ["no change", order({}, [10, 3], [10, 1]), false],
  ["nothing", null, false],
])("after a lost response the order shows %s", async (_, later, isProof) => {
  fakeBackend({ "order/refund": NO_ANSWER });
  const before = order({ receipt_amt: 40 }, [10, 3], [10, 1]);
  const state = choose(before, [1], [before, later]);
  expect([await state.send(), state.mayHaveChanged]).toEqual([isProof, true]);
});

test("a retry from a reopened sheet carries the same number", async () => {
  const backend = fakeBackend({ "order/refund": NO_ANSWER });
  await choose(order({ receipt_amt: 30 }, [10, 3]), [1]).send();
  backend.replies["order/refund"] = { code: 200 };
  expect(await choose(order({ receipt_amt: 30 }, [10, 3]), [1]).send()).toBe(true);
  expect(toasts.current).toMatchObject({ outcome: "done", text: "退款成功", amount: "￥10.00" });
  const [lost, retry] = backend.sent("order/refund");
  expect(retry).toEqual(lost);
});

test.each([
  ["another one is not sent if the user has not seen that", 0, 2, 1],
  ["another one goes out if that is on screen", 1, 2, 2],
  ["the same once more is not sent", 1, 1, 1],
])("after a restart the order shows the refund whose response was lost: %s", async (_, seen, count, times) => {
  const backend = fakeBackend({ "order/refund": NO_ANSWER });
  await choose(refunded(0), [1], [refunded(0), null]).send();
  signInAs(); // what the app keeps in memory goes with the session
  backend.replies["order/refund"] = { code: 200, msg: "退款成功" };
  expect(await choose(refunded(seen), [count], [refunded(1), refunded(1)]).send()).toBe(true);
  const numbers = backend.sent("order/refund").map((sent) => sent.refund_order_no);
  expect([numbers.length, new Set(numbers).size]).toEqual([times, times]);
});

const refunded = (count: number) => order({ receipt_amt: 264, refund_amt: 88 * count }, [88, 3, { refund_cnt: count }]);

test.each([
  ["has been refunded at another till", refunded(1), 0],
  ["cannot be read", null, 88],
])("nothing is sent for an order that %s", async (_, now, offered) => {
  const backend = fakeBackend({ "order/refund": NO_ANSWER });
  const state = choose(refunded(0), [1], [now, now]);
  expect([await state.send(), state.amount, backend.requests]).toEqual([false, offered, []]);
});

test("after an unknown refund and another till's, the same dish is a new refund, and is asked about", async () => {
  const backend = fakeBackend({ "order/refund": NO_ANSWER });
  await choose(refunded(0), [1], [refunded(0), null, refunded(2), refunded(2)]).send();
  backend.replies["order/refund"] = { code: 200, msg: "退款成功" };
  expect(await choose(refunded(2), [1]).send()).toBe(false);
  vi.mocked(confirm).mockResolvedValue(true);
  expect(await choose(refunded(2), [1]).send()).toBe(true);
  const numbers = backend.sent("order/refund").map((sent) => sent.refund_order_no);
  expect([numbers.length, new Set(numbers).size]).toEqual([2, 2]);
});
