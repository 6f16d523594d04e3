/*
 * Sums up sales into reports: overall statistics, a ranking of stores, statements by period and
 * income by goods. openReport and retailReport hand each route the sales along with the account
 * and parameters. The routes group them with groupsOf and let totalsOf, statisticsOf or salesOf do
 * the adding. For the income by goods, linesOf first spreads an order's amounts over its lines.
 * Amounts per line stay in cents until salesOf converts the sums with yuan.
 */
import { daysBefore, formatDate, weekdayOf } from "#/utils/date_util";
import { cents, sumOf } from "#/utils/money";
import { type Answers, failed, success } from "../answer";
import { STORES } from "../data/accounts";
import { isUnattended, makeUpsOf } from "../data/entrust";
import { type Catalogue, catalogueOf, goodsOf } from "../data/goods";
import { mallTotalsOf } from "../data/mall_orders";
import { flat, paidBy, type Sale, statisticsOf, sum, totalsOf, yuan } from "../data/trade";
import { groupsOf, openReport, retailReport } from "../report_answer";
import { retailPageOf } from "../stock_answer";
import { inCategory } from "./goods";

/** By the type of a statement: the first day of the day, week or month that a day belongs to. */
const STARTS: Record<string, (day: Date) => Date> = {
  2: (day) => day,
  // The weekday number less one is the number of days to go back, so a day numbered 1 is the start
  // of its own week.
  3: (day) => daysBefore(weekdayOf(day) - 1, day),
  4: (day) => new Date(day.getFullYear(), day.getMonth(), 1),
};
/** The platform's names for the pay methods. */
const METHODS = { wxpay: "wechat", alipay: "alipay", mpay: "member", unionpay: "qp", cashpay: "cash", pospay: "pos" };

/**
 * The same eight figures serve for the unattended and attended halves and for each pay method, so
 * a field added here appears in all those groups.
 */
function groupOf(sales: Sale[]) {
  const totals = totalsOf(sales);
  return {
    OrderNumber: totals.orderCnt,
    OrderAmount: totals.orderAmt,
    OrderDiscountsNumber: totals.discountCnt,
    OrderDiscountsAmount: totals.discountAmt,
    OrderRefundNumber: totals.refundCnt,
    OrderRefundAmount: totals.refundAmt,
    OrderEffectiveSales: totals.receiptAmt,
    HandlingFee: totals.fee,
  };
}

function statementOf(sales: Sale[]) {
  const totals = totalsOf(sales);
  // Both halves use the same test, so each sale falls into exactly one of them and the two settled
  // amounts cover the whole.
  const [unattended, attended] = [sales.filter(isUnattended), sales.filter((sale) => !isUnattended(sale))];
  // Make-ups are counted for unattended sales only, and a sale whose `orders` is zero adds none.
  const madeUp = unattended.flatMap(({ order, orders }) => (orders ? makeUpsOf(order) : []));
  return {
    totalOrderAmt: totals.orderAmt,
    totalOrderCnt: totals.orderCnt,
    totalRefundAmt: totals.refundAmt,
    totalRefundNumber: totals.refundCnt,
    totalDiscountableAmt: totals.discountAmt,
    totalDiscountableNumber: totals.discountCnt,
    totalTradeAmt: totals.receiptAmt,
    totalTradeFee: totals.fee,
    settleAmount: totals.settleAmt,
    settleAmountStatement: totalsOf(unattended).settleAmt,
    settleAmountNoStatement: totalsOf(attended).settleAmt,
    transferReceiptNumber: madeUp.length,
    transferReceiptAmt: sumOf(madeUp, ({ amount }) => amount),
    ...flat([
      ["statement", groupOf(unattended)],
      ["noStatement", groupOf(attended)],
    ]),
    ...flat(Object.entries(METHODS).map(([name, key]) => [name, groupOf(paidBy(sales, key))])),
  };
}

/** Every line that was sold, with its share in its order's discount and refund. Money is in cents. */
const linesOf = (sales: Sale[]) =>
  sales.flatMap(({ order, orderAmt, discountAmt, refundAmt }) => {
    // The total of the whole order is the base for the shares below.
    const whole = cents(order.order_amt);
    return order.order_goods.map((line) => {
      // A line of 25.00 in an order of 100.00 bears a quarter: of a discount of 800 cents it gets
      // 800 * 2500 / 10000 = 200. An order total of zero would divide by zero, so its lines get
      // nothing. Shares are not rounded here; fractions of a cent go into the sums.
      const share = (amount: number) => (whole ? (amount * cents(line.goods_total_amt)) / whole : 0);
      const amounts = { amount: share(orderAmt), discount: share(discountAmt), refund: share(refundAmt) };
      // A sale without an order amount counts no goods, though its share of a refund still lowers
      // the receipts.
      return { line, store: order.merchant_code, count: orderAmt ? line.goods_cnt : 0, ...amounts };
    });
  });

/**
 * Three decimals leave room for weighed goods and cut off the noise of adding fractions. What was
 * received is worked out line by line, as the amount less discount and refund.
 */
function salesOf(lines: ReturnType<typeof linesOf>) {
  return {
    salesCnt: Number(sum(lines, (one) => one.count).toFixed(3)),
    salesAmt: yuan(sum(lines, (one) => one.amount)),
    discountAmt: yuan(sum(lines, (one) => one.discount)),
    receiptAmt: yuan(sum(lines, (one) => one.amount - one.discount - one.refund)),
  };
}

/** The retail categories that a restaurant's dishes count for, by their names. */
const DISH_KINDS = Object.entries({
  海鲜水产: /鱼|蛎|贝|鲟|海味|土笋|佛跳墙/,
  粮油调味: /面|饭/,
  酒水: /啤|艾尔|奶|汁|酸梅/,
});

/** What is sold without being in the catalogue counts for the default category, unless its name suggests another. */
function categoryIdOf(name: string, { categories }: Catalogue) {
  // The first pattern that matches wins, so a name with both 鱼 and 面 counts as 海鲜水产. The order of
  // DISH_KINDS therefore matters.
  const [kind] = DISH_KINDS.find(([, names]) => names.test(name)) ?? [];
  // No matching kind, or a kind that the catalogue lacks, leads to "0". The id is text because it
  // is compared strictly with a request parameter.
  return String(categories.find(({ categoryName }) => categoryName === kind)?.categoryId ?? 0);
}

/**
 * For the online mall the statistics of no sales come first and the mall's totals overwrite them,
 * so a field that the mall does not supply is still present.
 */
export default {
  "open statistics/trade": openReport(({ sales, params, stores, from, to }) =>
    success({
      // Order type 4 is the online mall, which keeps its own orders.
      statistics:
        params.orderType === "4" ? { ...statisticsOf([]), ...mallTotalsOf(stores, from, to) } : statisticsOf(sales),
      mallStatistics: { totalCount: totalsOf(sales).orderCnt * 2, packgeCount: 0, categoryList: [] },
    }),
  ),

  /** The stores that took money, the best first. */
  "open statistics/trade/merchant": openReport(({ sales, params }) => {
    // Sorting comes before paging, so the ranking runs over all stores and not just over those of
    // one page.
    const stores = groupsOf(sales, ({ order }) => order.merchant_code)
      .sort(([, a], [, b]) => totalsOf(b).receiptAmt - totalsOf(a).receiptAmt)
      .map(([merchantCode, of]) => ({ merchantCode, merchantName: of[0]?.order.merchant_name, ...statisticsOf(of) }));
    // This route calls its page `pageNumber`, so the parameters are renamed to what retailPageOf
    // reads, and its result is renamed back.
    const page = retailPageOf(stores, { currentPage: params.pageNumber, pageSize: params.pageSize });
    return success({
      totalCount: page.totalCount,
      totalPage: page.pageCount,
      pageNumber: page.currentPage,
      statisticsList: page.items,
    });
  }),

  /** One record for each day, week or month in which something was sold, the latest first. */
  "platform zq/statement/statistics": openReport(({ sales, stores, account, params }) => {
    const startOf = STARTS[params.type];
    if (!startOf) return failed("统计类型错误");
    // The joined codes equal a single code only when one store was asked for. Two stores give
    // "a,b", which matches none, and the statement then bears the name of the account's own
    // merchant.
    const store = Object.values(STORES).find(({ merchantCode }) => stores.join() === merchantCode);
    const { merchantCode, merchantName } = store ?? account.merchant;
    // The date on which a period starts is its key. With type 4 a sale of 17 March is filed under
    // 1 March, together with the rest of that month.
    const result = groupsOf(sales, ({ day }) => formatDate(startOf(day))).map(([statisticalTime, of]) => ({
      superMerchantCode: account.appId,
      merchantCode,
      merchantName,
      type: Number(params.type),
      statisticalTime,
      ...statementOf(of),
    }));
    // This gives the latest first only as long as groupsOf returns the periods in ascending order.
    return success({ result: result.reverse() });
  }),

  "retail retail/goods/businessIncomeStatistics": retailReport(({ sales, account, params }) => {
    const catalogue = catalogueOf(account.appId);
    if (!catalogue) return failed("商户不存在");
    // Goods are grouped by name, so the same name sold in several stores makes one row.
    const rows = groupsOf(linesOf(sales), ({ line }) => line.goods_name).flatMap(([goodsName, lines]) => {
      // The first line stands for the group: its store decides where the goods are looked up, and
      // its id is the fallback. A group has at least one line.
      const { line, store } = lines[0]!;
      const known = goodsOf(store).find((goods) => goods.goodsName === goodsName);
      // Known goods pass through the usual category filter, which leaves one or none. Others are
      // compared by the category guessed from their name.
      const fits = known
        ? inCategory([known], catalogue, params.goodsCategoryId).length
        : params.goodsCategoryId === categoryIdOf(goodsName, catalogue);
      // Goods missing from the store's range get a made-up barcode: id 345 becomes "20000345".
      const goodsBarcode = known?.goodsBarcode ?? `2${String(line.goods_id).padStart(7, "0")}`;
      const item = { goodsId: known?.goodsId ?? line.goods_id, goodsBarcode, goodsName, ...salesOf(lines) };
      return fits ? [{ item, lines }] : [];
    });
    const items = rows.map(({ item }) => item).sort((a, b) => b.salesAmt - a.salesAmt);
    // The totals cover every row that fits the category, not just the page sent, and are added
    // from the lines so that rounded rows do not distort them.
    const data = { ...salesOf(rows.flatMap(({ lines }) => lines)), totalCount: items.length };
    return success({ result: { items: retailPageOf(items, params).items, data } });
  }),
} satisfies Answers;
