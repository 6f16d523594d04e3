import { CategoryListState } from "#/common/widgets/category_list_state";
import { CategoryModel } from "#/model/dish/dish_category_list_resp";
import type { GoodsModel } from "#/model/dish/dish_goods_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as CategoryManager from "#/services/goods/category_manager";
import * as DishManager from "#/services/goods/dish_manager";
import { cateringStoreOrAll } from "#/services/store_scope";

const ALL = new CategoryModel({ name: "全部" });

/** All that a store sells, below "全部" and by category: a row for each dish, or whatever `rowsOf` makes of them. */
export const menuList = <T>(
  store: MerchantList | null,
  rowsOf: (dishes: GoodsModel[]) => T[],
  keyOf: (row: T) => unknown,
) =>
  new CategoryListState<CategoryModel, T>(
    async () => {
      const nodes = await CategoryManager.dishRefresh(store);
      return nodes && [{ key: "all", label: "全部", data: ALL }, ...nodes];
    },
    async ({ id: categoryId }, page) => {
      const answer = await DishManager.queryDishPage(cateringStoreOrAll(store) ?? "", page, {
        categoryId,
        pageSize: 1000,
      });
      return answer && { ...answer, rows: rowsOf(answer.rows) };
    },
    keyOf,
  );
