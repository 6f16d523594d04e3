import { cateringReply } from "#/model/base_resp";
import { int, list, or, part, readOnly, real, record, text } from "#/model/record";

/** A coupon of an outside platform, bought by a guest. */
export class CouponList extends record({
  title: text,
  /** 1: worth an amount of money. */
  type: int,
  coupon_amt: readOnly(or(real, 0)),
}) {
  // For the checkout: how many the scanned code stands for, how many of them are to be redeemed, and the code itself.
  availableCnt = 0;
  useCnt = 1;
  couponCode = "";
}

/** What a scanned code stands for. */
export class PrepareResp extends record({
  /** The platform that sold it: 4 Meituan, 5 Douyin. */
  channel_type: int,
  coupon_list: list(part(() => CouponList)),
}) {}

export class CouponPrepareResp extends cateringReply({ data: part(() => PrepareResp) }) {}
