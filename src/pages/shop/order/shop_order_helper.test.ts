import { expect, test } from "vitest";
import { getGoodsSpecVal, ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { getOrderStateVal } from "./shop_order_helper";

test.each([
  ["大杯", "大杯"],
  ["[]", ""],
  ["[大杯]", "[大杯]"],
  ['[{"name":"size","value":"L"},{"name":"temp","value":"hot"}]', "【  size:L  temp:hot  】"],
])("the specification %s reads %j", (spec, text) => {
  expect(getGoodsSpecVal(spec)).toBe(text);
});

test.each([
  [101, "2023-05-01 18:30:00", "自提", "到店 2023-05-01 18:30:00 自取"],
  [12, "尽快", "配送", "预计送达时间 "],
  [999, null, "配送", ""],
])("an order in state %i that is due %s", (orderAndDeliveryCode, expectTime, kind, due) => {
  const order = ShopOrderTakeout.fromJson({ orderAndDeliveryCode, expectTime, deliveryType: 1 });
  expect(getOrderStateVal(order)).toMatchObject({ kind, due });
});
