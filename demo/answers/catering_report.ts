import { formatDate } from "#/utils/date_util";
import { cents } from "#/utils/money";
import { type Answers, ok, pageOf } from "../answer";
import { STORES } from "../data/accounts";
import { membersIn, newMembersOfDay } from "../data/members";
import { type OrderLine, timeOf } from "../data/order_record";
import { findOrder } from "../data/orders";
import { PAY_TYPES } from "../data/retail_orders";
import { tablesIn } from "../data/tables";
import {
  daysOf,
  flat,
  givenPartOf,
  methodOf,
  PAY_METHODS,
  paidBy,
  rechargesIn,
  type Sale,
  sum,
  totalsOf,
  yuan,
} from "../data/trade";
import { cateringReport, groupsOf, type Period } from "../report_answer";

const CHANNELS = ["门店收银", "小程序", "美团外卖", "饿了么"];
const [OWN_APP, MEITUAN, ELEME] = [1, 2, 3];
const SEATS_A_TABLE = 4;
/** The order type of the mall's orders, and here of all that are too old for the lists. */
const UNLISTED = 2;
const MEALS: [from: number, to: number][] = [
  [6, 9],
  [10, 13],
  [14, 16],
  [17, 20],
  [21, 5],
];

const average = (amount: number, count: number) => (count ? yuan(cents(amount) / count) : 0);
const fraction = (part: number, whole: number) => (whole ? Number((part / whole).toFixed(4)) : 0);

const isAtTable = ({ order }: Sale) => order.order_table?.table !== undefined;
const isTakeaway = ({ order }: Sale) => order.order_type === 1;
const isMember = (sale: Sale) => sale.order.order_member !== undefined || methodOf(sale).key === "member";
/** Every fourth guest comes for the first time. */
const isNewGuest = ({ order }: Sale) => Number(timeOf(order).slice(-2)) % 4 === 0;

function typeOf(sale: Sale) {
  if (isTakeaway(sale)) return sale.order.order_fetch ? "自提" : "外卖";
  if (!sale.order.order_table) return "到店购买";
  return sale.order.order_table.table_method === 1 ? "打包" : "堂食";
}

function averagesOf(sales: Sale[]) {
  const { orderAmt, discountAmt, orderCnt, guests } = totalsOf(sales);
  return {
    avg_order_before_amt: average(orderAmt, orderCnt),
    avg_order_amt: average(orderAmt - discountAmt, orderCnt),
    avg_user_before_amt: average(orderAmt, guests),
    avg_user_amt: average(orderAmt - discountAmt, guests),
  };
}

function figuresOf(sales: Sale[]) {
  const totals = totalsOf(sales);
  return {
    order_amt: totals.orderAmt,
    order_cnt: totals.orderCnt,
    discount_amt: totals.discountAmt,
    discount_cnt: totals.discountCnt,
    refund_amt: totals.refundAmt,
    refund_cnt: totals.refundCnt,
    receipt_amt: totals.receiptAmt,
    receipt_cnt: totals.orderCnt,
    total_flow_cnt: totals.guests,
    ...averagesOf(sales),
  };
}

function tablesOf({ sales, stores, from, to }: Period) {
  const meals = sales.filter((sale) => sale.orders && isAtTable(sale));
  const { orderCnt, guests } = totalsOf(meals);
  const tables = sum(stores, (code) => tablesIn(code).length) * daysOf(from, to).length;
  const used = groupsOf(
    meals,
    ({ order, day }) => `${order.merchant_code} ${order.order_table?.table?.table_id} ${day}`,
  );
  return {
    ...averagesOf(meals),
    table_cnt: orderCnt,
    user_cnt: guests,
    avg_meal_time: String(orderCnt && Math.round(25 + (6 * guests) / orderCnt)),
    table_on_rate: fraction(used.length, tables),
    turnover_rate: fraction(orderCnt - used.length, tables),
    seat_on_rate: fraction(guests, orderCnt * SEATS_A_TABLE),
  };
}

function takeawayOf(sales: Sale[]) {
  const taken = sales.filter(isTakeaway);
  const figures = (of: Sale[]) => {
    const { orderAmt, orderCnt, discountAmt } = totalsOf(of);
    return { amt: orderAmt, cnt: orderCnt, discount_amt: discountAmt };
  };
  const through = (channel: number) => figures(taken.filter(({ order }) => order.order_channel === channel));
  const { orderAmt, orderCnt, discountAmt, receiptAmt, guests } = totalsOf(taken);
  return {
    ...averagesOf(taken),
    take_order_amt: orderAmt,
    take_order_cnt: orderCnt,
    take_discount_amt: discountAmt,
    take_receipt_amt: receiptAmt,
    take_user_cnt: guests,
    ...flat([
      ["store_take_", through(OWN_APP)],
      ["mt_take_", through(MEITUAN)],
      ["ele_take_", through(ELEME)],
    ]),
  };
}

function guestsOf(sales: Sale[]) {
  const all = sales.filter((sale) => sale.orders);
  const discounted = all.filter((sale) => sale.discountAmt > 0);
  const [fresh, freshDiscounted] = [all.filter(isNewGuest).length, discounted.filter(isNewGuest).length];
  return {
    total_user_cnt: all.length,
    new_user_cnt: fresh,
    old_user_cnt: all.length - fresh,
    member_cnt: all.filter(isMember).length,
    total_market_user_cnt: discounted.length,
    new_market_user_cnt: freshDiscounted,
    new_market_member_cnt: discounted.length - freshDiscounted,
  };
}

function storedValueOf(sales: Sale[]) {
  const payments = paidBy(sales, "member");
  const { receiptAmt, orderCnt } = totalsOf(payments);
  const given = givenPartOf(payments);
  return {
    member_order_amt: receiptAmt,
    member_order_cnt: orderCnt,
    member_balance_amt: yuan(cents(receiptAmt) - cents(given)),
    member_give_amt: given,
  };
}

/** Sums by name, the largest first. */
const sharesOf = (sales: Sale[], nameOf: (sale: Sale) => string | undefined) =>
  groupsOf(sales, nameOf)
    .map(([name, of]) => ({ name, amt: totalsOf(of).orderAmt, cnt: totalsOf(of).orderCnt }))
    .sort((a, b) => b.amt - a.amt);

function tradeOf(sales: Sale[]) {
  const totals = totalsOf(sales);
  return {
    order_amt: totals.orderAmt,
    order_cnt: totals.orderCnt,
    trade_amt: totals.receiptAmt,
    trade_cnt: totals.orderCnt,
    discount_amt: totals.discountAmt,
    discount_cnt: totals.discountCnt,
    refund_amt: totals.refundAmt,
    refund_cnt: totals.refundCnt,
    settle_amt: totals.settleAmt,
    trade_fee: totals.fee,
  };
}

const linesOf = (sales: Sale[]) => sales.flatMap((sale) => (sale.orders ? sale.order.order_goods : []));
/** The statistics count in whole numbers, so a weight is rounded up. */
const soldOf = (line: OrderLine) => Math.ceil(line.goods_cnt - line.refund_cnt);

/** The best first. */
const rankingOf = (lines: OrderLine[], nameOf: (line: OrderLine) => string, countOf: (line: OrderLine) => number) =>
  groupsOf(lines, nameOf)
    .map(([name, of]) => ({
      name,
      cnt: sum(of, countOf),
      amt: yuan(sum(of, (line) => (cents(line.goods_total_amt) * countOf(line)) / Math.ceil(line.goods_cnt))),
      order_cnt: of.length,
    }))
    .filter(({ cnt }) => cnt > 0)
    .sort((a, b) => b.cnt - a.cnt || b.amt - a.amt);

/** From the open API's name of a pay type. */
const payNameOf = (payType: string) => PAY_METHODS[PAY_TYPES.indexOf(payType)]?.name ?? "其他";

/** What "order/list" gives for the order type 3. */
export const rechargeOrders = cateringReport(({ stores, from, to, params }) => {
  const { rows, frame } = pageOf(rechargesIn(stores, from, to), params);
  const list = rows.map((recharge) => ({
    merchant_code: recharge.merchantCode,
    order_no: recharge.outTradeNo,
    order_type: 3,
    order_amt: yuan(recharge.paid),
    pay_amt: yuan(recharge.paid),
    pay_type_name: payNameOf(recharge.payType),
    pay_time: formatDate(recharge.time),
    order_user: { user_name: recharge.member.member_name, user_tel: recharge.member.mobile },
  }));
  return ok({ list, ...frame, page: Number(frame.page), limit: Number(frame.limit) });
});

export default {
  "catering data/business/total": cateringReport((period) => {
    const { sales } = period;
    return ok({
      order: figuresOf(sales),
      table: tablesOf(period),
      take: takeawayOf(sales),
      user: guestsOf(sales),
      member: storedValueOf(sales),
      order_type: sharesOf(sales, typeOf).map(({ name, amt, cnt }) => ({
        data_name: name,
        order_amt: amt,
        order_cnt: cnt,
      })),
      order_channel: sharesOf(sales, ({ order }) => CHANNELS[order.order_channel] ?? "其他"),
      discount: [{ name: "商家优惠", amt: totalsOf(sales).discountAmt }],
      pay: sharesOf(sales, (sale) => methodOf(sale).name),
    });
  }),

  "catering data/business/recharge": cateringReport(({ stores, from, to }) => {
    const recharges = rechargesIn(stores, from, to);
    const [paid, given] = [sum(recharges, (one) => one.paid), sum(recharges, (one) => one.given)];
    return ok({
      order: {
        recharge_amt: yuan(paid + given),
        recharge_cnt: recharges.length,
        balance_amt: yuan(paid),
        give_amt: yuan(given),
      },
      pay: groupsOf(recharges, (one) => payNameOf(one.payType)).map(([name, of]) => ({
        name,
        amt: yuan(sum(of, (one) => one.paid)),
        cnt: of.length,
      })),
    });
  }),

  "catering data/business/list": cateringReport(({ sales, stores, params }) => {
    const hours = Array.from({ length: 24 }, (_, hour) => hour);
    if (params.data_type === "0") {
      return ok(
        hours.map((hour) => ({ data_name: `${hour}`, ...figuresOf(sales.filter((one) => one.hour === hour)) })),
      );
    }
    const asked = Object.values(STORES).filter(({ merchantCode }) => stores.includes(merchantCode));
    return ok(
      asked.map(({ merchantCode, merchantName }) => ({
        data_name: merchantName,
        merchant_name: merchantName,
        merchant_code: merchantCode,
        ...figuresOf(sales.filter(({ order }) => order.merchant_code === merchantCode)),
      })),
    );
  }),

  "catering data/business/goods": cateringReport(({ sales, params }) => {
    const lines = linesOf(sales);
    const returned = sales.flatMap((sale) => (sale.refundAmt ? sale.order.order_goods : []));
    const paged = <T>(all: T[]) => (params.limit ? pageOf(all, params).rows : all);
    const dish = (line: OrderLine) => line.goods_name;
    return ok({
      sale_goods_top: paged(rankingOf(lines, dish, soldOf)),
      sale_category_top: paged(rankingOf(lines, (line) => line.goods_cate.goods_cate_name || "其他", soldOf)),
      refund_goods_top: paged(rankingOf(returned, dish, (line) => Math.ceil(line.refund_cnt))),
    });
  }),

  "catering statistics/order": cateringReport(({ sales, stores, from, to }) => {
    const recharges = rechargesIn(stores, from, to);
    const byMethod = PAY_METHODS.flatMap(({ key }): [string, Record<string, number>][] =>
      key ? [[`${key}_`, tradeOf(paidBy(sales, key))]] : [],
    );
    const custom = groupsOf(sales, methodOf).filter(([{ key }]) => key === null);
    return ok({
      goods_statistics: { total_cnt: sum(linesOf(sales), soldOf), package_cnt: 0 },
      trade_statistics: flat([["total_", tradeOf(sales)], ...byMethod]),
      recharge_statistics: {
        total_order_amt: yuan(sum(recharges, (one) => one.paid + one.given)),
        total_order_cnt: recharges.length,
      },
      custom_pay_statistics: custom.map(([{ name }, of]) => ({ pay_method_name: name, ...tradeOf(of) })),
    });
  }),

  "catering goods/data/sales/hour": cateringReport(({ sales }) =>
    ok({
      total_sales_cnt: sum(linesOf(sales), soldOf),
      total_sales_amt: totalsOf(sales).orderAmt,
      total_hours: MEALS.map(([from, to]) => {
        const of = sales.filter(({ hour }) => (hour - from + 24) % 24 <= (to - from + 24) % 24);
        const [start, end] = [`${String(from).padStart(2, "0")}:00`, `${String(to).padStart(2, "0")}:59`];
        const sold = { sales_amt: totalsOf(of).orderAmt, sales_cnt: sum(linesOf(of), soldOf) };
        return { hour_start: start, hour_end: end, hour_name: `${start}-${end}`, ...sold };
      }),
    }),
  ),

  "catering store/business/statistics": cateringReport(({ sales, stores, from, to }) => {
    const all = totalsOf(sales);
    const members = totalsOf(sales.filter(isMember));
    const others = totalsOf(sales.filter((sale) => !isMember(sale)));
    return ok({
      total_amt: all.orderAmt,
      total_cnt: all.orderCnt,
      member_trade_amt: members.orderAmt,
      member_trade_amt_ratio: fraction(members.orderAmt, all.orderAmt),
      member_trade_cnt: members.orderCnt,
      nonmember_trade_amt: others.orderAmt,
      nonmember_trade_amt_ratio: fraction(others.orderAmt, all.orderAmt),
      nonmember_trade_cnt: others.orderCnt,
      sales_unit_price: average(members.orderAmt, members.orderCnt),
      total_member_cnt: membersIn(stores).length,
      increase_member_cnt: sum(daysOf(from, to), (day) => sum(stores, (code) => newMembersOfDay(code, day).length)),
    });
  }),

  "catering statistics/business": () => ok(),

  /** All that the discounts of a period are made of. An order that the lists do not have cannot be opened from here. */
  "catering order/discount/list": cateringReport(({ sales, params }) => {
    const discounted = sales
      .filter(({ discountAmt }) => discountAmt > 0)
      .sort((a, b) => timeOf(b.order).localeCompare(timeOf(a.order)));
    const { rows, frame } = pageOf(discounted, params);
    const list = rows.map(({ order, discountAmt }) => ({
      merchant_code: order.merchant_code,
      merchant_name: order.merchant_name,
      order_no: order.order_no,
      order_type: findOrder(order.order_no) === order ? order.order_type : UNLISTED,
      order_date: timeOf(order),
      title: /"discount_title":"([^"]+)"/.exec(order.order_merchant.merchant_remark ?? "")?.[1] ?? "商家优惠",
      total_amt: order.order_amt,
      receipt_amt: yuan(discountAmt),
    }));
    return ok({ list, ...frame });
  }),
} satisfies Answers;
