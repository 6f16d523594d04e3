import { openReply } from "#/model/base_resp";
import { id, list, part, record, text } from "#/model/record";

/** A card coupon that was written off. */
export class CardCoupon extends record({ couponId: id, couponName: text }) {}

export class CardCouponResponse extends openReply({ couponList: list(part(() => CardCoupon)) }) {}
