import { shallowReactive } from "vue";
import { onSessionEnd } from "#/global";
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import type { Id } from "#/model/record";

// Vouchers that were redeemed for a meal which is not paid yet. They are already used up, so no screen may drop them without
// asking. They are stored by holder: an order number, `CART`, or `atTable(…)`.

interface Redeemed {
  coupons: readonly CouponConsumes[];
  /** The response to a redemption was lost: more vouchers may be used up than are listed. */
  hasUnknown: boolean;
}
const NONE: Redeemed = { coupons: [], hasUnknown: false };

const held = shallowReactive(new Map<string, Redeemed>());
onSessionEnd(() => held.clear());

/** The voucher codes whose last redemption got no response: it may have used vouchers up. */
export const unansweredCodes = new Set<string>();
onSessionEnd(() => unansweredCodes.clear());

/** The holder while the order is still a cart. */
export const CART = "cart";
/** The holder for guests who have no order yet, while the cart is used for other guests at their table. */
export const atTable = (tableId: Id) => `table ${tableId}`;

export const couponsOf = (holder: string) => (held.get(holder) ?? NONE).coupons;
export const hasUnknownCoupons = (holder: string) => (held.get(holder) ?? NONE).hasUnknown;
/** Whether any vouchers were, or may have been, redeemed for this holder. */
export const hasCoupons = (holder: string) => held.has(holder);

export function addCoupons(holder: string, { coupons, hasUnknown }: Redeemed) {
  if (!coupons.length && !hasUnknown) return;
  held.set(holder, {
    coupons: [...couponsOf(holder), ...coupons],
    hasUnknown: hasUnknown || hasUnknownCoupons(holder),
  });
}

export const forgetCoupons = (holder: string) => void held.delete(holder);

export function moveCoupons(from: string, to: string) {
  const moved = held.get(from) ?? NONE;
  forgetCoupons(from);
  addCoupons(to, moved);
}
