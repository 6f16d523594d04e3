import type { Granted, Reduction } from "#/model/catering_order/reduction";
import { OrderPay } from "#/model/order_meal/order_menu_bean";
import type { CheckoutFacts } from "#/model/print/statement_entity";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { calculateUnDiscount, getUnDiscountGoods } from "#/services/goods/dish_manager";
import { unlessFailed } from "#/services/lost_answer";
import { dueOf, faceAmount, fits, type Payable, shownOff, TOO_MUCH } from "#/services/order_meal/checkout";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { PAY_TYPE, payTypeOf } from "#/services/order_meal/pay_code";
import { couponsOf, hasUnknownCoupons } from "#/services/order_meal/redeemed_coupons";
import type { PayState, Sending } from "#/services/payment/payment_follower";
import { cents, fromCents, moneyText } from "#/utils/money";
import { Observed } from "#/utils/observed";
import { isEmpty } from "#/utils/string_tool";
import { collectPayment } from "#/widgets/payment/payment_dialog";

export const DUE_CHANGED = "应收金额有变化，请核对后再收款";

/** How the guest pays: 0 with a code that is scanned, else by the method with this `pay_type`. */
export const PAY_METHOD = { scan: 0, member: PAY_TYPE.member, cash: PAY_TYPE.cash } as const;

/** The parts of an order that discounts are calculated from. The prices are what this guest pays. */
export interface Sold {
  orderAmt: number | null;
  orderGoods: { goodsId: Id; goodsName: string | null; goodsCnt: number | null; goodsPrice: number }[];
}

/** What both checkouts do: grant a reduction, and take the payment. */
export abstract class CheckoutState extends Observed {
  payMethod: number = PAY_METHOD.scan;
  granted: Granted = { kind: "none" };
  protected abstract readonly businessType: 0 | 1;

  /** The key under which the order's redeemed vouchers are kept. */
  abstract readonly holder: string;
  abstract readonly sold: Sold;
  abstract readonly memberId: Id;

  /** Asks the backend whether vouchers can still count for the order; if not, the user has been told why. */
  abstract takesCoupons(): Promise<boolean>;

  /** For `collectPayment`: the key of what is being paid, the query for its status, and the payment request. */
  protected abstract readonly subject: string;
  /** The cart's `meal`. */
  protected abstract readonly meal: string | undefined;
  protected abstract ask(): Promise<PayState>;
  protected abstract send(pay: OrderPay, sending: Sending): Promise<PayState>;

  get coupons() {
    return couponsOf(this.holder);
  }
  /** Redeemed vouchers are already used up, so they take priority over a manual discount. */
  get reduction(): Reduction {
    const { coupons, granted } = this;
    return coupons.length && !this.coversCoupons(granted) ? { kind: "coupons", coupons } : granted;
  }
  /** A fixed discount may replace the vouchers when the outcome of one is unknown, or the order is now worth less than they are. */
  private get takesRelief() {
    return hasUnknownCoupons(this.holder) || !fits(faceAmount(this.coupons), this.payable);
  }
  /** The minimum of that fixed discount: the vouchers' value, capped at the discountable amount. */
  get leastRelief() {
    return fromCents(Math.min(cents(faceAmount(this.coupons)), cents(this.payable.base)));
  }
  private coversCoupons(granted: Granted) {
    return granted.kind === "relief" && cents(granted.relief) >= cents(this.leastRelief) && this.takesRelief;
  }

  /** The discount that the backend has already taken off the order; 0: none. It is shown, and nothing more is sent. */
  get carried() {
    return 0;
  }
  /** What lowers the amount that is charged. */
  get deducted(): Reduction {
    const { carried, reduction, payable } = this;
    return carried && cents(carried) !== cents(shownOff(payable, reduction))
      ? { kind: "relief", relief: carried }
      : reduction;
  }

  /** Why the reduction cannot be changed at all; null when it can. */
  get whyFixed() {
    return this.carried ? "下单时已使用优惠，不能再修改" : null;
  }
  /** Why no manual discount can be given; null when it can. */
  get whyNoGrant() {
    const isTaken = this.coupons.length > 0 && !this.takesRelief;
    return this.whyFixed ?? (isTaken ? "已核销优惠券，不能再使用手动优惠" : null);
  }
  /** Why the bill cannot be paid now: dishes were removed, so the vouchers or the fixed discount are too large. null when it can. */
  get whyNoPayment() {
    const { kind } = this.reduction;
    if (this.carried || (kind !== "coupons" && kind !== "relief")) return null;
    return fits(this.off, this.payable) ? null : TOO_MUCH[kind];
  }
  /** What the discount sheet opens with. */
  get proposal(): Granted {
    const { reduction } = this;
    return reduction.kind === "coupons" ? { kind: "relief", relief: this.leastRelief } : reduction;
  }
  grant(granted: Granted) {
    if (!this.coupons.length || this.coversCoupons(granted)) this.granted = granted;
    else toast(`请使用减免，金额须包含已核销的${moneyText(this.leastRelief)}`, { centered: true });
  }

  get payable(): Payable {
    const base = calculateUnDiscount(this.sold, 0).discountAmt ?? 0;
    return { amount: this.sold.orderAmt ?? 0, base };
  }
  get off() {
    return shownOff(this.payable, this.deducted);
  }
  get due() {
    return dueOf(this.payable, this.deducted);
  }
  /** The dishes that no reduction touches. */
  get excluded() {
    return getUnDiscountGoods(this.sold).map(({ goodsName }) => goodsName ?? "");
  }

  /** The discount details for the receipt. */
  get facts(): CheckoutFacts {
    const { reduction, coupons, businessType } = this;
    return {
      discountNum: reduction.kind === "rate" ? reduction.rate : 0,
      reliefAmt: reduction.kind === "relief" ? reduction.relief : 0,
      couponType: coupons[coupons.length - 1]?.channelType ?? 0,
      coupons: coupons.map(({ couponTitle }) => couponTitle ?? ""),
      businessType,
    };
  }

  /** Takes the payment by the chosen method. */
  protected collect(): Promise<PayState> {
    const { due } = this;
    return collectPayment({
      subject: this.subject,
      meal: this.meal,
      amount: due,
      start: async (sending) => {
        if (this.due === due) return this.start(sending);
        toast(DUE_CHANGED, { centered: true }); // vouchers were redeemed in another window
        return "refused";
      },
      ask: () => this.ask(),
    });
  }

  protected async start(sending: Sending): Promise<PayState> {
    const { whyNoPayment } = this;
    if (whyNoPayment) {
      toast(whyNoPayment, { centered: true });
      return "refused";
    }
    const pay = await unlessFailed(this.askForPay()); // no money has moved yet when this fails
    return pay ? this.send(pay, sending) : "refused";
  }

  private async askForPay(): Promise<OrderPay | null> {
    if (this.payMethod === PAY_METHOD.member) {
      const authCode = await OrderMealPresenter.cateringMemberCode(this.memberId);
      return authCode ? new OrderPay({ payType: PAY_TYPE.member, authCode }) : null;
    }
    if (this.payMethod !== PAY_METHOD.scan) return new OrderPay({ payType: this.payMethod });
    const authCode = await Application.pushForResult(Routes.scanPage, { title: "扫码支付", amount: this.due });
    const payType = payTypeOf(authCode ?? "");
    if (authCode !== undefined && payType !== undefined) return new OrderPay({ payType, authCode });
    toast(isEmpty(authCode) ? "扫码失败，请重新扫码" : "该支付码格式错误");
    return null;
  }
}
