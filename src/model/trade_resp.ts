import { openReply } from "./base_resp";
import { type Field, int, or, part, real, record } from "./record";

/** Every amount is required in a reply: a missing one would be shown as no money at all. */
const amountOr = <T extends number | null>(initial: T): Field<number | T> => ({
  read: (json, where, row) => {
    if (row && json == null) throw new TypeError(`${where}: amount expected, got none`);
    return real.read(json, where) ?? initial;
  },
  write: (value) => value,
});
const total = amountOr(0);
const amount = amountOr(null);
const count = or(int, 0);

/** A period's trade in yuan and numbers of orders: all of it, then by payment channel. A new record stands for none. */
export class Statistics extends record({
  totalOrderAmt: total,
  totalOrderCnt: count,
  totalTradeAmt: total,
  totalTradeCnt: count,
  totalRefundAmt: total,
  totalRefundCnt: count,
  totalDiscountableAmt: total,
  totalTradeFee: total,
  totalSettleAmt: total,

  wechatOrderAmt: amount,
  wechatOrderCnt: int,
  wechatTradeAmt: amount,

  alipayOrderAmt: amount,
  alipayOrderCnt: int,
  alipayTradeAmt: amount,

  memberOrderAmt: amount,
  memberOrderCnt: int,
  memberTradeAmt: amount,
  memberTradeCnt: int,

  cashOrderAmt: total,
  cashOrderCnt: count,

  posOrderAmt: amount,
  posOrderCnt: int,

  qpOrderAmt: amount,
  qpTradeAmt: amount,
  qpOrderCnt: int,
}) {}

/** How many articles the online mall sold. */
export class MallStatistics extends record({ totalCount: int }) {}

/** A period's trade figures. */
export class TradeResp extends openReply({
  statistics: part(() => Statistics),
  mallStatistics: part(() => MallStatistics),
}) {}
