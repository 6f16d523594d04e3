import { cateringReply } from "#/model/base_resp";
import { int, or, part, real, record } from "#/model/record";

/** A period's order totals. */
export class Order extends record({
  discount_amt: real,
  order_amt: or(real, 0),
  order_cnt: int,
  receipt_amt: real,
  receipt_cnt: int,
  refund_amt: real,
}) {}

export class TotalResp extends record({ order: part(() => Order) }) {}

export class BusinessTotalResp extends cateringReply({ data: part(() => TotalResp) }) {}
