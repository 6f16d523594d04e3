import { openReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

export class WithdrawalRecord extends record({
  id,
  bankCard: text,
  bankName: text,
  /** 0: from takings. 1: from an advance settlement. */
  withdrawType: int,
  orderNo: text,
  withdrawAmount: real,
  /** 0: under way. 1: paid. 2: failed. */
  withdrawStatus: int,
  /** When the money arrived. */
  withdrawDate: text,
  createTime: text,
}) {}

export class WithdrawalRecordResponse extends openReply({ list: list(part(() => WithdrawalRecord)) }) {}
