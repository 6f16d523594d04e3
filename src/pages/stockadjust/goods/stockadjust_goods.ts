import type { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import { StockAdjustGoodsManager as cart } from "#/services/stockadjust/stockadjust_goods_manager";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import type { Counting, GoodsSource } from "#/widgets/stock/goods_source";
import { PRICED_COUNTING, STORED_COUNTING, storeGoods } from "#/widgets/stock/priced_goods";

export const adjustGoods: GoodsSource<Goods> = {
  ...PRICED_COUNTING,
  ...storeGoods(() => cart.recordBean.merchantCode),
  cart,
  picker: Routes.stockAdjustGoodsManagerPage,
  search: Routes.stockAdjustGoodsSearchPage,
  edit: Routes.stockAdjustGoodsEditPage,
};

/** The lines of a stored document. */
export const storedGoods: Counting<Goods> = { ...STORED_COUNTING, cart, edit: Routes.stockAdjustRecordGoodsEditPage };

export const StockAdjustGoodsManagerPage = goodsPickerPage("StockAdjustGoodsManagerPage", adjustGoods);
export const StockAdjustGoodsSearchPage = goodsSearchPage("StockAdjustGoodsSearchPage", adjustGoods);
export const StockAdjustGoodsEditPage = goodsEditPage("StockAdjustGoodsEditPage", adjustGoods);
export const StockAdjustRecordGoodsEditPage = goodsEditPage("StockAdjustRecordGoodsEditPage", storedGoods);
