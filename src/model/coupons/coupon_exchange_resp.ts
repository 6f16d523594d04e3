import { int, part, readOnly, record, text } from "#/model/record";

/** A coupon that a member exchanges for what it names. */
export class ExchangeCoupon extends record({
  coupon_name: text,
  /** 1: it can be used. */
  coupon_status: int,
  member_mobile: text,
  member_name: text,
}) {}

export class CouponExchangeResp extends record({
  code: int,
  msg: text,
  data: readOnly(part(() => ExchangeCoupon)),
}) {}
