import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { isRefunded } from "#/services/order/order_provider";
import { chargedPrices, packingOf, plusOf } from "#/services/order_meal/checkout";
import { type Amount, cents, cut, fromCents, moneyText, sumOf } from "#/utils/money";
import { tidy } from "#/utils/num_util";

/** How much of a line has not been refunded; a weighed dish may leave a fraction. */
export const remainingOf = ({ goodsCnt, refundCnt }: OrderGoods) => tidy((goodsCnt ?? 0) - (refundCnt ?? 0));

/** The most that can be chosen of a line. The backend counts whole pieces, so the last, incomplete piece of a weighed dish is one too. */
export const refundableOf = (line: OrderGoods) => Math.max(0, Math.ceil(remainingOf(line)));

/** What 全选 chooses of a line: counts are cut to whole numbers, so an incomplete piece is only ever chosen by itself. */
export const wholeOf = ({ goodsCnt, refundCnt }: OrderGoods) =>
  Math.max(0, Math.trunc(goodsCnt ?? 0) - Math.trunc(refundCnt ?? 0));

/** A discount belongs to the order as a whole, and so does its refund. */
export const isWholeOnly = (order: RestaurantOrder) => (order.orderDiscount?.discountAmt ?? 0) > 0;

/** What the guest paid, in yuan; null where the order does not say. A takeaway platform may keep its share of the receipt. */
function paidOf({ orderMerchant, payAmt }: RestaurantOrder) {
  const amounts = [orderMerchant?.receiptAmt, payAmt].filter((amount) => amount != null);
  return amounts.length > 0 ? Math.max(...amounts) : null;
}

/**
 * Tells what was paid for the first `count` pieces of a line, with their add-ons and packing, in cents. The last piece takes the rest,
 * so that refunds add up to the whole line, whatever their steps.
 */
function sharesOf(order: RestaurantOrder) {
  const priceOf = chargedPrices(order, paidOf(order));
  // All at 0 in an order that was paid: the backend has not filled them in.
  const hasReceipts = order.orderGoods.some(({ goodsReceiptAmt }) => (goodsReceiptAmt ?? 0) > 0);
  return (line: OrderGoods, count: number) => {
    const ordered = line.goodsCnt ?? 0;
    const full = priceOf(line) * ordered + plusOf(line) + packingOf(line);
    const received = cents((hasReceipts ? line.goodsReceiptAmt : null) ?? cut(full));
    if (count >= ordered) return received;
    // 1.333 × 88 is charged at 117.30. What was cut there must not be missing from the first 88.
    const exact = received === cents(cut(full)) ? full * 100 : received;
    return Math.floor(tidy((exact * count) / ordered));
  };
}

/** The refund for the next `count` pieces of a line, in yuan. */
export function amountFor(order: RestaurantOrder, line: OrderGoods, count: number, shareOf = sharesOf(order)) {
  const refunded = line.refundCnt ?? 0;
  return fromCents(shareOf(line, refunded + count) - shareOf(line, refunded));
}

/** What has been given back so far, in cents. */
function refundedOf(order: RestaurantOrder) {
  const shareOf = sharesOf(order);
  const ofLine = (line: OrderGoods) => line.refundAmt ?? fromCents(shareOf(line, line.refundCnt ?? 0));
  return cents(order.orderMerchant?.refundAmt ?? sumOf(order.orderGoods, ofLine));
}

/** Says that money went back: all of it, or a part. Empty when there was no refund. */
export function refundTag(order: RestaurantOrder) {
  const refunded = cents(order.orderMerchant?.refundAmt);
  // A discounted order goes back as a whole, but the last part of a weighed dish is never counted as refunded.
  if (isRefunded(order) || (refunded > 0 && refunded === cents(paidOf(order)))) return "已退款";
  return refunded > 0 || order.orderGoods.some(({ refundCnt }) => (refundCnt ?? 0) > 0) ? "部分退款" : "";
}

/** The same with the amount: "已退款 ￥41.40". */
export function refundNote(order: RestaurantOrder) {
  const tag = refundTag(order);
  const refunded = tag && refundedOf(order);
  return refunded ? `${tag} ${moneyText(fromCents(refunded))}` : tag;
}

/**
 * What a refund of the chosen lines gives back, in yuan. It is never more than is left of the payment, and includes no fees for table,
 * tableware or delivery.
 */
export function refundAmount(order: RestaurantOrder): number {
  const leftOf = (paid: Amount) => fromCents(Math.max(0, cents(paid) - refundedOf(order)));
  if (isWholeOnly(order)) return leftOf(order.orderMerchant?.receiptAmt);
  const shareOf = sharesOf(order);
  const chosen = sumOf(order.orderGoods, (line) => amountFor(order, line, line.refundSelectCnt, shareOf));
  const paid = paidOf(order);
  return paid === null ? chosen : Math.min(chosen, leftOf(paid));
}

const counts = ({ orderGoods }: RestaurantOrder, added: (line: OrderGoods) => number = () => 0) =>
  orderGoods
    .map((line) => {
      // The backend may count an incomplete last piece as it was weighed, or as a whole one.
      const refunded = Math.min(line.goodsCnt ?? 0, tidy((line.refundCnt ?? 0) + added(line)));
      return `${line.orderGoodsId}: ${refunded}`;
    })
    .sort()
    .join();

/** What has been refunded of an order, as a text that changes with every refund. */
export const refundsOf = (order: RestaurantOrder) => `${refundedOf(order)} ${isRefunded(order)} ${counts(order)}`;

/**
 * What a later copy of the order will show if the refund that is chosen now was made. An order does not list its refund numbers and
 * other tills refund too, so it must have changed by exactly these pieces and this amount.
 */
export const proofOfRefund = (order: RestaurantOrder) => ({
  counts: counts(order, (line) => line.refundSelectCnt),
  amount: refundedOf(order) + cents(refundAmount(order)),
  hasPieces: order.orderGoods.some((line) => line.refundSelectCnt > 0),
});

export function showsRefund(later: RestaurantOrder, proof: ReturnType<typeof proofOfRefund>) {
  const refunded = later.orderMerchant?.refundAmt;
  const amountFits = refunded == null ? proof.hasPieces : cents(refunded) === proof.amount;
  return amountFits && counts(later) === proof.counts;
}
