import { Path, type StoreParams } from "../path";

/** Dish management. */
export const dish = {
  dishManagerPage: new Path<StoreParams>("/dishManagerPage"),
  dishCategoryManagerPage: new Path<StoreParams>("/dishCategoryManagerPage"),
  dishCategoryEditPage: new Path<StoreParams>("/dishCategoryEditPage"),
  dishesAddPage: new Path<StoreParams>("/dishesAddPage"),
  dishSkuPage: new Path<StoreParams>("/dishSkuPage"),
  dishAttributePage: new Path<StoreParams>("/dishAttributePage"),
  dishesEditPage: new Path<StoreParams>("/dishesEditPage"),
  dishBatchCreatePage: new Path<StoreParams>("/dishBatchCreatePage"),
  dishTypePage: new Path<StoreParams>("/dishTypePage"),
  dishesAddWeighPage: new Path<StoreParams>("/dishesAddWeighPage"),
  dishesAddPackagePage: new Path<StoreParams>("/dishesAddPackagePage"),
  dishSelectPage: new Path<StoreParams>("/dishSelectPage"),
  dishAddComboPage: new Path<StoreParams>("/dishAddComboPage"),
  dishesEditPackagePage: new Path<StoreParams>("/dishesEditPackagePage"),
  mealGoodsSearchPage: new Path<StoreParams>("/mealGoodsSearchPage"),
  dishesInventoryPage: new Path<StoreParams>("/dishesInventoryPage"),
  goodsSkuInventoryPage: new Path<StoreParams>("/goodsSkuInventoryPage"),
};
