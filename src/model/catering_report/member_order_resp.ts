/*
 * Reads one page of members' recharges: "data" holds the rows with the page and row totals, and
 * absent rows become an empty list.
 */
import { cateringList, cateringReply } from "#/model/base_resp";
import { part, real, record, text } from "#/model/record";

export class OrderUser extends record({ user_name: text, user_tel: text }) {}

/** A member's recharge, as the order list gives it. */
export class OrderResult extends record({
  order_no: text,
  pay_amt: real,
  pay_type_name: text,
  pay_time: text,
  order_user: part(() => OrderUser),
}) {}

export class MemberOrderListResp extends cateringReply({ data: cateringList(() => OrderResult) }) {}
