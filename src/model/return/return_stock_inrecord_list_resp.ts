import { openReply, retailList } from "#/model/base_resp";
import { id, real, record, text } from "#/model/record";

/** A stock-in document that a return may be tied to. */
export class ReturnStockInRecordItem extends record({
  recordId: id,
  recordNo: text,
  merchantName: text,
  supplierName: text,
  amount: real,
  createTime: text,
}) {}

export class ReturnStockInRecordListResp extends openReply({ result: retailList(() => ReturnStockInRecordItem) }) {}
