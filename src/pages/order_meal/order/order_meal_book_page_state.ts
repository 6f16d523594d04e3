import { confirm } from "#/common/widgets/comm_dialog";
import { orderedLines } from "#/model/order_meal/order_menu_bean";
import { toast } from "#/overlay/toast";
import { sendOrLookUp, tellUnknown, unlessFailed } from "#/services/lost_answer";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { findUnanswered, recordAddedDishes, recordNewOrder, tellDifference } from "#/services/order_meal/sent_order";
import { Observed } from "#/utils/observed";

const ADVICE = "菜品可能已经下单。请稍后在本页再次下单，会先查询上一次的结果。";
const AGAIN = "上一次下单没有收到结果，也没有查到这些菜品。请先与后厨或订单列表核对，确定重新下单吗？";

/** The cart on its way to the kitchen: as a new order, or as more dishes of an open one. */
export class OrderMealBookPageState extends Observed {
  readonly cart = OrderMealManager.instance;
  remark = "";

  /** Places the order. Resolves to it once the backend has the whole cart, or to null if the cart has to be kept. */
  async place() {
    const { merchantCode, table } = this.cart.orderMenuBean;
    const orderNo = await (this.cart.unanswered.length ? this.retry() : this.send());
    return orderNo ? { merchantCode, orderNo, enableShare: table?.enableShare ?? false } : null;
  }

  /**
   * After a lost response, sends only what has not arrived. If no earlier attempt is found, it asks the waiter before sending
   * again.
   */
  private async retry(): Promise<string | null> {
    const { cart } = this;
    const found = await unlessFailed(findUnanswered(cart));
    if (found === null) return this.unknown();
    if (!found)
      return this.isEmpty || (await confirm(AGAIN, { title: "重新下单", okButton: "重新下单" })) ? this.send() : null;
    await tellDifference(cart.removedSince(found.sent));
    if (!cart.addedSince(found.sent).length) return found.orderNo;
    cart.hasArrived(found.sent, found.orderNo);
    return this.send();
  }

  private async send(): Promise<string | null> {
    if (this.isEmpty) {
      toast("请先选择菜品");
      return null;
    }
    const { cart } = this;
    cart.createPayOrder(this.remark);
    const sent = await unlessFailed(cart.isAppendOrder ? recordAddedDishes(cart) : recordNewOrder(cart, "下单"));
    if (!sent) return null;
    const outcome = await sendOrLookUp({ what: null, send: () => this.request(), lookUp: sent.find });
    if (outcome.state === "refused") return null;
    if (outcome.state === "done" && outcome.value) return outcome.value;
    cart.unanswered.push(sent);
    return this.unknown();
  }

  /** The order's number: "" when an accepted response lacks it, null after a refusal. */
  private async request() {
    const { orderMenuBean: order, isAppendOrder, goodsList } = this.cart;
    if (isAppendOrder) return (await OrderMealPresenter.orderModify(order, goodsList)) ? order.orderNo : null;
    const { state, orderNo } = await OrderMealPresenter.orderPay(order);
    return state === "refused" ? null : (orderNo ?? "");
  }

  private get isEmpty() {
    return orderedLines(this.cart.goodsList).length === 0;
  }

  private unknown() {
    void tellUnknown("下单", ADVICE);
    return null;
  }
}
