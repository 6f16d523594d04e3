import { PurchaseGoodsPackage, purchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { id, list, part, real, record, sparse, text } from "#/model/record";

/** A line of a saved purchase order. */
export class PurchaseRecordGoods extends record({
  ...purchaseGoods,
  goodsPackageId: id,
  purchaseAmt: text,
  deliveryPrice: real,
  /** How many purchase units are delivered for the pieces ordered. */
  deliveryNumber: real,
  packageFactor: real,
  originWholesalePrice: real,
  packageResponseList: sparse(list(part(() => PurchaseGoodsPackage))),
}) {}
