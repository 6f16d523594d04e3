import { expect, test, vi } from "vitest";
import * as Requests from "#/api/network/requests/catering_order";
import { Global } from "#/global";
import { BaseResp } from "#/model/base_resp";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { OrderGoodsPlus, OrderMember, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { LoginResp } from "#/model/login_resp";
import { RefundState } from "./refund";

const order = (paid: object, ...goods: [price: number, count: number, refunded?: number][]) =>
  RestaurantOrder.fromJson({
    order_no: "1",
    order_merchant: paid,
    order_discount: paid,
    order_goods: goods.map(([goods_price, goods_cnt, refund_cnt], i) => ({
      order_goods_id: i + 1,
      goods_price,
      goods_cnt,
      refund_cnt,
    })),
  });

test.each([
  ["everything, to the cent", order({ receipt_amt: 0.3 }, [0.1, 1], [0.2, 1]), [1, 1], 0.3],
  [
    "add-ons and packing with the last dish",
    order({ receipt_amt: 36.1, refund_amt: 10 }, [22.8, 1], [10, 1, 1]),
    [1, 0],
    26.1,
  ],
  ["what is left of a line", order({ receipt_amt: 30, refund_amt: 10 }, [10, 3, 1]), [2], 20],
  ["what was paid, where members paid less than the price", order({ receipt_amt: 27 }, [10, 3]), [3], 27],
  ["a discounted order as a whole", order({ receipt_amt: 25, discount_amt: 5 }, [10, 3]), [3], 25],
  [
    "a discounted order after a refund made elsewhere",
    order({ receipt_amt: 25, refund_amt: 5, discount_amt: 5 }, [10, 3, 1]),
    [2],
    20,
  ],
  ["nothing, when all is refunded", order({ receipt_amt: 30, refund_amt: 30 }, [10, 3, 3]), [0], 0],
])("a refund gives back %s", (_, of, counts, amount) => {
  const state = new RefundState(of, async () => null);
  state.selectAll();
  expect([of.orderGoods.map((line) => line.refundSelectCnt), state.amount]).toEqual([counts, amount]);
});

test("a dish that is given back brings what this guest paid for it", () => {
  const of = order({ receipt_amt: 36.4 }, [16.8, 2]);
  of.orderMember = new OrderMember({ memberLevelId: 5 });
  const [line] = of.orderGoods;
  const goodsPlus = [new OrderGoodsPlus({ plusAmt: 6.6 })];
  Object.assign(line!, {
    goodsMemberPrice: 14.4,
    goodsPackStatus: 1,
    goodsPackFee: 0.5,
    goodsPlus,
    refundSelectCnt: 1,
  });
  expect(new RefundState(of, async () => null).amount).toBe(18.2);
});

test("a refund without an answer keeps its number, also when it is opened again, and is looked up", async () => {
  Global.loginResp = new LoginResp({ merchantCode: "S001" });
  Global.cateringLoginResp = CateringLoginResp.fromJson({ code: 200, data: { employee_id: 7, merchant_code: "S001" } });
  const numbers: string[] = [];
  const request = vi.spyOn(Requests, "requestOrderRefund");
  const of = order({ receipt_amt: 30 }, [10, 3]);
  const send = (count: number, answer: BaseResp | null, now: RestaurantOrder | null = of) => {
    request.mockImplementationOnce(async (body) => {
      numbers.push(JSON.parse(JSON.stringify(body)).refund_order_no);
      if (!answer) throw new Error("offline");
      return answer;
    });
    of.orderGoods[0]!.refundSelectCnt = count;
    return new RefundState(of, async () => now).send();
  };
  const refused = BaseResp.fromJson({ code: "500", msg: "余额不足" });
  expect(await send(1, null, null)).toBe(false);
  expect(await send(1, refused)).toBe(false);
  expect(await send(1, null)).toBe(false);
  expect(await send(2, null)).toBe(false);
  const [lost, again, afterRefusal, changed] = numbers;
  expect(again).toBe(lost);
  expect(new Set([again, afterRefusal, changed]).size).toBe(3);

  // Nobody knows yet what became of the last one: no other is sent. Then it turns out to have been made.
  expect(await send(1, refused, null)).toBe(false);
  expect(await send(1, refused, order({ receipt_amt: 30, refund_amt: 20 }))).toBe(true);
  expect(numbers).toHaveLength(4);
});
