import { giveBack } from "./member_ledger";
import { noteRefund, type Order } from "./order_record";
import { returnToStock } from "./stock";

/**
 * Refunds counts of lines and an amount in yuan. The goods go back into the stock, and to a member's balance what it paid. The reason why
 * not, or null.
 */
export function refund(order: Order, lines: { order_goods_id: number; goods_cnt: number }[], amount: number) {
  const before = order.order_goods.map((line) => line.refund_cnt);
  const refusal = noteRefund(order, lines, amount);
  if (refusal) return refusal;
  order.order_goods.forEach((line, i) => void returnToStock(order.merchant_code, line, line.refund_cnt - before[i]!));
  giveBack(amount, { merchantCode: order.merchant_code, outTradeNo: order.order_no });
  return null;
}
