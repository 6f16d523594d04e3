/*
 * Models the reply that lists bound stores. An absent province, city, region, address or
 * pospalName reads as an empty text; merchantCode and merchantName have no such default.
 */
import { openReply } from "#/model/base_resp";
import { id, list, or, orBlank, part, record, text } from "#/model/record";

/** A store that is bound to Pospal. */
export class YbStore extends record({
  id,
  merchantCode: text,
  merchantName: text,
  province: or(text, ""),
  city: or(text, ""),
  region: or(text, ""),
  address: or(text, ""),
  pospalName: or(text, ""),
}) {}

export class YbStoreListResp extends openReply({ result: orBlank(list(part(() => YbStore))) }) {}
