import { id, int, real, record, sparse, text } from "#/model/record";

/** The header of a purchase order that is being edited. Its lines are in the cart. */
export class PurchaseRecordBean extends record({
  /** Who asks for the goods. */
  merchantCode: text,
  merchantName: text,
  /** Who delivers them. */
  supplierCode: text,
  supplierName: text,
  supplierMerchantType: int,
  /** The deposit. */
  earnestMoney: real,
  remark: text,
}) {}

/** A line as it is sent. */
export class PurchaseGoodsBean extends record({
  supplierCode: text,
  goodsId: sparse(id),
  goodsPackageId: sparse(id),
  goodsName: text,
  goodsCode: text,
  goodsBarcode: text,
  goodsCategoryId: id,
  goodsCategoryCode: text,
  goodsCategoryName: text,
  goodsBrandId: id,
  goodsBrandName: text,
  goodsUnitId: id,
  goodsUnitName: text,
  /** The count divided by the purchase factor. */
  deliveryNumber: sparse(real),
  originWholesalePrice: sparse(real),
  purchaseCnt: sparse(real),
  purchasePrice: real,
  purchaseAmt: real,
  purchaseFactor: real,
  packageFactor: real,
  /** Always null. */
  retailPrice: real,
  recentPurchaseCnt: sparse(real),
}) {}
