import { openReply } from "./base_resp";
import { type Field, int, list, or, part, real, record, sparse, text } from "./record";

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
  totalDiscountableCnt: count,
  totalTradeFee: total,
  totalSettleAmt: total,

  wechatOrderAmt: amount,
  wechatOrderCnt: int,
  wechatTradeAmt: amount,
  wechatTradeCnt: int,
  wechatDiscountableAmt: amount,
  wechatRefundAmt: amount,
  wechatRefundCnt: int,
  wechatTradeFee: amount,
  wechatSettleAmt: amount,

  alipayOrderAmt: amount,
  alipayOrderCnt: int,
  alipayTradeAmt: amount,
  alipayTradeCnt: int,
  alipayDiscountableAmt: amount,
  alipayDiscountableCnt: int,
  alipayRefundAmt: amount,
  alipayRefundCnt: int,
  alipayTradeFee: amount,
  alipaySettleAmt: amount,

  memberOrderAmt: amount,
  memberOrderCnt: int,
  memberTradeAmt: amount,
  memberTradeCnt: int,
  memberActualAmt: amount,
  memberActualCnt: int,
  memberGiveAmt: amount,
  memberGiveCnt: int,
  memberDiscountableAmt: amount,
  memberDiscountableCnt: int,
  memberRefundAmt: amount,
  memberRefundCnt: int,
  memberRefundActualAmt: amount,
  memberRefundActualCnt: int,
  memberRefundGiveAmt: amount,
  memberRefundGiveCnt: int,

  cashOrderAmt: total,
  cashOrderCnt: count,
  cashTradeAmt: total,
  cashTradeCnt: count,
  cashRefundAmt: total,
  cashRefundCnt: count,

  posOrderAmt: amount,
  posOrderCnt: int,

  qpOrderAmt: amount,
  qpTradeAmt: amount,
  qpOrderCnt: int,
}) {}

/** How often one article was sold in the online mall, alone and in packages. */
export class StatisticsList extends record({ goodName: text, totalCount: int, packgeCount: int }) {}

export class CategoryList extends record({
  categoryName: text,
  totalCount: int,
  packgeCount: int,
  statisticsList: sparse(list(part(() => StatisticsList))),
}) {}

/** The online mall's sales, by category. */
export class MallStatistics extends record({
  totalCount: int,
  packgeCount: int,
  categoryList: sparse(list(part(() => CategoryList))),
}) {}

/** A period's trade figures. */
export class TradeResp extends openReply({
  statistics: part(() => Statistics),
  mallStatistics: part(() => MallStatistics),
}) {}
