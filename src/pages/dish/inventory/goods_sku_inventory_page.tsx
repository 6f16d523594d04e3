import { Button } from "#/common/widgets/button";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { SkuGoodsModel } from "#/pages/dish/sku_goods_model";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { cateringStoreOrAll } from "#/services/store_scope";
import { GoodsSkuInventorySearchPage } from "./goods_sku_inventory_search_page";
import { skuList } from "./sku_list";
import { SkuStockItem, setSkuStatus } from "./sku_stock";

const WORDS = { restore: "售卖", sellOut: "售罄", mark: "售罄" };

/** Takes single SKUs of a store's dishes off sale, and puts them back. */
export const GoodsSkuInventoryPage = page<StoreParams>("GoodsSkuInventoryPage", ({ data = null }) => {
  const state = skuList(data);
  const change = async (item: SkuGoodsModel, status: number) => {
    await setSkuStatus(cateringStoreOrAll(data), item, status);
    await state.list?.reload();
  };
  const search = async () => {
    await Application.showPage(GoodsSkuInventorySearchPage, { data }, { look: "rise" }).result;
    await state.list?.reload();
  };

  const row = (item: SkuGoodsModel) => (
    <SkuStockItem key={String(item.sku.skuId)} item={item} words={WORDS} onChange={change} />
  );
  const actions = () => <Button plain icon="ic_order_search" aria-label="搜索" onClick={search} />;
  return () => (
    <PageFrame
      title="售罄管理"
      background="var(--card)"
      v-slots={{
        actions,
        default: () => <CategoryListView state={state} row={row} v-slots={{ head: () => null }} />,
      }}
    />
  );
});
