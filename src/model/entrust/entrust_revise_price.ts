import { openReply } from "#/model/base_resp";
import { id, int, jsonTextList, list, part, real, record, text, textOf } from "#/model/record";

/** makeUp: the customer owes money. refund: the store does. */
export const ReceiptType = { makeUp: 1, refund: 2 } as const;

export const ReceiptStatus = {
  toReview: 1,
  toMakeUp: 2,
  madeUp: 3,
  refunded: 4,
  cancelled: 5,
  rejected: 6,
  reviewed: 7,
} as const;

const RECEIPT = {
  id,
  type: int,
  amount: real,
  receiptStatus: int,
  reason: text,
  makerName: text,
  makerTime: text,
  mobile: text,
  memberName: text,
  refundNo: text,
  makeUpNo: text,
};

/** A price-adjustment receipt: it corrects afterwards what a customer paid during a visit. */
export class EntrustRevisePrice extends record(RECEIPT) {}

export class RevisePriceGoods extends record({
  goodsName: text,
  goodsCount: textOf,
  goodsPrice: textOf,
  barCode: textOf,
}) {}

/** An operation on a receipt, by a member of staff. `operateType` is the state that it set. */
export class TransferReceiptRecords extends record({
  customerName: text,
  createTime: text,
  operateType: int,
  customerTypeName: text,
}) {}

export class EntrustRevisePriceDetails extends record({
  ...RECEIPT,
  oldMember: int,
  goodsInfo: jsonTextList(part(() => RevisePriceGoods)),
  transferReceiptRecords: list(part(() => TransferReceiptRecords)),
}) {}

export class EntrustRevisePriceListResp extends openReply({ result: list(part(() => EntrustRevisePrice)) }) {}
export class EntrustRevisePriceDetailsResp extends openReply({ result: part(() => EntrustRevisePriceDetails) }) {}
