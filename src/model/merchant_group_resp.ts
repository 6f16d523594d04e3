import { openReply } from "./base_resp";
import { list, part, record, sparse, text } from "./record";

/** A store's master record, as the head office keeps it. */
export class MerchantInfoList extends record({ merchantCode: text, merchantName: text }) {}

export class MerchantGroup extends record({ merchantInfoList: sparse(list(part(() => MerchantInfoList))) }) {}

export class MerchantGroupResp extends openReply({ result: part(() => MerchantGroup) }) {}
