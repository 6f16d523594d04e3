import { cateringList, cateringReply } from "#/model/base_resp";
import { int, real, record, text } from "#/model/record";

/** An order with a discount. `receiptAmt` is the discount, whatever its name says. */
export class OrderDiscount extends record({
  merchant_code: text,
  order_no: text,
  order_type: int,
  receipt_amt: real,
  title: text,
  type: int,
}) {}

export class OrderDiscountList extends cateringReply({ data: cateringList(() => OrderDiscount) }) {}
