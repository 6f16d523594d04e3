import { openReply } from "#/model/base_resp";
import { type Field, int, list, or, part, real, record, text } from "#/model/record";

const PAYERS = ["total", "wechat", "alipay", "member", "cash", "qp", "pos"] as const;
const KINDS = ["Order", "Trade", "Refund"] as const;

/** A pay channel, or all of them. */
export type PayChannel = (typeof PAYERS)[number];
/** Order: what was charged. Trade: what was received. */
export type FigureKind = (typeof KINDS)[number];

/** An amount and a count for every channel and kind, from totalOrderAmt to posRefundCnt. */
const figures = Object.fromEntries(
  PAYERS.flatMap((channel) =>
    KINDS.flatMap((kind) => [
      [`${channel}${kind}Amt`, or(real, 0)],
      [`${channel}${kind}Cnt`, or(int, 0)],
    ]),
  ),
) as Record<`${PayChannel}${FigureKind}${"Amt" | "Cnt"}`, Field<number>>;

/** One shift at a terminal. */
export class TradeLog extends record({
  ...figures,
  cashierName: or(text, ""),
  signInTime: or(text, ""),
  /** Empty while the shift runs. */
  signOutTime: or(text, ""),
}) {}

export class TradeLogResponse extends openReply({ shiftLogs: or(list(part(() => TradeLog)), () => []) }) {}
