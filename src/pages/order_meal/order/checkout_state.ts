import type { Granted, Reduction } from "#/model/catering_order/reduction";
import { OrderPay } from "#/model/order_meal/order_menu_bean";
import type { CheckoutFacts } from "#/model/print/statement_entity";
import type { Id } from "#/model/record";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { calculateUnDiscount, getUnDiscountGoods } from "#/services/goods/dish_manager";
import { dueOf, type Payable, shownOff } from "#/services/order_meal/checkout";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { PAY_TYPE, payTypeOf } from "#/services/order_meal/pay_code";
import { couponsOf } from "#/services/order_meal/redeemed_coupons";
import type { PayState } from "#/services/payment/payment_follower";
import { Observed } from "#/utils/observed";
import { isEmpty } from "#/utils/string_tool";
import { collectPayment } from "#/widgets/payment/payment_dialog";

/** How the guest pays: with a code that is scanned, as a member, or in cash. */
export const PAY_METHOD = { scan: 0, member: 2, cash: 4 } as const;

/** An order as its reduction sees it. The prices are what this guest pays. */
export interface Sold {
  orderAmt: number | null;
  orderGoods: { goodsId: Id; goodsName: string | null; goodsCnt: number | null; goodsPrice: number }[];
}

/** What both checkouts do: grant a reduction, and take the payment. */
export abstract class CheckoutState extends Observed {
  payMethod: number = PAY_METHOD.scan;
  granted: Granted = { kind: "none" };
  protected abstract readonly businessType: 0 | 1;

  /** Under what the order's redeemed vouchers are kept. */
  abstract readonly subject: string;
  abstract readonly sold: Sold;
  abstract readonly memberId: Id;

  /** What is paid for, how its payment stands, and the payment itself. */
  protected abstract paidFor(): string;
  protected abstract ask(): Promise<PayState>;
  protected abstract send(pay: OrderPay): Promise<PayState>;

  /** Vouchers are used up once they are redeemed: nothing takes their place. */
  get reduction(): Reduction {
    const coupons = couponsOf(this.subject);
    return coupons.length ? { kind: "coupons", coupons } : this.granted;
  }
  get payable(): Payable {
    const base = calculateUnDiscount(this.sold, 0).discountAmt ?? 0;
    return { amount: this.sold.orderAmt ?? 0, base };
  }
  get off() {
    return shownOff(this.payable, this.reduction);
  }
  get due() {
    return dueOf(this.payable, this.reduction);
  }
  /** The dishes that no reduction touches. */
  get excluded() {
    return getUnDiscountGoods(this.sold).map(({ goodsName }) => goodsName ?? "");
  }

  /** What the receipt is told. */
  get facts(): CheckoutFacts {
    const { reduction, businessType } = this;
    const coupons = reduction.kind === "coupons" ? reduction.coupons : [];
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
    return collectPayment({
      subject: () => this.paidFor(),
      ask: () => this.ask(),
      start: async () => {
        const pay = await this.askForPay().catch(() => null);
        return pay ? this.send(pay) : "refused";
      },
    });
  }

  private async askForPay(): Promise<OrderPay | null> {
    if (this.payMethod === PAY_METHOD.cash) return new OrderPay({ payType: PAY_TYPE.cash });
    if (this.payMethod === PAY_METHOD.member) {
      const authCode = await OrderMealPresenter.cateringMemberCode(this.memberId);
      return authCode ? new OrderPay({ payType: PAY_TYPE.member, authCode }) : null;
    }
    const authCode = await Application.pushForResult(Routes.scanPage, { title: "扫码支付" });
    const payType = payTypeOf(authCode ?? "");
    if (authCode !== undefined && payType !== undefined) return new OrderPay({ payType, authCode });
    toast(isEmpty(authCode) ? "扫码失败，请重新扫码" : "该支付码格式错误");
    return null;
  }
}
