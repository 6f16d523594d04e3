/*
 * Reads a saved delivery's lines and converts them to cart lines and back. The fields common to
 * both pass through `deliveredOf`; the rest are renamed or worked out here.
 */
import { openReply } from "#/model/base_resp";
import { list, or, part, real, realOf, record, text } from "#/model/record";
import { DeliveryGoodsBean, deliveredGoods, deliveredOf, stockUnitsOf } from "./delivery_record_bean";

/** A line of a saved delivery. */
export class DeliveryRecordGoods extends record({
  ...deliveredGoods,
  brandName: text,
  purchaseFactor: or(realOf, 1),
  /** The price of one stock unit. */
  amount: real,
  orderAmount: real,
  /** In stock units. */
  deliveryQuantity: real,
}) {
  /**
   * With 1.6667 cases of 12, the product is 20.0004; a saved quantity of 20 lies within 0.0012 of
   * it, so `stockOutCnt` becomes 20. Without a `deliveryNumber` the saved quantity is taken as it
   * is.
   */
  toDeliveryGoods() {
    const { brandName, purchaseFactor, orderAmount, deliveryNumber, deliveryQuantity, purchaseQuantity } = this;
    return new DeliveryGoodsBean({
      ...deliveredOf(this),
      brandName,
      purchaseFactor,
      stockOutCnt:
        deliveryNumber === null
          ? deliveryQuantity
          : stockUnitsOf(deliveryNumber, purchaseFactor, deliveryQuantity, purchaseQuantity),
      purchaseAmt: orderAmount,
      purchasePrice: this.amount,
      orderAmount,
      deliveryQuantity,
    });
  }
}

/** A cart's line as a line of the saved delivery. */
export function toDeliveryRecordGoods(line: DeliveryGoodsBean) {
  // `stockOutCnt` and `purchaseAmt` are not carried over: toDeliveryGoods derives them again.
  const { brandName, purchaseFactor, purchasePrice: amount, orderAmount, deliveryQuantity } = line;
  return new DeliveryRecordGoods({
    ...deliveredOf(line),
    brandName,
    purchaseFactor,
    amount,
    orderAmount,
    deliveryQuantity,
  });
}

export class DeliveryRecordDetail extends record({ list: list(part(() => DeliveryRecordGoods)) }) {}

export class DeliveryRecordDetailResp extends openReply({ result: part(() => DeliveryRecordDetail) }) {}
