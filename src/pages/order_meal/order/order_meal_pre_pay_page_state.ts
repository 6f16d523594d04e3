import type { OrderPay } from "../../../model/order_menu/order_menu_bean";
import { partsOf } from "../../../services/order_meal/checkout";
import { OrderMealManager } from "../../../services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "../../../services/order_meal/order_meal_presenter";
import { CART, moveCoupons } from "../../../services/order_meal/redeemed_coupons";
import type { PayState } from "../../../services/payment/payment_follower";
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
  /** Without a number nobody knows what to ask for. */
  protected async ask(): Promise<PayState> {
    const { merchantCode } = this.cart.orderMenuBean;
    return this.placedNo ? OrderMealPresenter.askPayState(merchantCode, this.placedNo) : "unknown";
  }
  protected async send(pay: OrderPay) {
    const { cart } = this;
    const { discount, remark } = partsOf(this.payable, this.reduction, { isPaidFirst: true });
    cart.createPrePayOrder(pay);
    cart.setOrderDiscount(discount);
    cart.setOrderRemark(remark);
    const { orderNo, state } = await OrderMealPresenter.orderPay(cart.orderMenuBean);
    this.placedNo = orderNo;
    return state;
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
