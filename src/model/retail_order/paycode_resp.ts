import { openReply } from "#/model/base_resp";
import { list, part, record, text } from "#/model/record";

/** The number of a store's own code, which is no plate. */
export const OWN_CODE = "000000";

/** A printed code that payers scan to pay the store. */
export class PayCodeList extends record({
  /** Its number. */
  cacheKey: text,
  /** The address that the code holds. */
  cacheUrl: text,
  /** The cashier whose plate it is; none for the store's. */
  operatorId: text,
  merchantName: text,
}) {}

export class PayCodeResp extends openReply({ payCodeList: list(part(() => PayCodeList)) }) {}

export class PayQrcodeResp extends openReply({ url: text }) {}
