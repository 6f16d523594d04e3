import { dice } from "./dice";
import { countOf } from "./made_orders";
import { type Order, ordersOfDay } from "./orders";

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

function tradeOfDay(merchantCode: string, day: Date): Trade {
  const roll = dice(`${merchantCode}${day.getFullYear()}-${day.getMonth()}-${day.getDate()}`);
  const orders = countOf(merchantCode, day, roll);
  const average = merchantCode === "S101" ? 880 : 10_600;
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
    ...soldIn(ordersOfDay(merchantCode, day)),
  };
}

/** While a day's orders are remembered, they are what its figures are made of. */
function soldIn(orders: Order[] | null): Partial<Trade> {
  if (!orders) return {};
  const paid = orders.filter((order) => order.pay_status === 1);
  const sum = (amountOf: (order: Order) => number) =>
    paid.reduce((cents, order) => cents + Math.round(amountOf(order) * 100), 0);
  return {
    orders: paid.length,
    orderAmt: sum((order) => order.order_amt),
    discountAmt: sum((order) => order.order_discount.discount_amt),
    refundAmt: sum((order) => order.order_merchant.refund_amt),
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
