import { cateringReply } from "#/model/base_resp";
import { list, part, record, text } from "#/model/record";

/** A store as the sales channels are bound to it. */
export class SimpleStore extends record({ merchant_address: text, merchant_code: text, merchant_name: text }) {}

export class SimpleStoreList extends cateringReply({ data: list(part(() => SimpleStore)) }) {}
