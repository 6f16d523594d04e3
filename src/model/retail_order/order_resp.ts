import { openReply } from "#/model/base_resp";
import { int, list, part, real, record, text } from "#/model/record";

/** A pay order or a refund order in the list. Times are yyyyMMddHHmmss. */
export class OrderDetails extends record({
  outTradeNo: text,
  payType: text,
  orderStatus: text,
  totalAmount: real,
  payTime: text,
  /** With `orderSource`, where it came from. */
  orderType: int,
  orderSource: int,
  /** 1: a refund order. */
  refundType: int,
  createDate: text,
  memberName: text,
  mobile: text,
  memberLevel: text,
}) {}

export class OrderResp extends openReply({ orderDetails: list(part(() => OrderDetails)) }) {}
