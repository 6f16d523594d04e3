import { Loaded } from "#/common/loaded";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import type { Reduction } from "#/model/catering_order/reduction";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import type { OrderPay } from "#/model/order_meal/order_menu_bean";
import { toast } from "#/overlay/toast";
import type { OrderPayParams } from "#/router/routes/order_meal";
import { chargedPrices, faceAmount, partsOf, plusOf, shownOff } from "#/services/order_meal/checkout";
import { closeBill, OrderMealManager, takeOverPayments } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { forgetCoupons, hasCoupons } from "#/services/order_meal/redeemed_coupons";
import { preStatement, printOnDemand } from "#/services/order_meal/statement";
import { isUnsettled, type PayState, type Sending } from "#/services/payment/payment_follower";
import { cents, moneyText } from "#/utils/money";
import { CheckoutState, DUE_CHANGED, PAY_METHOD, type Sold } from "./checkout_state";

const IS_PAID = "该订单已支付";

/** The `order_status` of a closed and of a cancelled order. */
const ENDED = [1, 3];

/** Whether an order's discount includes ours. One cent less is allowed: the backend may truncate a rate discount that we round. */
const covers = (discount: number, ours: number) => cents(discount) >= cents(ours) - 1;

/** The bill of an order that was placed before. */
export class OrderMealPayPageState extends CheckoutState {
  readonly loaded = new Loaded(() => OrderMealPresenter.orderQuery(this.wanted.merchantCode, this.wanted.orderNo));
  protected readonly businessType: 0 | 1;

  constructor(private readonly wanted: OrderPayParams) {
    super();
    this.businessType = wanted.businessType ?? 0;
    if (wanted.granted) this.granted = wanted.granted;
  }

  get order() {
    return this.loaded.value;
  }
  get holder() {
    return this.wanted.orderNo;
  }
  get sold(): Sold {
    const { order } = this;
    if (!order) return { orderAmt: null, orderGoods: [] };
    const priceOf = chargedPrices(order, order.orderAmt);
    return {
      orderAmt: order.orderAmt,
      orderGoods: order.orderGoods.map((line) => {
        const { goodsId, goodsName, goodsCnt } = line;
        // In pay-first mode the guest was quoted the amount at the cart's checkout, which discounts add-ons too.
        const plus = this.businessType === 1 ? plusOf(line) : 0;
        return { goodsId, goodsName, goodsCnt, goodsPrice: priceOf(line) + plus / (goodsCnt || 1) };
      }),
    };
  }
  get memberId() {
    return this.order?.orderMember?.memberId ?? null;
  }
  get isPaid() {
    return this.order?.payStatus === 1;
  }

  /** Another till may have taken the payment without the discount given here. Then neither the bill nor the receipt may show it. */
  override get reduction(): Reduction {
    const ours = super.reduction;
    if (!this.order || !this.isPaid) return ours;
    const { orderAmt, orderDiscount, orderMerchant } = this.order;
    const received = orderMerchant?.receiptAmt ?? null;
    const given = [orderDiscount?.discountAmt, orderAmt === null || received === null ? null : orderAmt - received];
    const known = given.filter((off) => off != null);
    const off = ours.kind === "coupons" ? this.leastRelief : shownOff(this.payable, ours);
    return !known.length || known.some((one) => covers(one, off)) ? ours : { kind: "none" };
  }

  /**
   * A pay-first order is placed with its reduction, and may keep it when the payment fails. A smaller discount than was sent is
   * another one, such as a member's.
   */
  override get carried() {
    if (this.businessType === 0 && !OrderMealManager.instance.isPaidFirst) return 0;
    const kept = this.order?.orderDiscount?.discountAmt ?? 0;
    const sent = this.wanted.sentOff ?? this.leastRelief;
    return kept > 0 && covers(kept, sent) ? kept : 0;
  }

  /** True for an unpaid pickup order with redeemed vouchers. It has no table to reopen it from, so leaving loses them. */
  get losesCoupons() {
    return !this.isPaid && hasCoupons(this.holder) && OrderMealManager.instance.isPickup;
  }

  /** If another till has taken the payment without the vouchers redeemed here, the user is told their amount, and this is true. */
  async tellLeftOut() {
    if (!this.isPaid || !this.coupons.length || this.reduction.kind !== "none") return false;
    const name = this.order?.orderTable?.table?.tableName;
    const amount = moneyText(faceAmount(this.coupons));
    const content = `${name ? `${name}的` : "该"}订单已支付，但收款时没有抵扣在这里核销的${amount}优惠券。请与顾客核对，撤销核销或退还差额。`;
    const isNoted = await showAgreeDialog({ title: "优惠券没有抵扣", content, okButton: "知道了", cancelButton: null });
    if (isNoted) await forgetCoupons(this.holder);
    return true;
  }

  /** Reads the order anew. null if that failed, or if the user has been told of vouchers that were left out. */
  async read() {
    const order = await this.loaded.reload();
    return (await this.tellLeftOut()) ? null : order;
  }

  async takesCoupons() {
    const order = await this.read();
    if (!order) return false;
    const hasEnded = ENDED.includes(order.orderStatus ?? 0);
    const problem = this.isPaid ? IS_PAID : hasEnded ? "该订单已关闭" : this.whyFixed;
    if (problem) toast(problem, { centered: true });
    return !problem;
  }

  protected get subject() {
    return this.wanted.orderNo;
  }
  protected get meal() {
    return this.wanted.meal;
  }
  protected ask() {
    return OrderMealPresenter.askPayState(this.wanted.merchantCode, this.wanted.orderNo);
  }
  protected async send(pay: OrderPay, sending: Sending): Promise<PayState> {
    // Dishes may have been added while the scanner was open.
    if (this.payMethod === PAY_METHOD.scan && !(await this.isCurrent())) return "refused";
    const { merchantCode, orderNo } = this.wanted;
    const before = OrderMealPresenter.payStateOf(this.order);
    const isOpen = before === "paying" || isUnsettled(orderNo);
    if (isOpen || before === "failed") await OrderMealPresenter.markFailedBefore(orderNo, isOpen);
    const parts = partsOf(this.payable, this.carried ? { kind: "none" } : this.reduction);
    await sending();
    return OrderMealPresenter.orderPayByOrderNo(merchantCode, orderNo, pay, parts, this.due);
  }

  /** Takes the payment. Resolves to the result page's parameters, or to null if the order is not paid. */
  async pay() {
    if (!this.isPaid) {
      const tableId = this.order?.orderTable?.table?.tableId ?? null;
      if (tableId !== null) await takeOverPayments(tableId, this.wanted.orderNo);
      const state = (await this.isCurrent()) && (await this.collect());
      if (state === "unknown") await this.read();
      if (state !== "paid") return null;
    }
    const { merchantCode, orderNo } = this.wanted;
    await closeBill(orderNo);
    return { merchantCode, orderNo, ...this.facts };
  }

  /**
   * Reloads the order and checks that the amount on screen is still due: another till may have added dishes or taken the
   * payment.
   */
  private async isCurrent() {
    const { due } = this;
    if (!(await this.read())) return false;
    if (this.isPaid) toast(IS_PAID, { centered: true });
    else if (this.due !== due) toast(DUE_CHANGED, { centered: true });
    return !this.isPaid && this.due === due;
  }

  /** What is printed gets paid, so the order is read first: another till may have added dishes. */
  async printPreStatement() {
    const order = await this.read();
    if (!order) return;
    const problem = this.isPaid ? IS_PAID : this.whyNoPayment;
    if (problem) toast(problem, { centered: true });
    else printOnDemand(preStatement(order, this.payable, this.deducted));
  }
}

/** For a page that has just read an order. */
export async function tellLeftOut(wanted: OrderPayParams, order: RestaurantOrder) {
  if (!hasCoupons(wanted.orderNo)) return;
  const bill = new OrderMealPayPageState(wanted);
  bill.loaded.set(order);
  await bill.tellLeftOut();
}
