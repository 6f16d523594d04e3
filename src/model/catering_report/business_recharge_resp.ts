import { cateringReply } from "#/model/base_resp";
import { part, real, record } from "#/model/record";

/** A period's stored value: all of it, what members paid in, and what was given on top. */
export class Order extends record({ recharge_amt: real, balance_amt: real, give_amt: real }) {}

export class RechargeData extends record({ order: part(() => Order) }) {}

export class BusinessRechargeResp extends cateringReply({ data: part(() => RechargeData) }) {}
