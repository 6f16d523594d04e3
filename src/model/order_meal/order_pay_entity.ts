import { cateringReply } from "#/model/base_resp";
import { int, part, record, text } from "#/model/record";

/** The answer to an order that was placed or paid. */
export class OrderPayEntity extends record({
  order_no: text,
  /** 0 unpaid, 1 paid, 2 failed, 3 the payer still has to confirm it. */
  payStatus: int,
}) {}
export class OrderPayResp extends cateringReply({ data: part(() => OrderPayEntity) }) {}

/** A member's one-time pay code. */
export class CateringMemberCode extends record({ pay_code: text }) {}
export class CateringMemberCodeResp extends cateringReply({ data: part(() => CateringMemberCode) }) {}
