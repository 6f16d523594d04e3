import { openReply, retailList } from "#/model/base_resp";
import { id, int, real, record, text } from "#/model/record";

export const ADJUST_STATE = { draft: 0, submitted: 1, audited: 2 } as const;

/** An adjustment in the list. */
export class StockAdjustRecord extends record({
  recordId: id,
  recordNo: text,
  merchantName: text,
  amount: real,
  status: int,
  createTime: text,
  adjustmentType: int,
}) {}

export class StockAdjustRecordListResp extends openReply({ result: retailList(() => StockAdjustRecord) }) {}
