import { expect, test } from "vitest";
import { readDiscounts } from "#/model/catering_order/discount_info";
import { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { cashierCard, managedTakeawayCard, takeawayCard } from "./order_card_text";
import { cashierSections, choicesOf, payments, takeoutSections } from "./order_sections";

const order = (json: object) => RestaurantOrder.fromJson({ order_type: 0, order_type_biz: 2, pay_type: 0, ...json });
const table = { table_id: 8, table_name: "A8" };

test.each([
  ["a table", { order_table: { table_method: 0, table, table_code: "12" } }, "A8", ["微信支付", "堂食"]],
  ["a table without a name", { order_table: { table_method: 0, table_code: "12" } }, "12", ["微信支付", "堂食"]],
  ["a packed meal", { order_table: { table_method: 1 } }, "打包外带", ["微信支付", "外带"]],
  ["no table", {}, "扫码点餐", ["微信支付"]],
])("the card of an order for %s", (_, json, title, tags) => {
  expect(cashierCard(order(json))).toMatchObject({ title, tags });
});

test("order numbers of more than 18 characters are shortened", () => {
  const shown = (length: number) => cashierCard(order({ order_no: "1".repeat(length) })).number.length - 5;
  expect([18, 32].map(shown)).toEqual([18, 17]);
});

test("a takeaway card counts what was not refunded; the manager names an order to collect by its number", () => {
  const pickup = order({
    order_type: 1,
    order_channel: 1,
    order_fetch: { fetch_code: "Z9" },
    order_goods: [{ goods_cnt: 2, refund_cnt: 1 }, { goods_cnt: 1.5 }],
  });
  expect([takeawayCard(pickup), managedTakeawayCard(pickup)]).toMatchObject([
    { title: "自营外卖", goods: 2.5 },
    { title: "自提 Z9", goods: 2 },
  ]);
});

const wechat = { pay_type: 0, receipt_amt: 10 };
const cash = { pay_type: 4, receipt_amt: 5 };
const stores = { pay_type: 8, receipt_amt: 3 };
const named = JSON.stringify([
  { discount_type: 4, payType: 8, discount_title: "储值券", total_amount: 3 },
  { discount_type: 0, discount_title: "整单8折", discount_amt: 4.5 },
]);
test.each([
  [{ pay_type: 4 }, "", ["现金支付"]],
  [{ mix_pay: [wechat] }, "", ["微信 ￥10.00"]],
  [{ mix_pay: [wechat, cash, stores] }, named, ["微信 ￥10.00", "现金 ￥5.00", "储值券 ￥3.00"]],
  [{ pay_status: 0, mix_pay: [wechat] }, "", []],
])("every way in which an order was paid shows once: %j", (json, remark, expected) => {
  const paid = order({ pay_type: 7, pay_status: 1, ...json });
  expect(payments(paid, readDiscounts(remark) ?? []).map(({ value }) => value)).toEqual(expected);
});

test.each([
  [named, "优惠信息", "整单8折 ￥4.50"],
  ["靠窗", undefined, "整单备注 靠窗"],
  ["[靠窗]", undefined, "整单备注 [靠窗]"],
])("the merchant remark %s is read as what it is", (merchant_remark, caption, text) => {
  const sections = cashierSections(order({ order_merchant: { merchant_remark } }));
  const section = sections.find((one) => one.caption === caption);
  expect(section?.rows?.map(({ label, value }) => `${label} ${value}`)).toContain(text);
});

test.each(["carrier_name", "carrier_Name"])("the courier is read from %s", (key) => {
  const sections = takeoutSections(order({ order_type: 1, order_type_biz: 0, order_delivery: { [key]: "郑师傅" } }));
  expect(sections.flatMap(({ rows }) => rows ?? [])).toContainEqual({ label: "配送员", value: "郑师傅" });
});

test("nulls among a dish's choices cost neither the dish nor the other choices", () => {
  const line = {
    goods_spec: [null, { name: "份量", value: "大" }],
    goods_attr: [{ name: "辣度" }, null],
    goods_plus: [null, { plus_cnt: 1, plus_amt: 2 }],
  };
  expect(order({ order_goods: [null, line] }).orderGoods.map(choicesOf)).toEqual([
    ["份量:大", "辣度:", "加料：x1 ¥2.00"],
  ]);
});
