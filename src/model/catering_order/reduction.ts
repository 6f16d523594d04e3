import type { CouponConsumes } from "./coupon_consume_resp";

/**
 * What the cashier grants on a whole order. A rate is in tenths of the price: at 8 the guest pays 80 % of what can be discounted, and
 * 0 and 10 grant nothing.
 */
export type Granted = { kind: "none" } | { kind: "rate"; rate: number } | { kind: "relief"; relief: number };

/** What lowers an order's price: something granted, or vouchers that were redeemed for it. */
export type Reduction = Granted | { kind: "coupons"; coupons: readonly CouponConsumes[] };
