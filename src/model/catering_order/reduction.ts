import type { CouponConsumes } from "./coupon_consume_resp";

/**
 * A manual discount on a whole order: a rate, or a fixed amount ("relief"). A rate is in tenths of the price: at 8 the guest
 * pays 80 % of the discountable amount; 0 and 10 mean no discount.
 */
export type Granted = { kind: "none" } | { kind: "rate"; rate: number } | { kind: "relief"; relief: number };

/** What lowers an order's price: a manual discount, or redeemed vouchers. */
export type Reduction = Granted | { kind: "coupons"; coupons: readonly CouponConsumes[] };
