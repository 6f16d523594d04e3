// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { endSession, Global } from "#/global";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { OrderGoods, OrderGoodsPlus, OrderMember, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { OrderMenuGoods } from "#/model/order_meal/order_menu_bean";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { OrderMealBookPageState } from "./order_meal_book_page_state";
import { OrderMealDetailPageState } from "./order_meal_detail_page_state";
import { OrderMealPayPageState } from "./order_meal_pay_page_state";
import { OrderMealPrePayPageState } from "./order_meal_pre_pay_page_state";

let cart: OrderMealManager;
const dish = (goodsId: number) => new OrderMenuGoods({ goodsId, salePrice: 10 });
const place = vi.spyOn(OrderMealPresenter, "orderPay");
const addDishes = vi.spyOn(OrderMealPresenter, "orderModify");
const atTable = vi.spyOn(OrderMealPresenter, "orderAtTable");
beforeEach(() => {
  endSession();
  Global.cateringLoginResp = CateringLoginResp.fromJson({ code: 200, data: { employee_id: 7, merchant_code: "S1" } });
  cart = OrderMealManager.instance;
  cart.setOrderTable(8, "A8", 2, true);
  cart.autoAddGoods(dish(1));
  place.mockReset().mockRejectedValue(new Error("offline"));
  addDishes.mockReset().mockResolvedValue(true);
  atTable.mockReset().mockRejectedValue(new Error("offline"));
});

test("an order that arrived without an answer is not sent again from another page, only what was added since", async () => {
  expect(await new OrderMealBookPageState().place()).toBeNull();
  atTable.mockResolvedValue("N1");
  cart.autoAddGoods(dish(1));
  cart.autoAddGoods(dish(2));

  expect(await new OrderMealBookPageState().place()).toMatchObject({ orderNo: "N1" });
  expect(place).toHaveBeenCalledOnce();
  const [order, lines] = addDishes.mock.lastCall!;
  expect([order.orderNo, lines.map(({ goodsId, goodsCnt }) => [goodsId, goodsCnt])]).toEqual([
    "N1",
    [
      [2, 1],
      [1, 1],
    ],
  ]);
});

test("an order that was paid at once, and whose answer was lost, is found at its table", async () => {
  atTable.mockResolvedValue("N2");
  vi.spyOn(OrderMealPresenter, "askPayState").mockResolvedValue("paid");
  const state = new OrderMealPrePayPageState();
  state.payMethod = 4;
  expect(await state.pay()).toMatchObject({ isPaid: true, order: { orderNo: "N2" } });
});

test("dishes are added at the prices of the order's member, also when the member cannot be looked up", async () => {
  const orderMember = new OrderMember({ memberId: 57, memberLevelId: 2 });
  vi.spyOn(OrderMealPresenter, "orderQuery").mockResolvedValue(new RestaurantOrder({ orderNo: "N1", orderMember }));
  vi.spyOn(OrderMealPresenter, "cateringMemberQuery").mockResolvedValue(null);
  const state = new OrderMealDetailPageState({ merchantCode: "S1", orderNo: "N1", enableShare: false });
  await state.load();
  state.addDishes();
  expect([cart.cateringMember?.memberId, cart.memberLevelId]).toEqual([57, 2]);
});

test("a bill that a paid-first order comes to after a failed payment owes what the cart's bill said", async () => {
  const line = new OrderGoods({ goodsCnt: 2, goodsPrice: 10, goodsPlus: [new OrderGoodsPlus({ plusAmt: 6.6 })] });
  const order = new RestaurantOrder({ orderAmt: 26.6, orderGoods: [line] });
  vi.spyOn(OrderMealPresenter, "orderQuery").mockResolvedValue(order);
  const due = async (businessType: 0 | 1) => {
    const granted = { kind: "rate", rate: 8 } as const;
    const state = new OrderMealPayPageState({ merchantCode: "S1", orderNo: "N1", granted, businessType });
    await state.load();
    return state.due;
  };
  expect([await due(0), await due(1)]).toEqual([22.6, 21.28]);
});

test("nothing is collected that the screen did not say", async () => {
  const ask = vi.spyOn(OrderMealPresenter, "orderQuery");
  const collect = vi.spyOn(OrderMealPresenter, "orderPayByOrderNo").mockResolvedValue("paid");
  const now = (orderAmt: number, payStatus = 0) => ask.mockResolvedValue(new RestaurantOrder({ orderAmt, payStatus }));
  const state = new OrderMealPayPageState({ merchantCode: "S1", orderNo: "N3" });
  state.payMethod = 4;
  now(100);
  await state.load();
  now(118);
  expect([await state.pay(), state.due]).toEqual([null, 118]);
  now(118, 1);
  expect([await state.pay(), collect.mock.calls.length]).toEqual([null, 0]);
});
