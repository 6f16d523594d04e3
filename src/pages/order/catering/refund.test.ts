import { beforeEach, expect, test, vi } from "vitest";
import { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { RefundState } from "./refund";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
beforeEach(() => signInAs());

type Line = [price: number, count: number, more?: object];
const order = (paid: object, ...lines: Line[]) =>
  RestaurantOrder.fromJson({
    order_no: "1",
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
/** Chooses so many of each line; without counts, everything. */
function choose(of: RestaurantOrder, counts?: readonly number[], later: RestaurantOrder | null = null) {
  const state = new RefundState(of, async () => later);
  if (!counts) state.selectAll();
  for (const [i, count] of (counts ?? []).entries()) of.orderGoods[i]!.refundSelectCnt = count;
  return state;
}

const member = { receipt_amt: 100, member_level_id: 5 };
test.each<[string, RestaurantOrder, number[] | undefined, number]>([
  ["everything, to the cent", order({ receipt_amt: 0.3 }, [0.1, 1], [0.2, 1]), undefined, 0.3],
  ["the rice alone, not the weighed fish", order({ receipt_amt: 72.4 }, [88, 0.8], [2, 1]), undefined, 2],
  ["no add-ons or fees", order({ receipt_amt: 27 }, [20, 1, { goods_plus: [{ plus_amt: 3 }] }]), undefined, 20],
  ["the last piece of three", order({ receipt_amt: 30 }, [10, 3, { refund_cnt: 2 }]), undefined, 10],
  ["whole pieces of a weight", order({ receipt_amt: 25 }, [10, 2.5, { refund_cnt: 0.8 }]), undefined, 10],
  ["no more than is left", order({ receipt_amt: 30, refund_amt: 25 }, [10, 3]), [1], 5],
  ["no more than the lines leave", order({ receipt_amt: 30 }, [10, 3, { refund_cnt: 1, refund_amt: 24 }]), [1], 6],
  ["no more than the counts leave", order({ receipt_amt: 25 }, [10, 3, { refund_cnt: 2 }]), [1], 5],
  ["a member's lower price", order(member, [16.8, 2, { goods_member_price: 14.4 }]), [1], 14.4],
  ["never more than the list price", order(member, [10, 2, { goods_member_price: 12 }]), [1], 10],
  ["a discounted order as a whole", order({ receipt_amt: 25, discount_amt: 5 }, [10, 3]), undefined, 25],
  ["the rest of a discounted order", order({ receipt_amt: 25, refund_amt: 5, discount_amt: 5 }, [10, 3]), [], 20],
])("a refund gives back %s", (_, of, counts, amount) => {
  expect(choose(of, counts).amount).toBe(amount);
});

test("the request names the chosen pieces at their list price, and only code 200 is a refund", async () => {
  const backend = fakeBackend({ "order/refund": { code: 1000, msg: "余额不足" } });
  expect(await choose(order({ receipt_amt: 72.4 }, [88, 0.8], [2, 1])).send()).toBe(false);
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
  const state = choose(order({ receipt_amt: 40 }, [10, 3], [10, 1]), [1], later);
  expect([await state.send(), state.mayHaveChanged]).toEqual([isProof, true]);
});

test("a retry from a reopened sheet carries the same number", async () => {
  const backend = fakeBackend({ "order/refund": NO_ANSWER });
  await choose(order({ receipt_amt: 30 }, [10, 3]), [1]).send();
  backend.replies["order/refund"] = { code: 200, msg: "退款成功" };
  expect(await choose(order({ receipt_amt: 30 }, [10, 3]), [1]).send()).toBe(true);
  const [lost, retry] = backend.sent("order/refund");
  expect(retry).toEqual(lost);
});
