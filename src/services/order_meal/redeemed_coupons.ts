import { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import type { Id } from "#/model/record";
import { amend, forget, recall, recalled, remember } from "#/services/unanswered";

// Vouchers that were redeemed for a meal which is not paid yet. They are already used up, so no screen may drop them without
// asking, and a restart must not lose them. They are stored by holder: an order number, a cart's key, or a cart's `place`.

interface Redeemed {
  coupons: readonly CouponConsumes[];
  /** The response to a redemption was lost: more vouchers may be used up than are listed. */
  hasUnknown: boolean;
}
interface Held extends Omit<Redeemed, "coupons"> {
  coupons: Pick<CouponConsumes, "couponCode" | "recordNo" | "couponTitle" | "channelType" | "faceAmt">[];
}
const HELD = "vouchers";

/** The holder for guests who have no order yet, while the cart is used for other guests at their table. */
export const atTable = (tableId: Id) => `table ${tableId}`;

/** Reads what was redeemed before the app was started. The functions below know only what has been read. */
export const readCoupons = () => recall(HELD);

const heldBy = (holder: string) => recalled<Held>(HELD, holder).map(({ content }) => content);
export const couponsOf = (holder: string) =>
  heldBy(holder).flatMap(({ coupons }) => coupons.map((one) => Object.assign(new CouponConsumes(), one)));
export const hasUnknownCoupons = (holder: string) => heldBy(holder).some(({ hasUnknown }) => hasUnknown);
/** Whether any vouchers were, or may have been, redeemed for this holder. */
export const hasCoupons = (holder: string) => heldBy(holder).length > 0;

export function addCoupons(holder: string, { coupons, hasUnknown }: Redeemed) {
  const kept = coupons.map(({ couponCode, recordNo, couponTitle, channelType, faceAmt }) => {
    return { couponCode, recordNo, couponTitle, channelType, faceAmt };
  });
  return remember<Held>(HELD, holder, { coupons: kept, hasUnknown });
}

export const forgetCoupons = (holder: string) => forget(...recalled(HELD, holder));

export const moveCoupons = (from: string, to: string) =>
  Promise.all(recalled(HELD, from).map((one) => amend({ ...one, subject: to })));
