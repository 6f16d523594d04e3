import { Envelope } from "./base_resp";
import { int, list, part, real, record, sparse, text } from "./record";

/** A store, as the store lists offer it and as pages hand it to each other. */
export class MerchantList extends record({
  merchantId: int,
  merchantCode: text,
  merchantName: text,
  contactName: text,
  telephone: text,
  address: text,
  latitude: real,
  longitude: real,
  openTime: text,
}) {}

export class MerchantListResp extends record(
  {
    merchantList: sparse(list(part(() => MerchantList))),
    code: text,
    msg: text,
    random: text,
    sign: text,
    subCode: text,
    subMsg: text,
  },
  Envelope,
) {}
