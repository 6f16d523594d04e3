import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { isRefunded } from "#/services/order/order_provider";
import { lineAmounts } from "#/services/order_meal/checkout";
import { cents, fromCents, sumOf } from "#/utils/money";
import { tidy } from "#/utils/num_util";

/** How much of a line has not been refunded; a weighed dish may leave a fraction. */
export const remainingOf = ({ goodsCnt, refundCnt }: OrderGoods) => tidy((goodsCnt ?? 0) - (refundCnt ?? 0));

/** How many of a line can be chosen: the backend refunds whole pieces only. */
export const refundableOf = (line: OrderGoods) => Math.max(0, Math.floor(remainingOf(line)));

/** A discount belongs to the order as a whole, and so does its refund. */
export const isWholeOnly = (order: RestaurantOrder) => (order.orderDiscount?.discountAmt ?? 0) > 0;

/** What the guest paid, in cents; null where the order does not say. A takeaway platform may keep its share of the receipt. */
function paidOf({ orderMerchant, payAmt }: RestaurantOrder) {
  const amounts = [orderMerchant?.receiptAmt, payAmt].filter((amount) => amount != null);
  return amounts.length > 0 ? cents(Math.max(...amounts)) : null;
}

/** How much less was paid than the dishes and the table cost at list prices, in cents. */
function savedOn(order: RestaurantOrder) {
  const dishes = sumOf(order.orderGoods, (line) => lineAmounts(line, null).total);
  const listed = cents(dishes) + cents(order.orderTable?.tableFee) + cents(order.orderTable?.tablewareAmt);
  return listed - (paidOf(order) ?? listed);
}

/** The refund for `count` pieces of a line, in yuan: their list price, unless the order shows that less was paid for them. */
export function amountFor(order: RestaurantOrder, line: OrderGoods, count: number) {
  const listed = cents((line.goodsPrice ?? 0) * count);
  const levelId = order.orderMember?.memberLevelId ?? null;
  const { total, receipt } = lineAmounts(line, levelId);
  // Lines carry their member prices, granted or not. One of 0 may stand for none, so the order must have saved all of it.
  const saved = savedOn(order);
  const wasGranted = line.getMemberPrice(levelId) > 0 ? saved > 0 : saved >= cents(total) - cents(receipt);
  const received = line.goodsReceiptAmt ?? (wasGranted ? receipt : total);
  const paid = received < total ? Math.floor(tidy((cents(received) * count) / (line.goodsCnt || 1))) : listed;
  return fromCents(Math.min(listed, paid));
}

/** What has been given back so far, in cents. */
const refundedOf = (order: RestaurantOrder) =>
  cents(
    order.orderMerchant?.refundAmt ??
      sumOf(order.orderGoods, (line) => line.refundAmt ?? amountFor(order, line, line.refundCnt ?? 0)),
  );

/** What a refund of the chosen lines gives back, in yuan. It is never more than is left of the payment, and includes no fees. */
export function refundAmount(order: RestaurantOrder): number {
  const leftOf = (paid: number) => fromCents(Math.max(0, paid - refundedOf(order)));
  if (isWholeOnly(order)) return leftOf(cents(order.orderMerchant?.receiptAmt ?? 0));
  const chosen = sumOf(order.orderGoods, (line) => amountFor(order, line, line.refundSelectCnt));
  const paid = paidOf(order);
  return paid === null ? chosen : Math.min(chosen, leftOf(paid));
}

const counts = ({ orderGoods }: RestaurantOrder, added: (line: OrderGoods) => number = () => 0) =>
  orderGoods
    .map((line) => `${line.orderGoodsId}: ${tidy((line.refundCnt ?? 0) + added(line))}`)
    .sort()
    .join();

/** What has been refunded of an order, as a text that changes with every refund. */
export const refundsOf = (order: RestaurantOrder) => `${refundedOf(order)} ${isRefunded(order)} ${counts(order)}`;

/**
 * A test of whether a later copy of the order shows the refund that is chosen now. An order does not list its refund numbers and other
 * tills refund too, so it must have changed by exactly these pieces and this amount.
 */
export function proofOfRefund(order: RestaurantOrder): (later: RestaurantOrder) => boolean {
  const expectedCounts = counts(order, (line) => line.refundSelectCnt);
  const expectedAmount = refundedOf(order) + cents(refundAmount(order));
  const hasPieces = order.orderGoods.some((line) => line.refundSelectCnt > 0);
  return (later) => {
    const refunded = later.orderMerchant?.refundAmt;
    const amountFits = refunded == null ? hasPieces : cents(refunded) === expectedAmount;
    return amountFits && counts(later) === expectedCounts;
  };
}
