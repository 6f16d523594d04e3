import { shallowReactive } from "vue";
import { onSessionEnd } from "#/global";
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";

/** Vouchers that guests have given for an order which is not paid yet. They are used up, so no screen may forget them. */
const redeemed = shallowReactive(new Map<string, readonly CouponConsumes[]>());
onSessionEnd(() => redeemed.clear());

/** In place of an order's number: the order that is still a cart. */
export const CART = "cart";

export const couponsOf = (order: string) => redeemed.get(order) ?? [];
export const addCoupons = (order: string, coupons: CouponConsumes[]) =>
  void redeemed.set(order, [...couponsOf(order), ...coupons]);
/** The cart is over. */
export const forgetCoupons = () => void redeemed.delete(CART);

/** The cart became an order. */
export function moveCoupons(orderNo: string) {
  addCoupons(orderNo, [...couponsOf(CART)]);
  forgetCoupons();
}
