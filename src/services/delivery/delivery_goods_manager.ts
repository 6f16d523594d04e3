import { shallowReactive } from "vue";
import { onSessionEnd } from "#/global";
import { type DeliveryGoodsBean, DeliveryRecordBean, stockUnitsOf } from "#/model/delivery/delivery_record_bean";
import type { RelationOrder } from "#/model/delivery/relation_purchase_record_detail_resp";
import type { DeliveryFormParams } from "#/router/routes/delivery";
import { cut4, documentStore } from "#/services/stock/documents";
import { GoodsCart } from "#/services/stock/goods_cart";

class DeliveryCart extends GoodsCart<DeliveryGoodsBean> {
  readonly deliveryRecord = shallowReactive(new DeliveryRecordBean());

  protected override get head() {
    return this.deliveryRecord;
  }

  /** Starts a new header, discarding the previous delivery's. */
  setDeliveryRecord(delivery: DeliveryFormParams) {
    const { supplierCode = null, supplierName = null, relationRecordNo = null } = delivery;
    const head = { ...documentStore(delivery), supplierCode, supplierName, relationRecordNo };
    Object.assign(this.deliveryRecord, new DeliveryRecordBean(head));
  }

  /** Copies a purchase order's store, supplier, deposit and lines. The remark is kept. */
  takeOrder({ record, list }: RelationOrder) {
    const { merchantCode, merchantName, supplierId, supplierCode, supplierName } = record;
    Object.assign(this.deliveryRecord, {
      merchantCode,
      merchantName,
      supplierId,
      supplierCode,
      supplierName,
      relationRecordNo: record.recordNo,
      earnestMoney: record.depositAmt,
    });
    this.setNewGoodsList(list.map((line) => line.toDeliveryGoods()));
    this.keep();
  }
}

/** A line can come with its stock units only. */
const deliveryNumberOf = ({ stockOutCnt, purchaseFactor }: DeliveryGoodsBean) =>
  cut4((stockOutCnt ?? 0) / (purchaseFactor || 1));

/** The delivery that is being made, while the user moves between its pages. */
export const DeliveryGoodsManager = new DeliveryCart({
  barcode: (line) => line.goodsBarcode,
  count: "deliveryNumber",
  uncounted: deliveryNumberOf,
  amount: "orderAmount",
  price(line) {
    line.deliveryNumber ??= deliveryNumberOf(line);
    line.stockOutCnt = cut4(
      stockUnitsOf(line.deliveryNumber, line.purchaseFactor, line.stockOutCnt, line.purchaseQuantity),
    );
    line.deliveryQuantity = line.stockOutCnt;
    line.orderAmount = cut4(line.stockOutCnt * (line.purchasePrice ?? 0));
    line.untaxedAmount = cut4(line.stockOutCnt * (line.untaxedPrice ?? 0));
  },
  // What was ordered and is not delivered stays in the delivery, with 0.
  keepsZero: true,
});

onSessionEnd(() => {
  DeliveryGoodsManager.clear();
  Object.assign(DeliveryGoodsManager.deliveryRecord, new DeliveryRecordBean());
});
