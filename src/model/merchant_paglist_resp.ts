import { openReply } from "./base_resp";
import { int, list, part, record, text } from "./record";

/** The kinds of institution that supply goods. A supplier never orders any. */
export const MERCHANT_TYPE = { supplier: 2, centralWarehouse: 3, transitWarehouse: 4 };

/** An institution of the head office: a store, a warehouse or a supplier. */
export class MerchantPag extends record({ merchantCode: text, merchantName: text, merchantType: int }) {}

export class MerchantPaglist extends record({ merchantInfoList: list(part(() => MerchantPag)) }) {}

export class MerchantPaglistResp extends openReply({ result: part(() => MerchantPaglist) }) {}
