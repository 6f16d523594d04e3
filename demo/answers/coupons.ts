import { formatDate } from "#/utils/date_util";
import { type Answers, failed, ok, refused, success } from "../answer";
import { CARD_COUPONS, EXCHANGE_COUPONS, GROUP_COUPONS, PICKUP_CODES } from "../data/coupons";

const exchangeCoupon = (code: string) => EXCHANGE_COUPONS.find((coupon) => coupon.coupon_no === code);
const groupCoupon = (code: string) => GROUP_COUPONS.find((coupon) => coupon.code === code && coupon.left > 0);
const UNKNOWN = "券码不存在或已使用";

/** The card coupons written off by each merchant, the latest first. */
const consumed = new Map<string, object[]>();
let records = 0;

export default {
  "catering coupon/exchange/query": ({ params }) => {
    const coupon = exchangeCoupon(params.coupon_no);
    return coupon ? ok(coupon) : refused("券码不存在");
  },
  "catering coupon/exchange/consume": ({ params }) => {
    const coupon = exchangeCoupon(params.coupon_no);
    if (coupon?.coupon_status !== 1) return refused("该券不可用");
    coupon.coupon_status = 2;
    coupon.consume_time = formatDate(new Date());
    return ok(coupon);
  },

  "catering market/coupon/prepare": ({ params }) => {
    const coupon = groupCoupon(params.coupon_code);
    if (!coupon) return refused(UNKNOWN);
    const { channel_type, title, type, coupon_amt, left } = coupon;
    return ok({ channel_type, coupon_list: Array.from({ length: left }, () => ({ title, type, coupon_amt })) });
  },
  /** Redeems so many coupons of a code, all of them when no count is given. */
  "catering market/coupon/consume": ({ account, params }) => {
    const coupon = groupCoupon(params.coupon_code);
    if (!coupon) return refused(UNKNOWN);
    if (coupon.channel_type !== params.channel_type) return refused("券码与平台不符");
    const count = params.consume_cnt ?? coupon.left;
    if (!(count > 0) || count > coupon.left) return refused("可用张数不足");
    coupon.left -= count;
    const { merchantCode, merchantName } = account.merchant;
    return ok({
      coupon_consumes: Array.from({ length: count }, () => ({
        merchant_code: merchantCode,
        merchant_name: merchantName,
        coupon_code: coupon.code,
        record_no: `HX${100_000 + ++records}`,
        coupon_type: coupon.type,
        coupon_title: coupon.title,
        total_amt: coupon.coupon_amt,
        discount_amt: coupon.coupon_amt,
        pay_amt: coupon.coupon_amt,
        channel_type: coupon.channel_type,
        verify_time: formatDate(new Date()),
        verify_status: 0,
      })),
    });
  },

  "open coupon/giftConsume": ({ account, params }) => {
    const coupon = CARD_COUPONS.get(params.couponNo);
    if (!coupon) return failed(UNKNOWN);
    CARD_COUPONS.delete(params.couponNo);
    const { merchantCode } = account.merchant;
    consumed.set(merchantCode, [{ ...coupon, couponNo: params.couponNo }, ...(consumed.get(merchantCode) ?? [])]);
    return success();
  },
  "open coupon/couponConsumeList": ({ account }) =>
    success({ couponList: consumed.get(account.merchant.merchantCode) ?? [] }),
  "mall api/order/delivery/updateStatusForApp": ({ params }) =>
    params.deliveryStatus === "4" && PICKUP_CODES.delete(params.fetchCode) ? success() : failed("提货码不存在或已使用"),
} satisfies Answers;
