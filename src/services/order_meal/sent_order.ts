import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { orderedLines } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { cents } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import type { OrderMealManager, SentLine, SentOrder } from "./order_meal_manager";
import * as OrderMealPresenter from "./order_meal_presenter";

// The backend assigns order numbers, so after a lost response we have no number to look up. Other tills order at the same tables,
// so the only proof is that the order has changed by exactly what we sent. That is why its state is fetched before each request.

/**
 * Records a completed cart that is about to be placed as a new order. Null if other guests have ordered at its table since it was opened:
 * the user is told that there was no `what`, and may go on with the next press.
 */
export async function recordNewOrder(cart: OrderMealManager, what: string): Promise<SentOrder | null> {
  const { merchantCode, employeeId, table } = cart.orderMenuBean;
  const before = await OrderMealPresenter.findTable(merchantCode, table?.tableId ?? null);
  if (OrderMealPresenter.hasOtherOrder(before, cart.orderAtTable, what)) {
    cart.orderAtTable = before?.orderNo ?? null;
    return null;
  }
  const { amount, lines } = contentOf(cart);
  const find = async () => {
    // The guests may have changed tables since, taking the order along.
    const now = before && (await OrderMealPresenter.findTable(merchantCode, cart.orderMenuBean.table?.tableId ?? null));
    if (!now?.orderNo || now.orderNo === before?.orderNo) return null;
    const order = await OrderMealPresenter.orderQuery(merchantCode, now.orderNo, { quietly: true });
    const isOurs =
      order !== null &&
      String(order.orderEmployee?.orderEmployeeId) === String(employeeId) &&
      addsUp(amount, lines, null, order);
    return isOurs ? now.orderNo : null;
  };
  return { lines, find };
}

/** Records a cart whose dishes are about to be added to its open order. */
export async function recordAddedDishes(cart: OrderMealManager): Promise<SentOrder> {
  const { merchantCode, orderNo } = cart.orderMenuBean;
  const query = () => OrderMealPresenter.orderQuery(merchantCode, orderNo ?? "");
  const before = await query();
  const { amount, lines } = contentOf(cart);
  const find = async () => {
    const now = before && (await query());
    return now && addsUp(amount, lines, before, now) ? orderNo : null;
  };
  return { lines, find };
}

const contentOf = ({ amount, goodsList }: OrderMealManager) => ({
  amount,
  lines: orderedLines(goodsList).map(
    ({ identity, goodsId, goodsName, goodsCnt }): SentLine => ({ identity, goodsId, goodsName, goodsCnt }),
  ),
});

/** Whether an order has grown by exactly these dishes and this amount. The backend may have added the table's fees. */
function addsUp(amount: number, lines: SentLine[], before: RestaurantOrder | null, now: RestaurantOrder) {
  const unexplained = new Map<string, number>();
  const count = (sign: 1 | -1, goods: { goodsId: Id; goodsCnt: number | null }[] = []) => {
    for (const { goodsId, goodsCnt } of goods) {
      unexplained.set(String(goodsId), tidy((unexplained.get(String(goodsId)) ?? 0) + sign * (goodsCnt ?? 0)));
    }
  };
  count(1, now.orderGoods);
  count(-1, before?.orderGoods);
  count(-1, lines);
  const excess = cents(now.orderAmt) - cents(before?.orderAmt) - cents(amount);
  return (
    [...unexplained.values()].every((left) => left === 0) && (excess === 0 || excess === feesOf(now) - feesOf(before))
  );
}

const feesOf = (order: RestaurantOrder | null) =>
  cents(order?.orderTable?.tableFee) + cents(order?.orderTable?.tablewareAmt);

/** Looks up the cart's unanswered requests, newest first. Returns the first that provably arrived, or false. */
export async function findUnanswered(cart: OrderMealManager) {
  for (const sent of [...cart.unanswered].reverse()) {
    const orderNo = await sent.find();
    if (orderNo) return { sent, orderNo };
  }
  return false;
}

/** The order of the cart's own guests: the one that dishes are added to, or one whose response was lost. Null if they have none. */
export async function findOwnOrder(cart: OrderMealManager) {
  if (cart.isAppendOrder) return cart.orderMenuBean.orderNo;
  const found = await findUnanswered(cart);
  return found ? found.orderNo : null;
}

/** Tells the waiter where the order that arrived differs from the cart: dishes taken out since, and dishes that will not be sent. */
export async function tellDifference(removed: SentLine[], unsent: SentLine[] = []) {
  const names = (lines: SentLine[]) => lines.map((line) => `${line.goodsName ?? ""}×${line.goodsCnt}`).join("、");
  const content = [
    removed.length ? `之后减掉的${names(removed)}仍在订单中，如不需要请退菜。` : "",
    unsent.length ? `之后加的${names(unsent)}没有下单，请重新点单。` : "",
  ].join("");
  if (content) await showAgreeDialog({ title: "上一次下单已成功", content, okButton: "知道了", cancelButton: null });
}
