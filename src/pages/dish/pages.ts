import { route } from "../../router/path";
import { Routes } from "../../router/routes";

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
];
