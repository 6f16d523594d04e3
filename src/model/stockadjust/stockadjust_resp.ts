import { openReply } from "#/model/base_resp";
import { id, part, record, text } from "#/model/record";

/** The document that has just been saved. */
export class Result extends record({ id, recordNo: text }) {}

class ResultBean extends record({ result: part(() => Result) }) {}

export class StockAdjustResp extends openReply({ result: part(() => ResultBean) }) {}
