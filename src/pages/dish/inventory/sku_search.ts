import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import type { MerchantList } from "#/model/merchant_list_resp";
import { SaleStatus } from "#/pages/dish/dish_codes";
import { DishSearch } from "#/pages/dish/dish_search_state";
import { type SkuGoodsModel, skusOf } from "#/pages/dish/sku_goods_model";
import { cateringStoreOrAll } from "#/services/store_scope";
import { setSkuStatus } from "./sku_stock";

/** The search for SKUs by their dish's name, and the change of one's status. Dishes off the shelf are left out. */
export function skuSearch(store: MerchantList | null) {
  // Unlike the main page, the search always sends merchant_code, also when it saves.
  const merchantCode = cateringStoreOrAll(store) ?? "";
  const state = new DishSearch(async (keyword) => {
    const reply = await Requests.requestGoodsStoreList({ keyword, merchant_code: merchantCode });
    if (!okOrToast(reply, ONLY_200)) return null;
    return skusOf(
      (reply.data?.topLevelDishes() ?? []).filter(({ goodsStatus }) => goodsStatus !== SaleStatus.offShelf),
    );
  });
  const change = async (item: SkuGoodsModel, status: number) => {
    await setSkuStatus(merchantCode, item, status);
    await state.list.reload();
  };
  return { state, change };
}
