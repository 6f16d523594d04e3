import { shallowReactive } from "vue";
import { onSessionEnd } from "#/global";
import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { PurchaseRecordBean } from "#/model/purchase/purchase_record_bean";
import type { PurchaseFormParams } from "#/router/routes/purchase";
import { cut4, documentStore } from "#/services/stock/documents";
import { GoodsCart } from "#/services/stock/goods_cart";
import { tidy } from "#/utils/num_util";

/** What "+" adds: the purchase factor, and the first time at least the minimum order. */
export const getAutoAddCnt = ({ unit }: PurchaseGoods, first: boolean) =>
  unit ? Math.max(unit.purchaseFactor, first ? unit.minQuantity : 0) : 0;

/** What "−" takes away: the purchase factor, or the whole minimum order where less than that would be left. */
export function getAutoDelCnt({ unit, stockInCnt }: PurchaseGoods) {
  if (!unit) return 0;
  const { purchaseFactor, minQuantity } = unit;
  return purchaseFactor >= minQuantity || tidy(stockInCnt - purchaseFactor) >= minQuantity
    ? purchaseFactor
    : minQuantity;
}

class PurchaseCart extends GoodsCart<PurchaseGoods> {
  readonly recordBean = shallowReactive(new PurchaseRecordBean());

  protected override get head() {
    return this.recordBean;
  }

  /** Starts a new header, discarding the previous order's. */
  setPurchaseRecord(order: PurchaseFormParams) {
    const { supplierCode = null, supplierName = null, supplierMerchantType = null, earnestMoney = null } = order;
    const head = { ...documentStore(order), supplierCode, supplierName, supplierMerchantType, earnestMoney };
    Object.assign(this.recordBean, new PurchaseRecordBean(head));
  }
}

/** The purchase order that is being made, while the user moves between its pages. */
export const PurchaseGoodsManager = new PurchaseCart({
  barcode: (line) => line.goodsBarcode,
  count: "stockInCnt",
  amount: "stockInAmount",
  price(line) {
    line.purchaseCnt = cut4(line.stockInCnt);
    line.stockInAmount = cut4(line.purchaseCnt * (line.stockInPrice ?? 0));
  },
});

onSessionEnd(() => {
  PurchaseGoodsManager.clear();
  Object.assign(PurchaseGoodsManager.recordBean, new PurchaseRecordBean());
});
