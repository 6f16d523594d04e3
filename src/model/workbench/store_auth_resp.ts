import { cateringReply } from "#/model/base_resp";
import { orBlank, part, record, text } from "#/model/record";

class StoreAuth extends record({ url: text }) {}

/** The address at which a store authorises a sales channel. */
export class StoreAuthResp extends cateringReply({ data: orBlank(part(() => StoreAuth)) }) {}
