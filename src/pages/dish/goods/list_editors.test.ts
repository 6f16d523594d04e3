import { expect, test } from "vitest";
import { GoodsAttr, GoodsSku } from "#/model/dish/dish_goods_resp";
import { toasts } from "#/overlay/toast";
import { AttributeTiles } from "./attribute_tiles";
import { DishSkuState } from "./dish_sku_page";

test("options keep their order when they are dragged, and the tile that adds one is none of them", () => {
  const attr = GoodsAttr.fromJson({ value_list: ["A", null, "B", "C"] });
  const state = new AttributeTiles(attr);
  state.sort([2, 1, 0, 3]);
  expect(attr.valueList).toEqual(["C", "B", "A"]);
  state.sort([0, 3, 2, 1]);
  expect([state.tiles, attr.valueList]).toEqual([
    ["C", null, "A", "B"],
    ["C", "A", "B"],
  ]);
  state.add("不添加糖");
  state.add("");
  state.remove(1);
  expect(attr.valueList).toEqual(["不添加糖", "A", "B"]);
});

test("SKUs are edited as copies; the last one that stays has no name", () => {
  const large = GoodsSku.fromJson({ sku_name: "大", sku_unit: "碗", sku_price: { sku_price: 9 }, sku_stock: {} });
  const state = new DishSkuState([large], false);
  state.add();
  expect(state.check("规格")).toBe(false);
  expect(toasts.current?.text).toBe("规格1：请输入库存\n规格2：请输入名称");
  state.remove(state.blocks[1]!.key);
  const [sku] = state.items;
  expect([state.items.length, sku?.skuName, sku?.skuSpec]).toMatchObject([1, "", [{ name: "规格", value: "" }]]);
  expect(large.skuName).toBe("大");
});

test("a weighed dish has no stock to enter", () => {
  const state = new DishSkuState(null, true);
  Object.assign(state.items[0]!, { skuUnit: "斤", skuStock: null });
  state.items[0]!.skuPrice!.skuPrice = 30;
  expect(state.check("规格")).toBe(true);
});
