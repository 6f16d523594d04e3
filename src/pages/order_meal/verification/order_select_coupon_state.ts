import * as Requests from "#/api/network/requests/coupons";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { toast } from "#/overlay/toast";
import { faceAmount, fits, type Payable } from "#/services/order_meal/checkout";
import { addCoupons, couponsOf } from "#/services/order_meal/redeemed_coupons";
import { tidy } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

export const CHANNELS = [
  { title: "抖音券", type: 5 },
  { title: "美团券", type: 4 },
] as const;

/** The vouchers of outside platforms that a guest gives for an order. */
export class OrderSelectCouponState extends Observed {
  channelType: number = CHANNELS[0].type;
  selected: CouponList[] = [];

  constructor(
    /** The order that they are redeemed for. */
    private readonly order: string,
    private readonly payable: Payable,
  ) {
    super();
  }

  /** What vouchers can still take off, beside those redeemed before. */
  get usableAmt() {
    return Math.max(0, tidy(this.payable.base - faceAmount(couponsOf(this.order))));
  }
  get usedAmt() {
    return tidy(this.selected.reduce((sum, { couponAmt, useCnt }) => sum + couponAmt * useCnt, 0));
  }

  /** Redeems them: what was refused, and why; null when it was not tried. What the platform has taken counts from that moment on. */
  async redeem(): Promise<string[] | null> {
    if (!fits(this.usedAmt, { ...this.payable, base: this.usableAmt })) {
      toast("代金券累计金额不得大于商品可优惠金额", { centered: true });
      return null;
    }
    const results = await Promise.all(
      this.selected.filter(({ useCnt }) => useCnt > 0).map((coupon) => this.redeemOne(coupon)),
    );
    for (const { redeemed } of results) if (redeemed.length) addCoupons(this.order, redeemed);
    return results.flatMap(({ problem }) => problem ?? []);
  }

  private async redeemOne({ couponCode, title, useCnt, couponAmt }: CouponList) {
    const { merchantCode, operatorId } = loginInfo();
    const body = {
      merchant_code: merchantCode,
      coupon_code: couponCode,
      channel_type: this.channelType,
      employee_id: operatorId,
      consume_cnt: useCnt,
    };
    const refused = (why: string) => `${title ?? ""}（${couponCode}）：${why}`;
    const reply = await Requests.requestThirdCouponConsume(body).catch(() => null);
    if (!reply) return { redeemed: [], problem: refused("没有收到核销结果，请先核对是否已核销") };
    const records = (isSuccess(reply, ONLY_200) && reply.data?.couponConsumes) || [];
    const redeemed: CouponConsumes[] = records.filter(({ verifyStatus }) => verifyStatus === 0);
    for (const record of redeemed) record.faceAmt = couponAmt;
    const missing = useCnt - redeemed.length;
    return { redeemed, problem: missing > 0 ? refused(reply.msg || `${missing}张未核销`) : null };
  }
}
