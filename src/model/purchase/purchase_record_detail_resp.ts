import { openReply } from "#/model/base_resp";
import { purchaseGoods, purchaseUnit } from "#/model/goods/purchasegoods_query_resp";
import { id, int, list, or, part, real, record, sparse, text } from "#/model/record";
import { purchaseHead } from "./purchase_record_list_resp";

/** A purchase unit of a saved line. Keys that are absent stay absent when it is sent back. */
export class PurchaseRecordPackage extends record(purchaseUnit) {}

/** A line of a saved purchase order. */
export class PurchaseRecordGoods extends record({
  ...purchaseGoods,
  goodsPackageId: id,
  purchaseCnt: real,
  purchaseAmt: text,
  deliveryPrice: real,
  /** How many purchase units are delivered for the pieces ordered. */
  deliveryNumber: real,
  packageFactor: real,
  originWholesalePrice: real,
  packageResponseList: sparse(list(part(() => PurchaseRecordPackage))),
}) {
  /** The unit that was ordered: the last with the line's barcode. If none has it, the first, which is the one that is bought. */
  get unit() {
    const units = this.packageResponseList ?? [];
    return units.filter(({ goodsBarcode }) => goodsBarcode === this.goodsBarcode).pop() ?? units[0];
  }
}

export class PurchaseRecordDetail extends record({
  ...purchaseHead,
  superMerchantCode: text,
  supplierType: int,
  operatorId: id,
  operatorName: text,
  auditOperatorName: text,
  auditTime: text,
  validityDate: text,
  remark: text,
  /** The deposit. */
  orderMoney: or(real, 0),
  detailResponseList: list(part(() => PurchaseRecordGoods)),
}) {}

export class PurchaseRecordDetailResp extends openReply({ result: part(() => PurchaseRecordDetail) }) {}
