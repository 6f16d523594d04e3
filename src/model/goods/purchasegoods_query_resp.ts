import { openReply } from "#/model/base_resp";
import { id, int, list, or, part, real, record, sparse, text } from "#/model/record";

/** A unit in which goods are bought, with what the buyer wants to know of it. */
export const purchaseUnit = {
  /** None for the goods' own unit. */
  goodsPackageId: id,
  goodsUnitId: id,
  goodsUnitName: text,
  packageFactor: real,
  /** The step in which the count rises. */
  purchaseFactor: real,
  goodsBarcode: text,
  packageName: text,
  wholesalePrice: real,
  originWholesalePrice: real,
  /** The smallest count that can be ordered. */
  minQuantity: real,
  averageSale: text,
  thisWeekSale: text,
  lastWeekSale: text,
  thisMonthSale: text,
  lastMonthSale: text,
  fifteenSum: text,
  recentPurchaseCnt: real,
  hasChoosed: int,
};

export class PurchaseGoodsPackage extends record({
  ...purchaseUnit,
  purchaseFactor: or(real, 1),
  wholesalePrice: or(real, 0),
  originWholesalePrice: or(real, 0),
  minQuantity: or(real, 0),
}) {}

const units = list(part(() => PurchaseGoodsPackage));

/** The goods fields that all purchasing records have in common. */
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
};

/** Goods offered for purchase, and the line of the purchase cart. */
export class PurchaseGoods extends record({
  ...purchaseGoods,
  goodsSpec: text,
  packageResponseList: sparse(units),
  purchaseCnt: or(real, 0),
  stockInCnt: or(real, 0),
  stockInPrice: or<number | null>(
    real,
    (row) => units.read(row.packageResponseList, "packageResponseList")?.[0]?.wholesalePrice ?? null,
  ),
  stockInAmount: or(real, 0),
}) {
  /** The unit that is bought. */
  get unit() {
    return this.packageResponseList?.[0];
  }
}

export class PurchaseGoodsQueryResp extends openReply({ result: list(part(() => PurchaseGoods)) }) {}
