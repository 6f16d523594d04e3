import { cateringReply } from "#/model/base_resp";
import { list, part, real, record, text } from "#/model/record";

/** The turnover of one store, or of one hour. */
export class BusinessData extends record({ merchant_name: text, order_amt: real }) {}

export class DataBusinessListResp extends cateringReply({ data: list(part(() => BusinessData)) }) {}
