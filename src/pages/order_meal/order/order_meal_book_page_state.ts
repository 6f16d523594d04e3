import { orderedLines } from "#/model/order_meal/order_menu_bean";
import { toast } from "#/overlay/toast";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { Observed } from "#/utils/observed";

/** The cart on its way to the kitchen: as a new order, or as more dishes of an open one. */
export class OrderMealBookPageState extends Observed {
  readonly cart = OrderMealManager.instance;
  remark = "";

  /** Where the order is found once the backend has it: then the cart is over. */
  async place() {
    const { cart } = this;
    const { merchantCode, table } = cart.orderMenuBean;
    if (!orderedLines(cart.goodsList).length) {
      toast("请先选择菜品");
      return null;
    }
    const orderNo = (await this.settleEarlier()) ?? (await this.send());
    return orderNo && { merchantCode, orderNo, enableShare: table?.enableShare ?? false };
  }

  /** The order that an earlier try has become, when nothing is left to send. */
  private async settleEarlier(): Promise<string | null> {
    const { cart } = this;
    const found = cart.unansweredCnt > 0 ? await this.findSent() : null;
    if (!found || !cart.hasMore) return found;
    cart.hasArrived(found);
    return null;
  }

  private async send(): Promise<string | null> {
    const { cart } = this;
    const order = cart.orderMenuBean;
    cart.createPayOrder(this.remark);
    try {
      if (!cart.isAppendOrder) return (await OrderMealPresenter.orderPay(order)).orderNo;
      return (await OrderMealPresenter.orderModify(order, cart.goodsList)) ? order.orderNo : null;
    } catch {
      cart.answerLost();
      const found = await this.findSent().catch(() => undefined);
      if (!found) toast(found === null ? "下单未成功，请重试" : "没有收到下单结果，网络恢复后请重试，不会重复下单");
      return found ?? null;
    }
  }

  /** Looks where the cart would be if it had arrived: null when it has not. */
  private async findSent(): Promise<string | null> {
    const { orderNo, merchantCode, table, placedCnt } = this.cart.orderMenuBean;
    if (!this.cart.isAppendOrder) return OrderMealPresenter.orderAtTable(merchantCode, table?.tableId ?? null);
    const order = await OrderMealPresenter.orderQuery(merchantCode, orderNo ?? "");
    return order && (order.goodsCnt ?? 0) >= placedCnt + this.cart.unansweredCnt ? orderNo : null;
  }
}
