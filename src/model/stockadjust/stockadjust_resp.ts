import { openReply } from "#/model/base_resp";
import { id, part, record } from "#/model/record";

/** The document that has just been saved. */
export class Result extends record({ id }) {}

class ResultBean extends record({ result: part(() => Result) }) {}

export class StockAdjustResp extends openReply({ result: part(() => ResultBean) }) {}
