import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { DishSearchView } from "#/pages/dish/dish_search";
import type { SkuGoodsModel } from "#/pages/dish/sku_goods_model";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { skuSearch } from "./sku_search";
import { SkuStockItem } from "./sku_stock";

const WORDS = { restore: "置满", sellOut: "沽清", mark: "已沽清" };

/** Finds SKUs by their dish's name, to take them off sale or put them back. */
export const GoodsSkuInventorySearchPage = page<StoreParams>("GoodsSkuInventorySearchPage", ({ data = null }, self) => {
  const { state, change } = skuSearch(data);
  const row = (item: SkuGoodsModel) => (
    <SkuStockItem key={String(item.sku.skuId)} item={item} words={WORDS} onChange={change} />
  );
  const end = () => (
    <Button plain onClick={() => self.leave()}>
      取消
    </Button>
  );
  return () => (
    <PageFrame background="var(--card)">
      <DishSearchView state={state} row={row} placeholder="输入商品名称" v-slots={{ end }} />
    </PageFrame>
  );
});
