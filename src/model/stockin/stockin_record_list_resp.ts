import { openReply, retailList } from "#/model/base_resp";
import { id, int, real, record, text } from "#/model/record";

export const STOCK_IN_STATE = { draft: 0, submitted: 1, stockedIn: 2 } as const;

/** A stock-in document in the list. */
export class StockInRecord extends record({
  recordId: id,
  recordNo: text,
  merchantCode: text,
  merchantName: text,
  supplierName: text,
  amount: real,
  status: int,
  createTime: text,
}) {}

export class StockInRecordListResp extends openReply({ result: retailList(() => StockInRecord) }) {}
