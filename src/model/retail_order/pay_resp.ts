import { openReply } from "#/model/base_resp";
import { or, real, text } from "#/model/record";

const amount = or(real, 0);

/** The reply to a payment by code, and to a query about it. Amounts are in yuan. */
export class PayResp extends openReply({
  /** Our own order number, as the request sent it. */
  outTradeNo: text,
  transactionId: text,
  /** The number that the payer's wallet shows. */
  outTransactionId: text,
  buyerId: text,
  payType: text,
  orderStatus: text,
  totalAmount: amount,
  receiptAmount: amount,
  buyerPayAmount: amount,
  discountAmount: amount,
  thirdDiscountableAmount: amount,
  merchantFavorAmount: amount,
  feeAmount: amount,
  settleAmount: amount,
  /** yyyyMMddHHmmss */
  payTime: text,
  merchantName: text,
}) {}
