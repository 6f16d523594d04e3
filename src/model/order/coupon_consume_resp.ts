import { int, list, or, part, real, record, text } from "../record";

/** A voucher of an outside platform that was redeemed. */
export class CouponConsumes extends record({
  coupon_code: text,
  record_no: text,
  coupon_title: text,
  /** 4 Meituan, 5 Douyin. */
  channel_type: int,
  /** 0: it was redeemed; anything else: it was refused. */
  verify_status: int,
}) {
  /** What it takes off. */
  faceAmt = 0;
}
class ConsumeResp extends record({ coupon_consumes: list(part(() => CouponConsumes)) }) {}
export class CouponConsumeResp extends record({ code: int, msg: text, data: part(() => ConsumeResp) }) {}

/** One of the vouchers that a code stands for. */
export class CouponList extends record({
  title: text,
  /** 1: takes an amount off. */
  type: int,
  coupon_amt: or(real, 0),
}) {
  /** The scanned code, how many vouchers it stands for, and how many of them are to be redeemed. */
  couponCode = "";
  availableCnt = 1;
  useCnt = 1;
}
class PrepareResp extends record({ channel_type: int, coupon_list: list(part(() => CouponList)) }) {}
export class CouponPrepareResp extends record({ code: int, msg: text, data: part(() => PrepareResp) }) {}
