/*
 * Checks the prices, texts and limits that the two choice sheets derive, without drawing them.
 * Dishes are built from JSON, choices are set on the state as the sheets would do it, and the
 * getters are compared.
 */
import { expect, test } from "vitest";
import { GoodsModel } from "#/model/dish/dish_goods_resp";
import { writeJson } from "#/utils/json";
import { SelectCombPackagePageState } from "./select_comb_package_page_state";
import { SelectMultiSpecPageState } from "./select_multi_spec_page_state";

test("a single dish with attributes costs what the dish costs, and says only what was chosen", () => {
  const dish = GoodsModel.fromJson({
    goods_spec_type: 0,
    goods_price: { goods_price: 12.1, goods_member_price: 11 },
    goods_sku: [{ sku_id: 5, sku_spec: [{ value: "默认" }], sku_price: { sku_price: 99 } }],
    goods_attr: [{ name: "温度", value_list: ["热", "冰"] }],
    goods_plus: [{ plus_id: 1, name: "珍珠", price: 3.3 }],
  });
  const state = new SelectMultiSpecPageState(dish, 3);
  state.attrIndexes[0] = 1;
  state.plusList[0]!.plusCnt = 2;
  // The SKU's 99 is ignored because the dish is not multi-spec. The member price 11 plus 2 × 3.3
  // gives 17.6. The text starts with a slash because the specification is empty, yet the line
  // still carries SKU 5.
  expect([state.specText, state.salePrice, state.line.goodsSkuId]).toEqual(["/冰/珍珠", 17.6, 5]);
});

test("a SKU without a price costs what its dish costs, with and without a member", () => {
  const goods_price = { goods_price: 18, goods_member_price: 16 };
  const dish = GoodsModel.fromJson({ goods_spec_type: 1, goods_price, goods_sku: [{ sku_id: 5 }] });
  const { salePrice, line } = new SelectMultiSpecPageState(dish, 3);
  // The state was made for level 3, hence 16, but the line can still give 18 when there is no
  // member.
  expect([salePrice, line.getMemberPrice(null), line.getMemberPrice(3)]).toEqual([16, 18, 16]);
  expect(writeJson(line)).not.toContain("goodsPriceModel");
});

// The lowest limit wins: 3, 2 and 5 allow 2. A limit of 0 also makes the count start at 0. Without
// groups the maximum is 1, as `Math.min()` of nothing would be Infinity.
test.each([
  [[3, 2, 5], 2, 1],
  [[0, 4], 0, 0],
  [[], 1, 1],
])("a combo whose groups allow %o can be taken %i times, and starts at %i", (limits, most, count) => {
  const goods_meal = limits.map((meal_select_cnt) => ({ meal_select_cnt, goods_list: [{ goods_name: "茶" }] }));
  const state = new SelectCombPackagePageState(GoodsModel.fromJson({ goods_spec_type: 3, goods_meal }), null);
  expect([state.maxSelectNum, state.count, state.specText]).toEqual([most, count, limits.map(() => "茶").join("/")]);
});
