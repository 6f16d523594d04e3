import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, record, sparse, text } from "#/model/record";

/** A unit in which goods are bought, with what the buyer wants to know of it. */
export class PurchaseGoodsPackage extends record({
  /** None for the goods' own unit. */
  goodsPackageId: id,
  goodsUnitId: id,
  goodsUnitName: text,
  packageFactor: real,
  /** The step in which the count rises. */
  purchaseFactor: or(real, 1),
  goodsBarcode: text,
  packageName: text,
  wholesalePrice: or(real, 0),
  originWholesalePrice: or(real, 0),
  /** The smallest count that can be ordered. */
  minQuantity: or(real, 0),
  averageSale: text,
  thisWeekSale: text,
  lastWeekSale: text,
  thisMonthSale: text,
  lastMonthSale: text,
  fifteenSum: text,
  recentPurchaseCnt: real,
  hasChoosed: int,
}) {}

/** What goods are in every record of purchasing. */
export const purchaseGoods = {
  goodsId: id,
  goodsCode: text,
  goodsBarcode: text,
  goodsName: text,
  goodsCategoryId: id,
  goodsCategoryCode: text,
  goodsCategoryName: text,
  goodsBrandId: id,
  goodsBrandName: text,
  /** The stock of the supplier; the buyer's arrives as text. */
  stock: real,
  askStock: text,
  purchaseCnt: or(real, 0),
};

/** Goods offered for purchase, and the line of the purchase cart. */
export class PurchaseGoods extends record({
  ...purchaseGoods,
  goodsSpec: text,
  /** The first is the unit that is bought. */
  packageResponseList: sparse(list(part(() => PurchaseGoodsPackage))),
  stockInCnt: or(real, 0),
  stockInPrice: real,
  stockInAmount: or(real, 0),
}) {}

export class PurchaseGoodsQueryResp extends openReply({ result: list(part(() => PurchaseGoods)) }) {}
