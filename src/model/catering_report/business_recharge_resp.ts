import { int, part, real, record, text } from "#/model/record";

/** A period's stored value: what members paid in and what was given on top. */
export class Order extends record({ recharge_amt: real, give_amt: real }) {}

export class RechargeData extends record({ order: part(() => Order) }) {}

export class BusinessRechargeResp extends record({ code: int, msg: text, data: part(() => RechargeData) }) {}
