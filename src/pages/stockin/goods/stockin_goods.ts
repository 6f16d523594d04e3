import type { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import * as GoodsManager from "#/services/goods/goods_manager";
import { StockInGoodsManager as cart } from "#/services/stockin/stockin_goods_manager";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import type { Counting, GoodsSource } from "#/widgets/stock/goods_source";
import { PRICED_COUNTING, STORED_COUNTING, storeGoods } from "#/widgets/stock/priced_goods";

const storeCode = () => cart.stockInRecord.merchantCode;

export const stockInGoods: GoodsSource<Goods> = {
  ...PRICED_COUNTING,
  ...storeGoods(storeCode),
  cart,
  picker: Routes.stockInGoodsManagerPage,
  search: Routes.stockInGoodsSearchPage,
  edit: Routes.stockInGoodsEditPage,
  async scan(barcode) {
    const answer = await GoodsManager.queryFastInventoryGoodsByBarcode({ barcode, merchantCode: storeCode() });
    if (!answer) return null;
    const [found] = answer;
    return found && cart.withCount(found.goods, GoodsManager.scannedPieces(barcode, found));
  },
};

/** The lines of a stored document. */
export const storedGoods: Counting<Goods> = { ...STORED_COUNTING, cart, edit: Routes.stockInRecordGoodsEditPage };

export const StockInGoodsManagerPage = goodsPickerPage("StockInGoodsManagerPage", stockInGoods);
export const StockInGoodsSearchPage = goodsSearchPage("StockInGoodsSearchPage", stockInGoods);
export const StockInGoodsEditPage = goodsEditPage("StockInGoodsEditPage", stockInGoods);
export const StockInRecordGoodsEditPage = goodsEditPage("StockInRecordGoodsEditPage", storedGoods);
