import { id, int, or, readOnly, real, record, sparse, text } from "#/model/record";
import { tidy } from "#/utils/num_util";

/** The header of a delivery that is being edited. Its lines are in the cart. */
export class DeliveryRecordBean extends record({
  /** Who has ordered. */
  merchantCode: text,
  merchantName: text,
  /** Who delivers. */
  supplierId: id,
  supplierCode: text,
  supplierName: text,
  /** The purchase order's number, and its deposit. */
  relationRecordNo: text,
  earnestMoney: real,
  remark: text,
}) {}

/** A line in the cart, and as it is sent. */
export class DeliveryGoodsBean extends record({
  goodsId: sparse(id),
  goodsPackageId: sparse(id),
  goodsName: text,
  goodsCode: text,
  goodsBarcode: text,
  categoryName: sparse(text),
  brandName: text,
  goodsType: int,
  packageFactor: real,
  /** What was ordered. */
  purchaseQuantity: real,
  /** Stock units in one purchase unit. */
  purchaseFactor: or(real, 1),
  /** What is delivered: in purchase units, then in stock units. */
  deliveryNumber: real,
  stockOutCnt: real,
  purchaseAmt: real,
  /** The price of one stock unit. */
  purchasePrice: real,
  goodsShelfLife: sparse(int),
  inputTaxRate: sparse(real),
  untaxedPrice: sparse(real),
  untaxedAmount: sparse(real),
  orderAmount: real,
  /** The stock units that a saved delivery shows. */
  deliveryQuantity: readOnly(real),
}) {}

/**
 * Converts purchase units to stock units. `deliveryNumber` has four decimals, so 20 pieces in cases of 12 arrive as 1.6667. If
 * the result is within that rounding error of a `known` count, that count is returned: 20, not 20.0004.
 */
export function stockUnitsOf(deliveryNumber: number, purchaseFactor: number, ...known: (number | null)[]) {
  const product = tidy(deliveryNumber * purchaseFactor);
  return known.find((count) => count !== null && Math.abs(count - product) < purchaseFactor / 10_000) ?? product;
}

/** What the lines of an order and of a saved delivery have in common. */
export const deliveredGoods = {
  goodsId: id,
  goodsPackageId: id,
  goodsName: text,
  goodsCode: text,
  goodsBarcode: text,
  goodsType: int,
  packageFactor: real,
  purchaseQuantity: real,
  deliveryNumber: real,
  goodsShelfLife: int,
  untaxedPrice: real,
  untaxedAmount: real,
};

type Delivered = Pick<DeliveryGoodsBean, keyof typeof deliveredGoods>;

export const deliveredOf = (line: Delivered) =>
  Object.fromEntries(Object.keys(deliveredGoods).map((key) => [key, line[key as keyof Delivered]])) as Delivered;
