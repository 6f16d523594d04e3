import { daysBefore, formatDate } from "#/utils/date_util";
import { cents } from "#/utils/money";
import { STORES } from "./accounts";
import { makeDay, REFUNDS_ONLY } from "./made_orders";
import { mallSalesOf } from "./mall_sales";
import { rechargesOfDay } from "./member_ledger";
import { type Order, timeOf } from "./order_record";
import { ordersOfDay } from "./orders";
import { payers } from "./payers";

// Every figure of the homes and the reports is a sum over the sales and recharges of this file, so they all agree with each other
// and with the order lists. Money is in cents.

/** A paid order as the figures count it. A refund on a later day is a sale of its own, with nothing but `refundAmt`. */
export interface Sale {
  order: Order;
  day: Date;
  hour: number;
  orders: 0 | 1;
  guests: number;
  orderAmt: number;
  discountAmt: number;
  refundAmt: number;
}

/** The stores opened so many days ago. */
const AGE = 800;
/** Days before the remembered orders repeat after so many weeks. */
const WEEKS = 9;

const dayText = (day: Date) => formatDate(day, "yyyy-MM-dd");
const isDay = (day: Date, ago: number) => dayText(day) === dayText(daysBefore(ago));

/** The days from one to another, both included, as far as there can have been any trade. */
export function daysOf(from: Date, to: Date): Date[] {
  const days: Date[] = [];
  const [first, last] = [Math.max(from.getTime(), daysBefore(AGE).getTime()), Math.min(to.getTime(), Date.now())];
  for (let day = new Date(first); day.getTime() <= last; day = daysBefore(-1, day)) days.push(day);
  return days;
}

const pastDays = new Map<string, Order[]>();

/** What is no longer in the order lists is made up again, the same each time. */
function pastOrders(merchantCode: string, day: Date): Order[] {
  const store = Object.values(STORES).find((one) => one.merchantCode === merchantCode);
  if (!store) return [];
  const number = (Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()) / 86_400_000) % (7 * WEEKS);
  const key = `${merchantCode} ${number}`;
  // 1 January 2015 was a Thursday like day 0, so weekends stay weekends.
  const orders = pastDays.get(key) ?? makeDay(store, new Date(2015, 0, 1 + number), new Date());
  pastDays.set(key, orders);
  return orders;
}

/** The refunds of earlier days' orders that were made since the demo began. */
const lateRefunds: Sale[] = [];

/** Counts a refund (in cents) on the day on which it is made. Those that nobody reports here count on the day of their order. */
export function countRefund(order: Order, refundAmt: number) {
  const [day, now] = [daysBefore(0), new Date()];
  if (timeOf(order).startsWith(dayText(day))) return;
  const refunded = { ...order, order_employee: { ...order.order_employee, create_time: formatDate(now) } };
  const none = { orders: 0, guests: 0, orderAmt: 0, discountAmt: 0 } as const;
  lateRefunds.push({ order: refunded, day, hour: now.getHours(), ...none, refundAmt });
}

function salesOfDay(merchantCode: string, day: Date): Sale[] {
  const late = lateRefunds.filter(({ order }) => order.merchant_code === merchantCode);
  const lateOf = ({ order_no }: Order) =>
    sum(late, ({ order, refundAmt }) => (order.order_no === order_no ? refundAmt : 0));
  const paidOn = (paid: Date) => {
    const remembered = ordersOfDay(merchantCode, paid);
    const orders = remembered ? [...remembered, ...mallSalesOf([merchantCode], paid)] : pastOrders(merchantCode, paid);
    return orders.filter((order) => order.pay_status === 1);
  };
  const refundOf = (order: Order): Sale => ({
    order,
    day,
    hour: Number(timeOf(order).slice(11, 13)),
    orders: 0,
    guests: 0,
    orderAmt: 0,
    discountAmt: 0,
    refundAmt: cents(order.order_merchant.refund_amt) - lateOf(order),
  });
  if (isDay(day, REFUNDS_ONLY)) {
    const refunds = paidOn(daysBefore(1, day)).map(refundOf);
    return refunds.filter(({ refundAmt }) => refundAmt > 0);
  }
  const refundsFollow = isDay(day, REFUNDS_ONLY + 1);
  const sales = paidOn(day).map(
    (order): Sale => ({
      ...refundOf(order),
      orders: 1,
      guests: order.order_table?.table_cnt || 1,
      orderAmt: cents(order.order_amt),
      discountAmt: cents(order.order_discount.discount_amt),
      ...(refundsFollow && { refundAmt: 0 }),
    }),
  );
  return [...sales, ...late.filter((refund) => dayText(refund.day) === dayText(day))];
}

/** The sales of several stores from one day to another, both included. */
export const salesIn = (merchantCodes: string[], from: Date, to: Date) =>
  daysOf(from, to).flatMap((day) => merchantCodes.flatMap((code) => salesOfDay(code, day)));

export const sum = <T>(items: readonly T[], valueIn: (item: T) => number) =>
  items.reduce((total, item) => total + valueIn(item), 0);

/** Amounts leave as numbers in yuan. */
export const yuan = (amount: number) => Math.round(amount) / 100;

/** By `pay_type`: the key of its figures, its name, and its fee. Those without a key are the merchant's own methods. */
export const PAY_METHODS = [
  { key: "wechat", name: "微信支付", fee: 0.0038 },
  { key: "alipay", name: "支付宝支付", fee: 0.0038 },
  { key: "member", name: "会员支付", fee: 0 },
  { key: "pos", name: "银行卡支付", fee: 0.005 },
  { key: "cash", name: "现金支付", fee: 0 },
  { key: "qp", name: "云闪付", fee: 0.0038 },
  { key: "yzf", name: "翼支付", fee: 0.0038 },
  { key: null, name: "组合支付", fee: 0 },
  { key: null, name: "抖音团购", fee: 0 },
  { key: null, name: "挂账", fee: 0 },
] as const;
export type PayMethod = (typeof PAY_METHODS)[number];

export const methodOf = ({ order }: Sale): PayMethod => PAY_METHODS[order.pay_type ?? 0] ?? PAY_METHODS[9];
export const paidBy = (sales: Sale[], key: string) => sales.filter((sale) => methodOf(sale).key === key);

/** What was received: the order less its discount and its refund. */
const receiptOf = (sale: Sale) => sale.orderAmt - sale.discountAmt - sale.refundAmt;

/** The sums of some sales, in yuan and numbers of orders. */
export function totalsOf(sales: Sale[]) {
  const receipt = sum(sales, receiptOf);
  const fee = sum(sales, (sale) => Math.round(receiptOf(sale) * methodOf(sale).fee));
  return {
    orderAmt: yuan(sum(sales, (sale) => sale.orderAmt)),
    orderCnt: sum(sales, (sale) => sale.orders),
    guests: sum(sales, (sale) => sale.guests),
    discountAmt: yuan(sum(sales, (sale) => sale.discountAmt)),
    discountCnt: sales.filter((sale) => sale.discountAmt > 0).length,
    refundAmt: yuan(sum(sales, (sale) => sale.refundAmt)),
    refundCnt: sales.filter((sale) => sale.refundAmt > 0).length,
    receiptAmt: yuan(receipt),
    fee: yuan(fee),
    settleAmt: yuan(receipt - fee),
  };
}

/** Figures of several kinds in one flat record: {wechat: {OrderAmt}} becomes {wechatOrderAmt}. */
export const flat = (kinds: [prefix: string, figures: Record<string, number>][]): Record<string, number> =>
  Object.fromEntries(
    kinds.flatMap(([prefix, figures]) => Object.entries(figures).map(([name, value]) => [prefix + name, value])),
  );

/** How much of members' payments came from what they were given on top; of days before the remembered orders, a tenth. */
export const givenPartOf = (payments: Sale[]) =>
  yuan(
    sum(
      payments,
      (sale) => sale.orders && (payers.get(sale.order.order_no)?.given ?? Math.round(receiptOf(sale) / 10)),
    ),
  );

/** The same sales as the open API reports them: all of them, and by payment channel. */
export function statisticsOf(sales: Sale[]) {
  const channel = (of: Sale[]) => {
    const totals = totalsOf(of);
    return {
      OrderAmt: totals.orderAmt,
      OrderCnt: totals.orderCnt,
      TradeAmt: totals.receiptAmt,
      TradeCnt: totals.orderCnt,
      DiscountableAmt: totals.discountAmt,
      DiscountableCnt: totals.discountCnt,
      RefundAmt: totals.refundAmt,
      RefundCnt: totals.refundCnt,
      TradeFee: totals.fee,
      SettleAmt: totals.settleAmt,
    };
  };
  const payments = paidBy(sales, "member");
  const member = totalsOf(payments);
  const given = givenPartOf(payments);
  const balances = {
    ActualAmt: yuan(cents(member.receiptAmt) - cents(given)),
    ActualCnt: member.orderCnt,
    GiveAmt: given,
    GiveCnt: member.orderCnt,
    RefundActualAmt: member.refundAmt,
    RefundActualCnt: member.refundCnt,
    RefundGiveAmt: 0,
    RefundGiveCnt: 0,
  };
  const channels = ["wechat", "alipay", "member", "pos", "cash", "qp"];
  return flat([
    ["total", channel(sales)],
    ...channels.map((key): [string, Record<string, number>] => [key, channel(paidBy(sales, key))]),
    ["member", balances],
  ]);
}

/** The recharges of several stores from one day to another, the newest first. */
export const rechargesIn = (merchantCodes: string[], from: Date, to: Date) =>
  daysOf(from, to)
    .flatMap((day) => merchantCodes.flatMap((code) => rechargesOfDay(code, day)))
    .sort((a, b) => b.time.getTime() - a.time.getTime());

/** The day of "yyyy-MM-dd …" or "yyyyMMdd…"; an invalid date for anything else. */
export function dayOf(text: string): Date {
  const [, year, month, day] = /^(\d{4})-?(\d\d)-?(\d\d)/.exec(text) ?? [];
  return new Date(Number(year), Number(month) - 1, Number(day));
}
