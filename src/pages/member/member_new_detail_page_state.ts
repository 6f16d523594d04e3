/*
 * Loads what the member detail page shows beside the member itself: labels, a ranking of bought
 * goods and coupons. Each has its own Loaded, so one failed request leaves the others usable, and
 * the member comes from the inherited reload().
 */
import { Loaded } from "#/common/loaded";
import { amountText } from "#/utils/money";
import * as MemberPresenter from "./member_presenter";
import { MemberState } from "./member_state";

/**
 * Limits both the ranking and the coupons, as the page shows just an excerpt of each.
 */
const SHOWN = 5;

export class MemberNewDetailPageState extends MemberState {
  protected override readonly asksByCard = true;

  /**
   * The id is read when the request is made, not when the state is built; the two loaders below do
   * the same.
   */
  readonly labels = new Loaded(() => MemberPresenter.queryMemberCrowd(this.member.memberId));
  readonly ranking = new Loaded(() => MemberPresenter.queryUserOrderGoodsRank(this.member.memberId, SHOWN));
  readonly coupons = new Loaded(() => MemberPresenter.requestCouponList(this.member.memberId, SHOWN));

  load() {
    return Promise.all([this.labels.load(), this.reload(), this.ranking.load(), this.coupons.load()]);
  }

  /** Reloads everything that the pages opened from here can change. */
  reloadAll() {
    // The ranking is left as first loaded.
    return Promise.all([this.labels.reload(), this.reload(), this.coupons.reload()]);
  }

  /** What an order comes to, on average. */
  get average() {
    // Both values must be above 0 before dividing: 90 spent in 4 orders gives 22.50, while 30
    // spent in 0 orders gives 0.00.
    const spent = this.member.accumulationConsume ?? 0;
    const orders = this.member.consumTimes ?? 0;
    return amountText(spent > 0 && orders > 0 ? spent / orders : 0);
  }
}
