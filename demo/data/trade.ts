/** A day's trade of one store, in cents where it is money. */
export interface Trade {
  orders: number;
  orderAmt: number;
  discountAmt: number;
  refundAmt: number;
  newMembers: number;
  rechargeAmt: number;
  giveAmt: number;
}

/** Numbers from 0 to 1 that are the same for the same store and day. */
function dice(seed: string) {
  let state = 2166136261;
  for (const letter of seed) state = Math.imul(state ^ letter.charCodeAt(0), 16777619);
  return () => {
    state = Math.imul(state ^ (state >>> 15), 2246822507) + 0x9e3779b9;
    return ((state ^ (state >>> 13)) >>> 0) / 2 ** 32;
  };
}

/** How busy a store is, in orders a day. */
const BUSY: Record<string, number> = { S001: 96, S002: 74, S003: 118, S101: 160 };

function tradeOfDay(merchantCode: string, day: Date): Trade {
  const roll = dice(`${merchantCode}${day.getFullYear()}-${day.getMonth()}-${day.getDate()}`);
  const weekend = [0, 6].includes(day.getDay()) ? 1.35 : 1;
  const orders = Math.round((BUSY[merchantCode] ?? 60) * weekend * (0.8 + 0.4 * roll()));
  const average = merchantCode === "S101" ? 2350 : 6800;
  const orderAmt = Math.round(orders * average * (0.9 + 0.2 * roll()));
  const recharges = Math.round(roll() * 5);
  return {
    orders,
    orderAmt,
    discountAmt: Math.round(orderAmt * 0.06 * roll()),
    refundAmt: Math.round(roll() * 2) * average,
    newMembers: Math.round(roll() * 12),
    rechargeAmt: recharges * 20000,
    giveAmt: recharges * 2000,
  };
}

/** The trade of several stores from one day to another, both included. */
export function tradeOf(merchantCodes: string[], from: Date, to: Date): Trade {
  const sum: Trade = {
    orders: 0,
    orderAmt: 0,
    discountAmt: 0,
    refundAmt: 0,
    newMembers: 0,
    rechargeAmt: 0,
    giveAmt: 0,
  };
  for (let day = new Date(from); day <= to; day = new Date(day.getFullYear(), day.getMonth(), day.getDate() + 1)) {
    for (const code of merchantCodes) {
      const trade = tradeOfDay(code, day);
      for (const name of Object.keys(sum) as (keyof Trade)[]) sum[name] += trade[name];
    }
  }
  return sum;
}

/** Amounts leave as numbers in yuan. */
export const yuan = (cents: number) => cents / 100;

/** How guests pay, as shares of a day's trade. What rounding leaves over is paid by WeChat. */
const SHARES = { alipay: 0.24, member: 0.12, cash: 0.08, pos: 0.02, qp: 0.02 } as const;

/** The same trade as the open API reports it: in yuan, all of it and by payment channel. */
export function statisticsOf({ orders, orderAmt, discountAmt, refundAmt }: Trade) {
  const tradeAmt = orderAmt - discountAmt;
  const refundCnt = Math.ceil(refundAmt / 7000);
  const channel = (cut: (whole: number) => number) => {
    const fee = Math.round(cut(tradeAmt) * 0.0038);
    return {
      OrderAmt: yuan(cut(orderAmt)),
      OrderCnt: cut(orders),
      TradeAmt: yuan(cut(tradeAmt)),
      TradeCnt: cut(orders),
      DiscountableAmt: yuan(cut(discountAmt)),
      DiscountableCnt: cut(Math.round(orders / 5)),
      RefundAmt: yuan(cut(refundAmt)),
      RefundCnt: cut(refundCnt),
      TradeFee: yuan(fee),
      SettleAmt: yuan(cut(tradeAmt) - cut(refundAmt) - fee),
    };
  };
  const share = (part: number) => (whole: number) => Math.floor(whole * part);
  const rest = (whole: number) => Object.values(SHARES).reduce((left, part) => left - share(part)(whole), whole);
  const statistics: Record<string, number> = {};
  const add = (name: string, figures: Record<string, number>) => {
    for (const [figure, value] of Object.entries(figures)) statistics[name + figure] = value;
  };
  add(
    "total",
    channel((whole) => whole),
  );
  add("wechat", channel(rest));
  for (const [name, part] of Object.entries(SHARES)) add(name, channel(share(part)));
  const { memberTradeAmt = 0, memberTradeCnt = 0, memberRefundAmt = 0, memberRefundCnt = 0 } = statistics;
  add("member", {
    ActualAmt: memberTradeAmt,
    ActualCnt: memberTradeCnt,
    GiveAmt: 0,
    GiveCnt: 0,
    RefundActualAmt: memberRefundAmt,
    RefundActualCnt: memberRefundCnt,
    RefundGiveAmt: 0,
    RefundGiveCnt: 0,
  });
  return statistics;
}

/** The day of "yyyy-MM-dd …" or "yyyyMMdd". */
export function dayOf(text: string): Date {
  const [, year, month, day] = /^(\d{4})-?(\d\d)-?(\d\d)/.exec(text) ?? [];
  return new Date(Number(year), Number(month) - 1, Number(day));
}
