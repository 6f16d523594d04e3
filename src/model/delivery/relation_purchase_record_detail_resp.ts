import { openReply } from "#/model/base_resp";
import { list, or, part, real, realOf, record, text } from "#/model/record";
import { DeliveryGoodsBean, deliveredGoods, deliveredOf } from "./delivery_record_bean";
import type { RelationPurchaseRecord } from "./relation_purchase_record_list_resp";

/** A line of the purchase order that a delivery takes over. */
export class RelationPurchaseRecordGoods extends record({
  ...deliveredGoods,
  goodsCategoryName: text,
  goodsBrandName: text,
  purchaseFactor: or(realOf, 1),
  purchaseAmt: real,
  purchasePrice: real,
  inputTaxRate: real,
}) {
  /** At first, all that was ordered is delivered. */
  toDeliveryGoods() {
    const { purchaseFactor, purchaseAmt, purchasePrice, inputTaxRate } = this;
    return new DeliveryGoodsBean({
      ...deliveredOf(this),
      categoryName: this.goodsCategoryName,
      brandName: this.goodsBrandName,
      purchaseFactor,
      stockOutCnt: this.purchaseQuantity,
      purchaseAmt,
      purchasePrice,
      inputTaxRate,
      orderAmount: purchaseAmt,
    });
  }
}

export class RelationPurchaseRecordDetail extends record({ list: list(part(() => RelationPurchaseRecordGoods)) }) {}

/** A selected purchase order: the header comes from its list row, the lines from its detail. */
export interface RelationOrder {
  record: RelationPurchaseRecord;
  list: RelationPurchaseRecordGoods[];
}

export class RelationPurchaseRecordDetailResp extends openReply({ result: part(() => RelationPurchaseRecordDetail) }) {}
