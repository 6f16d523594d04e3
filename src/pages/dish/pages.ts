import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const forms = () => import("./goods/dish_form_pages");
const pickers = () => import("./package/dish_select_page");

export default [
  route(Routes.dishManagerPage, async () => (await import("./dish_manager_page")).DishManagerPage),
  route(Routes.dishTypePage, async () => (await import("./type/dish_type_page")).DishTypePage),
  route(
    Routes.dishCategoryManagerPage,
    async () => (await import("./category/dish_category_manager_page")).DishCategoryManagerPage,
  ),
  route(
    Routes.dishCategoryEditPage,
    async () => (await import("./category/dish_category_edit_page")).DishCategoryEditPage,
  ),
  route(
    Routes.dishesInventoryPage,
    async () => (await import("./inventory/dishes_inventory_page")).DishesInventoryPage,
  ),
  route(
    Routes.goodsSkuInventoryPage,
    async () => (await import("./inventory/goods_sku_inventory_page")).GoodsSkuInventoryPage,
  ),
  route(Routes.dishSelectPage, async () => (await pickers()).DishSelectPage),
  route(Routes.mealGoodsSearchPage, async () => (await pickers()).MealGoodsSearchPage),
  route(Routes.dishesAddPage, async () => (await forms()).DishesAddPage),
  route(Routes.dishesAddWeighPage, async () => (await forms()).DishesAddWeighPage),
  route(Routes.dishesAddPackagePage, async () => (await forms()).DishesAddPackagePage),
  route(Routes.dishesEditPage, async () => (await forms()).DishesEditPage),
  route(Routes.dishesEditPackagePage, async () => (await forms()).DishesEditPackagePage),
  route(Routes.dishBatchCreatePage, async () => (await import("./goods/dish_batch_create_page")).DishBatchCreatePage),
  route(Routes.dishSkuPage, async () => (await import("./goods/dish_sku_page")).DishSkuPage),
  route(Routes.dishAttributePage, async () => (await import("./goods/dish_attribute_page")).DishAttributePage),
  route(Routes.dishAddComboPage, async () => (await import("./goods/dish_add_combo_page")).DishAddComboPage),
];
