import { cateringReply } from "#/model/base_resp";
import { int, part, record, text } from "#/model/record";

/** A coupon that a member exchanges for what it names. */
export class ExchangeCoupon extends record({
  coupon_name: text,
  /** 1: it can be used. */
  coupon_status: int,
  member_mobile: text,
  member_name: text,
}) {}

export class CouponExchangeResp extends cateringReply({ data: part(() => ExchangeCoupon) }) {}
