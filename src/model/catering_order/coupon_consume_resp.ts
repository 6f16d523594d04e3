import { cateringReply } from "#/model/base_resp";
import { int, list, part, record, text } from "#/model/record";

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
  /** The amount that the voucher takes off the order. */
  faceAmt = 0;
}
class ConsumeResp extends record({ coupon_consumes: list(part(() => CouponConsumes)) }) {}
export class CouponConsumeResp extends cateringReply({ data: part(() => ConsumeResp) }) {}
