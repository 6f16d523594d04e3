/*
 * Shows a store's goods by category with stock and value, and opens search, filter and detail from
 * there. `InventoryManagerPageState` holds the store, the filter and the goods; the head and the
 * filter panel change them through `setStore` and `setFilter`. Each page opened from here gets the
 * current `state.store`, so it follows a change of store made after this page was opened.
 */
import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { CategoryListView } from "#/common/widgets/category_list_view";
import { PageFrame } from "#/common/widgets/page_frame";
import type { Goods } from "#/model/goods/goods_list_resp";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { amountText } from "#/utils/money";
import { wholeText } from "#/utils/num_util";
import { GoodsSearchBar } from "#/widgets/goods/goods_search_bar";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import { showInventoryFilterDialog } from "./inventory_filter_dialog";
import { InventoryManagerPageState } from "./inventory_manager_page_state";
import css from "./stock.module.css";

const StockRow = defineComponent((props: { goods: Goods; onOpen: (goods: Goods) => unknown }) => () => {
  const { goods, onOpen } = props;
  // Missing stock counts as 0, so the totals are 0 as well.
  const stock = goods.stock ?? 0;
  // Draws a price and its total side by side, for cost and for retail. With a stock of 4 and a
  // price of 2.50 the total is 10. A missing price counts as 0 in the total, but is passed as null
  // to the price text.
  const values = (priceLabel: string, totalLabel: string, price: number | null) => (
    <span class={css.values}>
      <span>
        {priceLabel}
        <b>{amountText(price, { format: "real" })}</b>
      </span>
      <span>
        {totalLabel}
        <b>{amountText(stock * (price ?? 0))}</b>
      </span>
    </span>
  );
  return (
    <button type="button" class={css.goods} onClick={() => onOpen(goods)}>
      <span class={css.top}>
        <span class={css.name}>{goods.goodsName}</span>
        <span class={css.stock}>
          库存：<b>{wholeText(stock)}</b>
        </span>
      </span>
      {values("成本价：", "存货成本：", goods.goodsCostPrice)}
      {values("零售价：", "可售总额：", goods.goodsPrice)}
    </button>
  );
});

/** A store's goods by category, with their stock and what it is worth. */
export const InventoryManagerPage = page<StoreParams>("InventoryManagerPage", ({ data = null }) => {
  const state = new InventoryManagerPageState(data);
  const open = ({ goodsId }: Goods) => Application.push(Routes.inventoryDetailPage, { goodsId, data: state.store });
  // A code leads straight to the goods found for it; an empty one opens the search page instead.
  const search = (barcode: string) =>
    barcode
      ? Application.push(Routes.goodsSearchPage, { barcode, source: "INVENTORY", data: state.store })
      : Application.push(Routes.goodsStockSearchPage, { data: state.store });
  const openFilter = async (event: MouseEvent) => {
    // `currentTarget` is read before the wait begins. The browser clears it once the event has
    // been handled, so it could not be read after the `await`.
    const filter = await showInventoryFilterDialog(event.currentTarget as Element);
    // A panel closed without values changes nothing. Confirming after 重置 still gives an object, so
    // `setFilter` is called then too.
    if (filter) state.setFilter(filter);
  };

  // The button's look shows whether a filter is set, even while the panel is closed.
  const actions = () => (
    <Button plain look={state.filter ? "main" : undefined} icon="ic_screen" aria-label="筛选" onClick={openFilter} />
  );
  const top = () => (
    <>
      <MerchantHead store={state.store} onChange={(store: MerchantList) => state.setStore(store)} />
      <GoodsSearchBar onSearch={search} />
    </>
  );
  // The goods id as key lets a row keep its element when the list grows or is filtered.
  const row = (goods: Goods) => <StockRow key={String(goods.goodsId)} goods={goods} onOpen={open} />;
  return () => (
    <PageFrame title="库存管理" background="var(--card)" v-slots={{ actions }}>
      <CategoryListView state={state.goods} row={row} v-slots={{ top }} />
    </PageFrame>
  );
});
