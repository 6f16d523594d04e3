import { FeeStatus, type FranchiseFee } from "#/model/franchise/franchise_fee";
import type { RecordState } from "#/widgets/record_list/declaration";

const STATES = new Map<number | null, RecordState>([
  [FeeStatus.unpaid, { text: "待支付", tone: "pending" }],
  [FeeStatus.paying, { text: "支付中", tone: "info" }],
  [FeeStatus.paid, { text: "已支付", tone: "done" }],
  [FeeStatus.cancelled, { text: "已取消", tone: "closed" }],
]);
const CHANNELS = new Map<number | null, string>([
  [1, "微信支付"],
  [2, "支付宝"],
]);

export const stateOf = (fee: FranchiseFee) => STATES.get(fee.payStatus);
export const channelOf = (fee: FranchiseFee) => CHANNELS.get(fee.payChannel) ?? "";

/** A fee's amounts are shown as they came. */
export const AS_IT_CAME = { format: "plain", absent: "??" } as const;
