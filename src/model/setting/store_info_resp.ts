import { cateringReply } from "#/model/base_resp";
import { orBlank, part, record, text } from "#/model/record";

export class StoreShow extends record({ logo: text }) {}

/** A catering store. */
export class StoreResp extends record({
  merchant_name: text,
  store_phone: text,
  store_show: orBlank(part(() => StoreShow)),
}) {}

export class StoreInfoResp extends cateringReply({ data: part(() => StoreResp) }) {}
