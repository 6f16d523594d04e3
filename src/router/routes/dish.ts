import type { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { GoodsAttr, GoodsMeal, GoodsSku, MealGoods } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { Path, type StoreParams } from "#/router/path";

/** What a form of new dishes closes with after a save: "again" asks for another empty form. */
type Saved = true | "again";
/** What an editor of one part of a dish is given; it closes with the part's new value. */
interface PartParams<T> {
  data: T[] | null;
  goodsName: string | null;
}
/** For a set meal's dishes, the store whose menu they come from. */
interface MealParams {
  merchant: MerchantList | null;
}

/** Dish management. */
export const dish = {
  dishManagerPage: new Path<StoreParams>("/dishManagerPage"),
  /** With the source "selected" it closes with the category that was tapped. */
  dishCategoryManagerPage: new Path<StoreParams & { source?: "manage" | "selected" }, CategoryModel>(
    "/dishCategoryManagerPage",
  ),
  /** Without an id it makes a category. */
  dishCategoryEditPage: new Path<StoreParams & { id?: Id }>("/dishCategoryEditPage"),
  /** The kinds of new dishes. */
  dishTypePage: new Path<StoreParams>("/dishTypePage"),
  dishesAddPage: new Path<StoreParams, Saved>("/dishesAddPage"),
  dishesAddWeighPage: new Path<StoreParams, Saved>("/dishesAddWeighPage"),
  dishesAddPackagePage: new Path<StoreParams, Saved>("/dishesAddPackagePage"),
  /** Both close with true when the dish was changed or deleted. */
  dishesEditPage: new Path<StoreParams & { goodsId: Id }, Saved>("/dishesEditPage"),
  dishesEditPackagePage: new Path<StoreParams & { goodsId: Id }, Saved>("/dishesEditPackagePage"),
  dishBatchCreatePage: new Path<StoreParams, true>("/dishBatchCreatePage"),
  dishSkuPage: new Path<PartParams<GoodsSku> & { source: "normal" | "weigh" }, GoodsSku[]>("/dishSkuPage"),
  dishAttributePage: new Path<PartParams<GoodsAttr>, GoodsAttr[]>("/dishAttributePage"),
  dishAddComboPage: new Path<PartParams<GoodsMeal> & MealParams, GoodsMeal[]>("/dishAddComboPage"),
  /** The dishes of one group of a set meal. */
  dishSelectPage: new Path<{ data: MealGoods[] | null } & MealParams, MealGoods[]>("/dishSelectPage"),
  mealGoodsSearchPage: new Path<{ data: MealGoods[] | null } & MealParams, MealGoods[]>("/mealGoodsSearchPage"),
  dishesInventoryPage: new Path<StoreParams>("/dishesInventoryPage"),
  goodsSkuInventoryPage: new Path<StoreParams>("/goodsSkuInventoryPage"),
};
