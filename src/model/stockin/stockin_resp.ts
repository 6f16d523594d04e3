import { openReply } from "#/model/base_resp";
import { id, part, record, text } from "#/model/record";

/** A document that has just been saved. */
export class StockIn extends record({ id, recordNo: text }) {}

export class StockInResp extends openReply({ result: part(() => StockIn) }) {}
