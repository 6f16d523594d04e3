import type { OrderPay } from "#/model/order_meal/order_menu_bean";
import { toast } from "#/overlay/toast";
import { partsOf } from "#/services/order_meal/checkout";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { CART, moveCoupons } from "#/services/order_meal/redeemed_coupons";
import type { PayState } from "#/services/payment/payment_follower";
import { CheckoutState, type Sold } from "./checkout_state";

/** The bill of a cart, which is placed with its payment. */
export class OrderMealPrePayPageState extends CheckoutState {
  readonly cart = OrderMealManager.instance;
  readonly subject = CART;
  protected readonly businessType = 1;
  /** The order that the cart has become. */
  private placedNo: string | null = null;

  get sold(): Sold {
    const orderGoods = this.cart.goodsList.map(({ goodsId, goodsName, goodsCnt, salePrice }) => {
      return { goodsId, goodsName, goodsCnt, goodsPrice: salePrice };
    });
    return { orderAmt: this.cart.amount, orderGoods };
  }
  get memberId() {
    return this.cart.cateringMember?.memberId ?? null;
  }

  protected paidFor() {
    return this.placedNo ?? `${CART} ${this.cart.number}`;
  }
  /** An order whose number did not arrive is found at its table. Nobody knows what to ask for where meals are collected. */
  protected async ask(): Promise<PayState> {
    const { merchantCode, orderNo, table } = this.cart.orderMenuBean;
    if (!this.placedNo) {
      const tableId = table?.tableId ?? null;
      if (tableId === null) return "unknown";
      const found = await OrderMealPresenter.orderAtTable(merchantCode, tableId);
      if (found === orderNo) return "paying"; // what the table had before
      this.placedNo = found;
      if (found && this.cart.hasMore) toast("后来加的菜品没有下单，请重新点单");
    }
    return this.placedNo ? OrderMealPresenter.askPayState(merchantCode, this.placedNo) : "paying";
  }
  protected async send(pay: OrderPay) {
    const { cart } = this;
    if (this.placedNo) return "unpaid"; // an earlier try has become an order, whose own bill comes next
    const { discount, remark } = partsOf(this.payable, this.reduction, { isPaidFirst: true });
    cart.createPrePayOrder(pay);
    cart.setOrderDiscount(discount);
    cart.setOrderRemark(remark);
    try {
      const { orderNo, state } = await OrderMealPresenter.orderPay(cart.orderMenuBean);
      this.placedNo = orderNo;
      return state;
    } catch (error) {
      cart.answerLost();
      throw error;
    }
  }

  /** The order once the backend has it, paid or not: then the cart is over, and no second order may be placed from it. */
  async pay() {
    const { merchantCode } = this.cart.orderMenuBean;
    const state = await this.collect();
    const orderNo = this.placedNo;
    if (!orderNo) return null;
    const { facts, granted } = this;
    if (state !== "paid") moveCoupons(orderNo);
    return { isPaid: state === "paid", order: { merchantCode, orderNo }, facts, granted };
  }
}
