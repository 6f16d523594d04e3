import * as Requests from "#/api/network/requests/coupons";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { confirm } from "#/common/widgets/comm_dialog";
import { loginInfo } from "#/global";
import type { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import type { Granted } from "#/model/catering_order/reduction";
import type { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { toast } from "#/overlay/toast";
import { sendOrLookUp } from "#/services/lost_answer";
import { faceAmount, fits, type Payable, shownOff, TOO_MUCH } from "#/services/order_meal/checkout";
import { addCoupons, couponsOf } from "#/services/order_meal/redeemed_coupons";
import { forget, recall, remember } from "#/services/unanswered";
import { moneyText } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

export const CHANNELS = [
  { title: "抖音券", type: 5 },
  { title: "美团券", type: 4 },
] as const;

/**
 * A code whose redemption got no response, by its end: the rest may still be worth money. It is kept whatever becomes of the order,
 * because the guest may give the same code for the next one.
 */
const DOUBTED = "voucher";
const doubtsOf = ({ couponCode }: CouponList) => recall(DOUBTED, couponCode.slice(-6));

/** The `verify_status` of a voucher that the platform has taken. */
const REDEEMED = 0;

/** The checkout that vouchers are redeemed for. */
export interface Bill {
  /** The key under which the order's redeemed vouchers are kept. */
  readonly holder: string;
  readonly payable: Payable;
  granted: Granted;
  /** Asks the backend whether vouchers can still count for it; if not, the user has been told why. */
  takesCoupons(): Promise<boolean>;
}

/** The vouchers that were refused, each with the reason, and those whose response was lost. */
export interface Problems {
  refused: string[];
  unknown: string[];
}

const nameOf = ({ title, couponCode }: CouponList) => `${title ?? ""}（${couponCode}）`;

/** The vouchers of outside platforms that a guest gives for an order. */
export class OrderSelectCouponState extends Observed {
  channelType: number = CHANNELS[0].type;
  selected: CouponList[] = [];

  constructor(private readonly bill: Bill) {
    super();
  }

  /** What vouchers can still take off, beside those redeemed before. */
  get usableAmt() {
    return Math.max(0, tidy(this.bill.payable.base - faceAmount(couponsOf(this.bill.holder))));
  }
  get usedAmt() {
    return tidy(this.selected.reduce((sum, { couponAmt, useCnt }) => sum + couponAmt * useCnt, 0));
  }

  /** Redeems the selected vouchers; null when nothing was tried. Those that the platform accepts apply to the bill at once. */
  async redeem(): Promise<Problems | null> {
    const { bill } = this;
    const wanted = this.selected.filter(({ useCnt }) => useCnt > 0);
    if (wanted.length && !(await this.mayRedeem(wanted))) return null;
    const pending = await addCoupons(bill.holder, { coupons: [], hasUnknown: true });
    const results = await Promise.all(wanted.map((coupon) => this.redeemOne(coupon)));
    const coupons = results.flatMap(({ redeemed = [] }) => redeemed);
    const unknown = results.flatMap(({ unknown }) => unknown ?? []);
    if (coupons.length || unknown.length) await addCoupons(bill.holder, { coupons, hasUnknown: unknown.length > 0 });
    await forget(pending);
    if (coupons.length) bill.granted = { kind: "none" };
    return { refused: results.flatMap(({ refused }) => refused ?? []), unknown };
  }

  /** Redeeming cannot be undone, so the order is fetched last, and the amounts are checked against it once more. */
  private async mayRedeem(wanted: CouponList[]) {
    return (
      this.checkAmounts() &&
      (await this.mayReplaceGranted()) &&
      (await this.mayRepeat(wanted)) &&
      (await this.bill.takesCoupons()) &&
      this.checkAmounts()
    );
  }

  private async mayRepeat(wanted: CouponList[]) {
    const doubts = await Promise.all(wanted.map(doubtsOf));
    const names = wanted.filter((_, i) => doubts[i]!.length).map(nameOf);
    if (!names.length) return true;
    const content = `${names.join("、")}上一次核销没有收到结果，可能已经核销。请先到券平台核对，确定再次核销吗？`;
    const isAgreed = await confirm(content, { title: "上一次核销结果未知", okButton: "再次核销" });
    if (isAgreed) await forget(...doubts.flat());
    return isAgreed;
  }

  private checkAmounts() {
    const isWithin = fits(this.usedAmt, { ...this.bill.payable, base: this.usableAmt });
    if (!isWithin) toast(TOO_MUCH.coupons, { centered: true });
    return isWithin;
  }

  private async mayReplaceGranted() {
    const { payable, granted } = this.bill;
    const off = shownOff(payable, granted);
    if (off <= 0) return true;
    const name = granted.kind === "rate" ? `${granted.rate}折` : "减免";
    const content = `优惠券不能与手动优惠同时使用。核销后，已设置的${name}（${moneyText(off)}）将被取消，确定核销吗？`;
    return confirm(content, { okButton: "继续核销" });
  }

  private async redeemOne(
    coupon: CouponList,
  ): Promise<{ redeemed?: CouponConsumes[]; refused?: string; unknown?: string }> {
    const { couponCode, useCnt, couponAmt } = coupon;
    const { merchantCode, operatorId } = loginInfo();
    const body = {
      merchant_code: merchantCode,
      coupon_code: couponCode,
      channel_type: this.channelType,
      employee_id: operatorId,
      consume_cnt: useCnt,
    };
    const name = nameOf(coupon);
    const doubt = await remember(DOUBTED, couponCode.slice(-6), null);
    // No look-up: a code with fewer vouchers left does not say who redeemed them.
    const outcome = await sendOrLookUp({ what: null, send: () => Requests.requestThirdCouponConsume(body) });
    if (outcome.state !== "done") return { unknown: name };
    await forget(doubt);
    const reply = outcome.value;
    if (!isSuccess(reply, ONLY_200)) return { refused: `${name}：${reply.msg || `${useCnt}张未核销`}` };
    const redeemed = (reply.data?.couponConsumes ?? []).filter(({ verifyStatus }) => verifyStatus === REDEEMED);
    for (const record of redeemed) record.faceAmt = couponAmt;
    const missing = useCnt - redeemed.length;
    return missing > 0 ? { redeemed, refused: `${name}：${missing}张未核销` } : { redeemed };
  }
}
