import { openReply } from "#/model/base_resp";
import { id, part, record, text } from "#/model/record";

/** What the backend knows a return by. */
export class ReturnStock extends record({ id, recordNo: text }) {}

export class ReturnStockResp extends openReply({ result: part(() => ReturnStock) }) {}
