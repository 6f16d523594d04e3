import type { GoodsModel, GoodsSku } from "#/model/dish/dish_goods_resp";
import * as StringTool from "#/utils/string_tool";

/** One SKU of a dish, where each is a row of its own. */
export interface SkuGoodsModel {
  dish: GoodsModel;
  sku: GoodsSku;
}

export const skusOf = (dishes: readonly GoodsModel[]): SkuGoodsModel[] =>
  dishes.flatMap((dish) => (dish.goodsSku ?? []).map((sku) => ({ dish, sku })));

/** How a SKU is called: a dish's only one has no name of its own, and "大碗" needs the dish's name beside it. */
export const namesOf = (skuName: string | null, goodsName: string | null) =>
  StringTool.isEmpty(skuName) || skuName === goodsName ? { name: goodsName } : { name: skuName, dishName: goodsName };
