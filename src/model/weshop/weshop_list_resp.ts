import { successFlagReply } from "#/model/base_resp";
import { id, list, part, record, text } from "#/model/record";

/** A store's binding to the micro-shop system. Its token is not read, and so never held. */
export class WeShopItem extends record({
  id,
  appId: text,
  appKey: text,
  merchantCode: text,
  merchantName: text,
  orgcode: text,
}) {}

export class WeShopListResp extends successFlagReply({ result: list(part(() => WeShopItem)) }) {}
