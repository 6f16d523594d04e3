import { expect, test } from "vitest";
import { readJson, writeJson } from "#/utils/json";
import { CategoryModel } from "./dish_category_list_resp";
import { GoodsModel, GoodsSku } from "./dish_goods_resp";

test("a dish goes back to the backend as it came, and parts that it lacks stay away", () => {
  const text =
    '{"goods_attr":[{"id":"1","name":"辣度","value_list":["微辣"]}],"goods_barcode":null,"goods_code":null,' +
    '"goods_id":12345678901234567890,"goods_name":null,"goods_price":{"goods_max_price":null,"goods_min_price":12,' +
    '"goods_pack_fee":0,"goods_price":12.5,"goods_cost_price":null,"goods_member_price":null},' +
    '"goods_spec_type":3,"goods_spu_type":null,"goods_status":0,"goods_type":0,"goods_unit_type":null,"goods_meal":' +
    '[{"goods_list":[{"goods_cnt":0,"goods_id":5,"goods_name":"饭","goods_price":2,"goods_stock":null,"sku_id":7,' +
    '"sku_name":"","goods_show":{"goods_desc":null,"goods_img_list":["a.png"],"goods_selling_point":null,' +
    '"goods_show":null,"goods_unit":null,"goods_weight":null,"goods_weight_show":null}}],"meal_name":"主食",' +
    '"meal_select_repeat":null,"meal_select_cnt":0}],"msg":null,"code":null,"selectCount":0,"buyCnt":0}';
  const dish = GoodsModel.fromJson(readJson(text));
  expect(writeJson(dish)).toBe(text);
  expect([dish.goodsPlus, dish.goodsAttr?.[0]?.valueList, dish.image]).toEqual([null, ["微辣"], null]);
  expect("sku_img" in (readJson(writeJson(GoodsSku.fromJson({ sku_img: "a.png" }))) as object)).toBe(false);
  expect(() => GoodsModel.fromJson({ goods_status: 1.5 })).toThrow("GoodsModel.goods_status");
});

test("what the category manager has unfolded is not sent", () => {
  const category = CategoryModel.fromJson({ id: 1, children_category: [{ id: 2 }] });
  category.expanded = true;
  const written = category.toJson();
  expect("expanded" in written).toBe(false);
  expect(CategoryModel.fromJson(written).childrenCategory?.[0]?.id).toBe(2);
});
