import { openReply } from "#/model/base_resp";
import { id, int, jsonTextList, list, or, part, realOf, record, text, textOf } from "#/model/record";
import { OrderGoods } from "./entrust_order";

const count = or(int, 0);

/** A customer's visit in the list. It has no `outTime` while the customer is inside. */
export class InAndOutRecord extends record({
  id,
  inTime: text,
  outTime: text,
  nickName: text,
  mobile: text,
  tradeNumber: count,
  commodityNumber: count,
  tradeTotalAmt: realOf,
  employeeName: text,
  consumTimes: count,
  /** The ids of its price-adjustment receipts, joined by commas. */
  idList: text,
}) {}

export class InAndOutRecordListResp extends openReply({ result: list(part(() => InAndOutRecord)) }) {}

/** The visit in its detail. `customerName` is the customer-service person's. */
export class InOutRecord extends record({
  inTime: text,
  outTime: text,
  customerName: text,
  reason: text,
  nickName: text,
  idList: text,
}) {}

/** An order of a visit. Its amounts come as numbers or as texts, and are only shown. */
export class OrderDetails extends record({
  outTradeNo: text,
  channel: text,
  status: textOf,
  totalAmount: textOf,
  receiptAmount: textOf,
  discountAmount: textOf,
  payTime: text,
  createTime: text,
  goodsDetail: jsonTextList(part(() => OrderGoods)),
}) {}

/** What customer service did during a visit. */
export class OperationRecords extends record({ operationContent: text, createTime: text }) {}

export class InoutRecordDetails extends record({
  inOutRecord: part(() => InOutRecord),
  orderDetails: list(part(() => OrderDetails)),
  operationRecords: list(part(() => OperationRecords)),
}) {}

export class InoutRecordDetailsResp extends openReply({ result: part(() => InoutRecordDetails) }) {}
