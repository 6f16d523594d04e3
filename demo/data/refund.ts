import { giveBack } from "./member_ledger";
import { noteRefund, type Order } from "./order_record";

/** Refunds counts of lines and an amount in yuan; what a member's balance paid goes back to it. The reason why not, or null. */
export function refund(order: Order, lines: { order_goods_id: number; goods_cnt: number }[], amount: number) {
  const refusal = noteRefund(order, lines, amount);
  if (!refusal) giveBack(amount, { merchantCode: order.merchant_code, outTradeNo: order.order_no });
  return refusal;
}
