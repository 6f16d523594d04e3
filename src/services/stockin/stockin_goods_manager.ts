import { shallowReactive } from "vue";
import { onSessionEnd } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { StockInRecordBean } from "#/model/stockin/stockin_record_bean";
import type { StockInFormParams } from "#/router/routes/stockin";
import { documentStore } from "#/services/stock/documents";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";

class StockInCart extends GoodsCart<Goods> {
  readonly stockInRecord = shallowReactive(new StockInRecordBean());

  protected override get head() {
    return this.stockInRecord;
  }

  /** Starts a new header, discarding the previous document's. */
  setStockInRecord({ supplierId = null, supplierName = "", ...store }: StockInFormParams) {
    Object.assign(this.stockInRecord, new StockInRecordBean({ supplierId, supplierName, ...documentStore(store) }));
  }
}

/** The stock-in document that is being made, while the user moves between its pages. */
export const StockInGoodsManager = new StockInCart(PRICED_GOODS);

onSessionEnd(() => {
  StockInGoodsManager.clear();
  Object.assign(StockInGoodsManager.stockInRecord, new StockInRecordBean());
});
