import { openReply } from "./base_resp";
import { id, list, part, real, record, text } from "./record";

/** A store, as the store lists offer it and as pages hand it to each other. */
export class MerchantList extends record({
  merchantId: id,
  merchantCode: text,
  merchantName: text,
  contactName: text,
  telephone: text,
  address: text,
  latitude: real,
  longitude: real,
  openTime: text,
}) {}

export class MerchantListResp extends openReply({ merchantList: list(part(() => MerchantList)) }) {}
