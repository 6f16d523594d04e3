import { openReply, retailList } from "#/model/base_resp";
import { int, real, record, text } from "#/model/record";

export const TRANSFER_STATE = {
  draft: 0,
  submitted: 1,
  toDispatch: 2,
  toReceive: 3,
  completed: 4,
  rejected: 5,
  voided: 6,
} as const;

export const TRANSFER_TYPE = { between: 0, within: 1 } as const;

/** The two sides of a transfer, and its type. The merchant receives; the supplier sends. */
export const transferSides = {
  merchantCode: text,
  merchantName: text,
  supplierCode: text,
  supplierName: text,
  transferType: int,
};

/** A transfer in the list. */
export class StockTransferRecord extends record({
  ...transferSides,
  transferNo: text,
  orderAmount: real,
  createTime: text,
  status: int,
}) {}

export class StockTransferRecordListResp extends openReply({ result: retailList(() => StockTransferRecord) }) {}
