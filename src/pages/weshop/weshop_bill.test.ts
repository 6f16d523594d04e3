/*
 * Checks how a bill's JSON is read: prices in unusual notations, and the label drawn from its two
 * status fields.
 */
import { expect, test } from "vitest";
import { WeShopGoods, WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { stateOf } from "./weshop_bill";

test.each([".5", "5E-1", "+0.50"])("a price is read from the text %s", (price) => {
  expect(WeShopGoods.fromJson({ price }).price).toBe(0.5);
});

// An absent inoutStatus reads like 2, as stocked in.
test.each([
  [0, 0, "未同步"],
  [1, 0, "已同步商品"],
  [1, 2, "已同步入库"],
  [1, undefined, "已同步入库"],
])("goodsStatus %s with inoutStatus %s reads %s", (goodsStatus, inoutStatus, text) => {
  expect(stateOf(WeShopRecord.fromJson({ goodsStatus, inoutStatus })).text).toBe(text);
});
