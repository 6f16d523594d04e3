import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { wholeList } from "#/common/base/page_readers";
import { CategoryListState } from "#/common/widgets/category_list_state";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { Id } from "#/model/record";
import { type SkuGoodsModel, skusOf } from "#/pages/dish/sku_goods_model";
import * as DishManager from "#/services/goods/dish_manager";
import { cateringStoreOrAll } from "#/services/store_scope";

const ALL = { key: "all", label: "全部", data: { categoryId: null } };

/** A store's SKUs, below "全部" and by top-level category. The categories come with the dishes; sub-categories are left out. */
export function skuList(store: MerchantList | null) {
  const query = async (categoryId: Id) => {
    const reply = await DishManager.queryDishList(cateringStoreOrAll(store) ?? "", 1, {
      categoryId,
      pageSize: 1000,
    });
    return okOrToast(reply, ONLY_200) ? reply : null;
  };
  return new CategoryListState<{ categoryId: Id }, SkuGoodsModel>(
    async () => {
      const reply = await query(null);
      const nodes = (reply?.data?.list ?? []).map(({ categoryId, categoryName }) => {
        return { key: String(categoryId), label: categoryName ?? "", data: { categoryId } };
      });
      return reply && [ALL, ...nodes];
    },
    async ({ categoryId }) => {
      const reply = await query(categoryId);
      const rows = skusOf(reply?.data?.topLevelDishes(categoryId) ?? []);
      return reply && wholeList(rows);
    },
  );
}
