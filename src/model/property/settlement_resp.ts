import { openReply } from "#/model/base_resp";
import { list, or, part, record, text } from "#/model/record";

export const PAYOUT = { waiting: "0", paid: "1", failed: "2" };

const STATUS_TEXTS = new Map([
  [PAYOUT.waiting, "待打款"],
  [PAYOUT.paid, "打款成功"],
  [PAYOUT.failed, "打款失败"],
]);

/** One payout to a store's bank account. The backend sends even its amount and status as texts. */
export class SettlementInfos extends record({
  orderNo: text,
  amount: text,
  settlementTime: text,
  status: or(text, ""),
  failedReason: text,
  settlementName: text,
  settlementBankNo: text,
}) {
  get statusText() {
    return STATUS_TEXTS.get(this.status) ?? this.status;
  }
}

export class AccountSettlement extends openReply({ settlementInfos: list(part(() => SettlementInfos)) }) {}
