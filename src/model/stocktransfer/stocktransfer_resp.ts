import { openReply } from "#/model/base_resp";
import { part, record, text } from "#/model/record";

/** The document that has just been saved. */
export class StockTransfer extends record({ transferNo: text }) {}

export class StockTransferResp extends openReply({ result: part(() => StockTransfer) }) {}
