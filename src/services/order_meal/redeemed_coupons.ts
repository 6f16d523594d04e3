import { shallowReactive } from "vue";
import { onSessionEnd } from "../../global";
import type { CouponConsumes } from "../../model/order/coupon_consume_resp";

/** Vouchers that guests have given for an order which is not paid yet. They are used up, so no screen may forget them. */
const redeemed = shallowReactive(new Map<string, readonly CouponConsumes[]>());
onSessionEnd(() => redeemed.clear());

/** In place of an order's number: the order that is still a cart. */
export const CART = "cart";

export const couponsOf = (order: string) => redeemed.get(order) ?? [];
export const addCoupons = (order: string, coupons: CouponConsumes[]) =>
  void redeemed.set(order, [...couponsOf(order), ...coupons]);
/** The order is paid, or given up. */
export const forgetCoupons = (order: string) => void redeemed.delete(order);

/** The cart became an order. */
export function moveCoupons(orderNo: string) {
  const coupons = couponsOf(CART);
  if (coupons.length) redeemed.set(orderNo, coupons);
  forgetCoupons(CART);
}
