import { shallowReactive } from "vue";
import { onSessionEnd } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { StockAdjustRecordBean } from "#/model/stockadjust/stockadjust_record_bean";
import type { StockAdjustFormParams } from "#/router/routes/stockadjust";
import { documentStore } from "#/services/stock/documents";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";

class StockAdjustCart extends GoodsCart<Goods> {
  readonly recordBean = shallowReactive(new StockAdjustRecordBean());

  protected override get head() {
    return this.recordBean;
  }

  /** Starts a new header, discarding the previous document's. */
  setStockAdjustRecord({ adjustmentType = null, recordType = null, ...store }: StockAdjustFormParams) {
    Object.assign(this.recordBean, new StockAdjustRecordBean({ adjustmentType, recordType, ...documentStore(store) }));
  }
}

/** The adjustment that is being made, while the user moves between its pages. */
export const StockAdjustGoodsManager = new StockAdjustCart(PRICED_GOODS);

onSessionEnd(() => {
  StockAdjustGoodsManager.clear();
  Object.assign(StockAdjustGoodsManager.recordBean, new StockAdjustRecordBean());
});
