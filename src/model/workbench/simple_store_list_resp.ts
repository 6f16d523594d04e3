import { int, list, part, record, text } from "#/model/record";

/** A store as the sales channels are bound to it. */
export class SimpleStore extends record({ merchant_address: text, merchant_code: text, merchant_name: text }) {}

export class SimpleStoreList extends record({ code: int, msg: text, data: list(part(() => SimpleStore)) }) {}
