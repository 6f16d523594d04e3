import { int, list, or, part, record, sparse, text } from "#/model/record";

const none = or(text, "");

/** A dish on a receipt. */
export class Goods extends record({ goodsName: text, goodsPrice: text, count: int, remark: text }) {}

/** What the dishes of one category cost together. */
export class Subtotals extends record({ cateName: text, catePrice: text }) {}

/** A receipt, as a terminal's built-in printer takes it. Amounts are texts, and are printed unchanged. */
export class StatementEntity extends record({
  /** 1: the order is paid. */
  orderType: int,
  tableNo: none,
  openingTime: none,
  checkOutTime: none,
  orderRemark: none,
  goodsList: sparse(list(part(() => Goods))),
  cateList: sparse(list(part(() => Subtotals))),
  totalConsumption: text,
  preferential: text,
  /** What was received. */
  allPrice: text,
  cashPrice: none,
  orderNo: none,
  cashier: none,
  store: text,
  address: none,
  phone: none,
  printTime: text,
  payType: text,
  tableFee: text,
  tablewareAmt: text,
  packAmt: text,
  discountNum: text,
  couponList: list(text),
  /** The platform whose vouchers were redeemed. */
  discountType: text,
  reliefAmt: text,
  /** 0 paid after the meal, 1 paid first. */
  business_type: text,
}) {}

/** The discount details that the checkout passes to the receipt, in addition to the order's own data. */
export interface CheckoutFacts {
  discountNum: number;
  reliefAmt: number;
  /** The platform of the redeemed vouchers; 0 for none. */
  couponType: number;
  coupons: string[];
  /** 1: it was paid first. */
  businessType: 0 | 1;
}
