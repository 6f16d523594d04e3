import { openReply } from "#/model/base_resp";
import { part, record, text } from "#/model/record";

/** The number that the backend gave the order, or kept. */
export class PurchaseOperate extends record({ recordNo: text }) {}

export class PurchaseOperateResp extends openReply({ result: part(() => PurchaseOperate) }) {}
