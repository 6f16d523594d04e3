import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import type { OrderPay } from "#/model/order_meal/order_menu_bean";
import { toast } from "#/overlay/toast";
import { unlessFailed } from "#/services/lost_answer";
import { faceAmount, partsOf } from "#/services/order_meal/checkout";
import { OrderMealManager, type SentOrder } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { couponsOf, forgetCoupons, moveCoupons } from "#/services/order_meal/redeemed_coupons";
import { findUnanswered, recordNewOrder, tellDifference } from "#/services/order_meal/sent_order";
import {
  isUnsettled,
  markUnsettled,
  moveUnsettled,
  type PayState,
  type Sending,
  takeOverUnsettled,
} from "#/services/payment/payment_follower";
import { forget } from "#/services/unanswered";
import { moneyText } from "#/utils/money";
import { CheckoutState, type Sold } from "./checkout_state";

/** The bill of a cart, which is placed with its payment. */
export class OrderMealPrePayPageState extends CheckoutState {
  readonly cart = OrderMealManager.instance;
  readonly holder = this.cart.key;
  protected readonly businessType = 1;
  /** The order that the cart has become, and the request that made it. */
  private placed: { orderNo: string; sent: SentOrder } | null = null;
  /** This press of 收款 has passed the confirmation about an earlier payment, so the order's own checkout need not ask again. */
  private isCleared = false;

  get sold(): Sold {
    const orderGoods = this.cart.goodsList.map(({ goodsId, goodsName, goodsCnt, salePrice }) => {
      return { goodsId, goodsName, goodsCnt, goodsPrice: salePrice };
    });
    return { orderAmt: this.cart.amount, orderGoods };
  }
  get memberId() {
    return this.cart.cateringMember?.memberId ?? null;
  }

  /**
   * Takes over what was left at this table when it was shared, or when the app was closed before the order was paid. An idle table
   * cannot tell whether its guests are the same, so the user is asked about vouchers now, and about an unknown payment before the next.
   */
  async open() {
    const { cart, holder } = this;
    const left = await cart.openBill();
    const keys = left.map(({ content }) => content);
    // The other cart may still be open in another window, so its payment stays with it too.
    if (!cart.isPickup && keys.some(isUnsettled)) await markUnsettled(this.subject);
    const holders = [cart.place, ...keys].filter((one) => couponsOf(one).length > 0);
    if (holders.length) {
      const amount = moneyText(faceAmount(holders.flatMap(couponsOf)));
      const content = `之前已核销${amount}的优惠券还没有结账，是这批顾客的吗？如果不是，这些券将不再保留。`;
      const isTheirs = await showAgreeDialog({ content, okButton: "是，抵扣", cancelButton: "不是" });
      if (isTheirs) await Promise.all(holders.map((one) => moveCoupons(one, holder)));
      else await forgetCoupons(cart.place);
    }
    await forget(...left);
  }

  async takesCoupons() {
    const found = await unlessFailed(findUnanswered(this.cart));
    if (found) toast("上一笔收款已生成订单，请点“收款”查看结果", { centered: true });
    return found === false;
  }

  protected get subject() {
    return this.holder;
  }
  protected get meal() {
    return this.cart.meal;
  }
  protected async ask(): Promise<PayState> {
    const { merchantCode, table } = this.cart.orderMenuBean;
    if (!this.placed && table?.tableId == null) return "unknown"; // a pickup order cannot be found without its number
    if (!this.placed) {
      this.placed = (await findUnanswered(this.cart)) || null;
      // Of several lost attempts, any may have made this order.
      if (this.placed && this.cart.unanswered.length > 1)
        await OrderMealPresenter.markFailedBefore(this.placed.orderNo, true);
    }
    return this.placed ? OrderMealPresenter.askPayState(merchantCode, this.placed.orderNo) : "paying";
  }
  protected override async start(sending: Sending) {
    this.isCleared = true;
    return this.placed ? "refused" : super.start(sending); // an earlier attempt created the order, which is paid at its own checkout
  }
  protected async send(pay: OrderPay, sending: Sending): Promise<PayState> {
    const { cart, granted, off } = this;
    const { discount, remark } = partsOf(this.payable, this.reduction, { isPaidFirst: true });
    cart.createPrePayOrder(pay);
    cart.setOrderDiscount(discount);
    cart.setOrderRemark(remark);
    const recorded = await unlessFailed(recordNewOrder(cart, "收款"));
    if (!recorded) return "refused";
    const sent = { ...recorded, granted, off };
    await sending();
    const answer = await unlessFailed(OrderMealPresenter.orderPay(cart.orderMenuBean, this.due));
    if (answer?.state === "refused") return "refused";
    if (answer?.orderNo) {
      this.placed = { orderNo: answer.orderNo, sent };
      return answer.state;
    }
    cart.unanswered.push(sent);
    return "unknown";
  }

  /** Resolves to the order once the backend has it, paid or not. The cart must not be used for a second order after that. */
  async pay() {
    const { cart, meal } = this;
    this.isCleared = false;
    const { merchantCode } = cart.orderMenuBean;
    const ask = (orderNo: string) => OrderMealPresenter.askPayState(merchantCode, orderNo);
    if (meal) await takeOverUnsettled(meal, this.subject, ask);
    const state = await this.collect();
    const isPaid = state === "paid";
    if (!this.placed) return null;
    const { orderNo, sent } = this.placed;
    await tellDifference(cart.removedSince(sent), cart.addedSince(sent));
    this.granted = sent.granted ?? this.granted;
    const { facts, granted } = this;
    if (!isPaid) {
      await moveCoupons(this.holder, orderNo);
      await cart.leaveBillTo(orderNo);
    }
    if (state === "unknown" || (isUnsettled(this.subject) && !this.isCleared))
      await moveUnsettled(this.subject, orderNo);
    else if (!meal && isUnsettled(this.subject)) await OrderMealPresenter.markFailedBefore(orderNo, true); // the earlier payment still may fail
    return {
      isPaid,
      order: { merchantCode, orderNo },
      facts,
      granted,
      sentOff: sent.off,
      meal,
    };
  }
}
