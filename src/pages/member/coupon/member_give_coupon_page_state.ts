import { submitter } from "#/common/form";
import { PagedList } from "#/common/paged_list";
import type { Items } from "#/model/member/coupon_resp";
import type { Id } from "#/model/record";
import * as MemberPresenter from "#/pages/member/member_presenter";
import { sendOrLookUp } from "#/services/lost_answer";

export class MemberGiveCouponPageState {
  readonly coupons = new PagedList<Items>(
    MemberPresenter.requestMerchantCouponList,
    (coupon) => coupon.cardTemplate?.cardId,
  );

  constructor(private readonly memberId: Id) {}

  private get chosen() {
    return this.coupons.rows.filter(({ giveCount }) => giveCount > 0);
  }

  /** A field that was emptied in order to type another count stays open. */
  setCount(coupon: Items, count: number, typed = false) {
    coupon.giveCount = count;
    coupon.selected = count > 0 || typed;
  }

  readonly send = submitter(
    () => [this.chosen.length === 0 && "请选择要赠送的优惠券"],
    async () => {
      const gift = this.chosen.map(({ cardTemplate, giveCount }) => [cardTemplate?.cardId, giveCount]);
      const { state } = await sendOrLookUp({
        what: "赠送",
        advice: "可能已经送出，请先核对会员的优惠券，不要直接重复赠送。",
        once: { name: "赠送", subject: `coupons for ${this.memberId}`, content: gift },
        send: () => MemberPresenter.sendPrize(this.memberId, this.chosen),
      });
      if (state === "refused") return;
      // Reset here, since the reload may fail and the next tap would then give the same coupons again.
      for (const coupon of this.coupons.rows) this.setCount(coupon, 0);
      await this.coupons.reload();
    },
  );
}
