import { int, or, real, record, text } from "#/model/record";

const count = or(int, 0);
const amount = or(real, 0);

/** A pushed message of the retail and mall backends. */
export class PushResp extends record({
  orderNo: text,
  merchantCode: text,
  merchantName: text,
  orderType: count,
  orderSource: count,
  payType: count,
  totalAmount: amount,
  receiptAmount: amount,
  discountableAmount: amount,
  createTime: text,
  tradeTime: text,
  rewardPoint: count,
  rewardExp: count,
  orderRemark: text,
  relationOrderNo: text,
}) {}

/** A pushed message of the catering backend. */
export class CYPushResp extends record({
  discount_amt: amount,
  order_amt: amount,
  order_no: text,
  order_type: count,
  pay_type: count,
  pay_amt: amount,
  receipt_amt: amount,
  table_name: or(text, ""),
}) {}
