import * as Requests from "#/api/network/requests/dish";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { FlatButton } from "#/common/widgets/buttons";
import { PageFrame } from "#/common/widgets/page_frame";
import { DishSearch, DishSearchView } from "#/pages/dish/dish_search";
import { type SkuGoodsModel, skusOf } from "#/pages/dish/sku_goods_model";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { merchantCodeFor } from "#/services/catering_store";
import { SkuStockItem, setSkuStatus } from "./sku_stock";

const WORDS = { restore: "置满", sellOut: "沽清", mark: "已沽清" };

/** The same by the dish's name. What is not on the shelf is left out. */
export const GoodsSkuInventorySearchPage = page<StoreParams>("GoodsSkuInventorySearchPage", ({ data = null }, self) => {
  const state = new DishSearch(async (keyword) => {
    const body = { keyword, merchant_code: merchantCodeFor(data) ?? "" };
    const reply = await Requests.requestGoodsStoreList(body);
    if (!okOrToast(reply, ONLY_200)) return null;
    return skusOf((reply.data?.dishes ?? []).filter(({ goodsStatus }) => goodsStatus !== 1));
  });
  const change = async (item: SkuGoodsModel, status: number) => {
    await setSkuStatus(data, item, status);
    await state.list.reload();
  };
  const row = (item: SkuGoodsModel) => (
    <SkuStockItem key={String(item.sku.skuId)} item={item} words={WORDS} onChange={change} />
  );
  const end = () => <FlatButton onClick={() => self.close()}>取消</FlatButton>;
  return () => (
    <PageFrame background="var(--card)">
      <DishSearchView state={state} row={row} placeholder="输入商品名称" v-slots={{ end }} />
    </PageFrame>
  );
});
