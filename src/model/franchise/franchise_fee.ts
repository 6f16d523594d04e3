import { openReply, retailList } from "#/model/base_resp";
import { int, part, real, record, text } from "#/model/record";

export const FeeStatus = { unpaid: 0, paying: 1, paid: 2, cancelled: 3 } as const;

/** A management-fee order: what a franchise store owes its head office. */
export class FranchiseFee extends record({
  merchantCode: text,
  merchantName: text,
  orderNo: text,
  /** The introducer. */
  partnerName: text,
  /** The salesman. */
  operatorName: text,
  payStatus: int,
  payChannel: int,
  payTime: text,
  payOrderNo: text,
  partnerCommission: real,
  superManageAmount: real,
  purchaseAmount: real,
  totalAmount: real,
  finishTime: text,
  createTime: text,
}) {}

/** What the pay page needs of an order. */
export type FranchiseBean = Pick<FranchiseFee, "orderNo" | "merchantCode" | "totalAmount">;

export class FranchiseListResp extends openReply({ result: retailList(() => FranchiseFee) }) {}

export class FranchiseDetailResp extends openReply({ result: part(() => FranchiseFee) }) {}

class SavedFee extends record({ orderNo: text }) {}

export class FranchiseSaveResp extends openReply({ result: part(() => SavedFee) }) {}
