import { int, list, part, real, record, sparse, text } from "#/model/record";
import { readJson } from "#/utils/json";

/** A coupon of an outside platform that was redeemed for an order. */
export class DiscountCouponResp extends record({
  coupon_amt: real,
  coupon_cnt: int,
  coupon_code: text,
  coupon_consume_record_no: text,
  coupon_title: text,
}) {}

/** What `discount_type` says; others are discounts too. */
export const DISCOUNT = {
  /** A rate on the whole order, "整单8折". */
  rate: 0,
  /** An amount off the whole order. */
  relief: 1,
  coupons: 2,
  /** No discount: one more way by which the order was paid, with total_amount and payType. */
  payment: 4,
} as const;

/** How an order was discounted. The checkout leaves it as JSON text in the order's merchant remark. */
export class DiscountInfo extends record({
  discount_title: text,
  discount_amt: real,
  total_amount: real,
  discount_type: int,
  payType: int,
  discount_coupon: sparse(list(part(() => DiscountCouponResp))),
}) {}

const discounts = list(part(() => DiscountInfo));

/** The discounts in a merchant remark; null when it is a remark in words, or none. */
export function readDiscounts(remark: string | null | undefined): DiscountInfo[] | null {
  if (!/^\s*[[{]/.test(remark ?? "")) return null;
  try {
    const json = readJson(remark ?? "");
    return discounts.read(Array.isArray(json) ? json : [json], "merchant_remark");
  } catch {
    return null; // begins with a bracket, but is no such record
  }
}
