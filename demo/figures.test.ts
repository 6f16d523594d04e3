import { expect, test } from "vitest";
import { daysBefore, formatDate } from "#/utils/date_util";
import { cents, sumOf } from "#/utils/money";
import type { Question } from "./answer";
import { answers } from "./backend";
import { ACCOUNTS, STORES } from "./data/accounts";
import { goodsOf } from "./data/goods";
import { makeDay, REFUNDS_ONLY } from "./data/made_orders";
import { mallOrdersOf, newMallOrder } from "./data/mall_orders";
import { moneyOf } from "./data/member_ledger";
import { membersIn } from "./data/members";
import { menuOf } from "./data/menu";
import { timeOf } from "./data/order_record";
import { DAYS, ordersOfDay } from "./data/orders";
import { pendingOf } from "./data/property";
import { refund } from "./data/refund";
import { type Bill, billsOf, bookRefund, findBill } from "./data/retail_orders";
import { movementsOf, SOURCE } from "./data/stock";
import { seedPapers } from "./data/stock_papers";
import { salesIn, totalsOf } from "./data/trade";
import { pushOf } from "./panel/messages";

// biome-ignore lint/suspicious/noExplicitAny: each case knows what its reply holds
type Reply = any;

const cases = ACCOUNTS.slice(0, 3).flatMap((account) =>
  [0, 1, REFUNDS_ONLY, REFUNDS_ONLY + 1].map((ago) => ({ title: account.title, account, ago })),
);

test.each(cases)("$title, $ago days ago: the reports and the list of orders agree", ({ account, ago }) => {
  const ask = (name: string, params: object): Reply => (answers[name] as (q: Question) => unknown)({ account, params });
  const [day, digits] = ["yyyy-MM-dd", "yyyyMMdd"].map((form) => formatDate(daysBefore(ago), form));
  const times = { start_time: `${day} 00:00:00`, end_time: `${day} 24:00:00` };
  const { order, pay, order_channel } = ask("catering data/business/total", times).data;
  const { statistics } = ask("open statistics/trade", { beginDate: digits, endDate: digits });
  const bills: Bill[] = ask("open billAll", {
    billBeginTime: `${digits}000000`,
    billEndTime: `${digits}235959`,
    pageNumber: "1",
    pageSize: "9999",
  }).orderDetails;
  const received = (areRecharges: boolean) =>
    sumOf(bills, (bill) => ((bill.orderType === 1) === areRecharges ? bill.receiptAmount : 0));
  const sum = (rows: Reply[], key: string) => sumOf(rows, (row) => row[key]);
  const listed = (data_type: string) =>
    sum(ask("catering data/business/list", { ...times, data_type }).data, "order_amt");

  const turnovers = [statistics.totalOrderAmt, sum(pay, "amt"), sum(order_channel, "amt"), listed("0"), listed("1")];
  expect(turnovers).toEqual(turnovers.map(() => order.order_amt));
  const { list: discounts } = ask("catering order/discount/list", { ...times, page: 1, limit: 9999 }).data;
  expect(sum(discounts, "receipt_amt")).toBe(order.discount_amt);
  const goods = ask("catering goods/statistics/goods/sales", { ...times, page: 1, limit: 9999 }).data;
  const { sale_goods_top } = ask("catering data/business/goods", times).data;
  expect(sumOf([goods.single_goods_amt, goods.pack_goods_amt], (amount) => amount)).toBe(sum(sale_goods_top, "amt"));
  expect([statistics.totalTradeAmt, received(false)]).toEqual([order.receipt_amt, order.receipt_amt]);
  expect(received(true)).toBe(ask("catering data/business/recharge", times).data.order.balance_amt);
});

test.each(Object.values(STORES))("$merchantName: members' payments are its orders, and balances add up", (store) => {
  const since = daysBefore(DAYS - 1);
  const payments: string[] = [];
  for (const member of membersIn([store.merchantCode])) {
    let [paid, given] = [0, 0];
    for (const entry of moneyOf(member)) {
      paid += entry.paid;
      given += entry.given;
      expect(Math.min(paid, given)).toBeGreaterThanOrEqual(0);
      if (entry.payType !== "MPAY" || entry.time < since) continue;
      payments.push(`${entry.outTradeNo} ${member.member_name} ${-entry.paid - entry.given}`);
    }
    const { trade_balance, gift_balance } = member.member_balance;
    expect([paid, given]).toEqual([cents(trade_balance), cents(gift_balance)]);
  }
  const bills = billsOf([store.merchantCode])
    .filter(({ payType }) => payType === "MPAY")
    .map((bill) => `${bill.outTradeNo} ${bill.memberName ?? ""} ${cents(bill.receiptAmount)}`);
  expect(bills.length).toBeGreaterThan(0);
  expect(payments.sort()).toEqual(bills.sort());
});

test("the stock ledger's sales are the lines of the shop's orders", () => {
  const { merchantCode } = STORES.shop;
  seedPapers();
  const lines = billsOf([merchantCode]).flatMap((bill) => bill.orderGoods);
  expect(lines.length).toBeGreaterThan(0);
  for (const goods of goodsOf(merchantCode)) {
    const movements = movementsOf(merchantCode, goods);
    const left = sumOf(movements, ({ source, change }) => (source === SOURCE.sale ? -change : 0));
    const sold = sumOf(lines, (line) =>
      line.goodsId === goods.goodsBarcode ? Number(line.goodsWeight ?? line.quantity) : 0,
    );
    expect(left, goods.goodsName).toBe(sold);
    expect(movements[0]?.lastStock ?? goods.stock).toBe(goods.stock);
  }
});

test("goods that were entered since are not among what earlier days sold", () => {
  const shelf = goodsOf(STORES.shop.merchantCode);
  shelf.push({ ...shelf[0]!, goodsName: "清凉薄荷糖 35g", createTime: formatDate(daysBefore(-1)) });
  const orders = [1, 2, 3].flatMap((ago) => makeDay(STORES.shop, daysBefore(ago), new Date()));
  shelf.pop();
  expect(orders.flatMap((order) => order.order_goods.map((line) => line.goods_name))).not.toContain("清凉薄荷糖 35g");
});

test("what is changed on the menu changes nothing of what earlier days sold", () => {
  const store = STORES.campus;
  const sold = () => makeDay(store, daysBefore(1), new Date()).map((order) => order.order_goods);
  const before = sold();
  const { dishes } = menuOf(store.merchantCode);
  dishes[0] = { ...dishes[0]!, goods_name: "今天的新菜" };
  dishes[1]!.goods_name = "今天改的名";
  expect(sold()).toEqual(before);
});

test("the shop's stock is less by what it sells, and has it back after a return", () => {
  const { merchantCode } = STORES.shop;
  const names = goodsOf(merchantCode).map(({ goodsName }) => goodsName);
  const stock = () => sumOf(goodsOf(merchantCode), (goods) => goods.stock);
  const before = stock();
  for (let i = 0; i < 5; i++) pushOf("retailPayment", ACCOUNTS[2]!);
  const orders = ordersOfDay(merchantCode, new Date())!;
  const lines = orders.slice(0, 5).flatMap((order) => order.order_goods);
  const sold = sumOf(lines, (line) => (names.includes(line.goods_name) ? line.goods_cnt - line.refund_cnt : 0));
  expect(stock()).toBeCloseTo(before - sold);

  const tea = orders.find(
    ({ pay_type, order_goods }) => pay_type === 4 && order_goods[0]?.goods_name.includes("乌龙茶"),
  )!;
  expect(refund(tea, [{ order_goods_id: 1, goods_cnt: 2 }], 10)).toBeNull();
  expect(stock()).toBeCloseTo(before - sold + 2);
  const bottles = goodsOf(merchantCode).find(({ goodsName }) => goodsName === tea.order_goods[0]!.goods_name)!;
  expect(movementsOf(merchantCode, bottles)[0]).toMatchObject({ source: SOURCE.saleReturn, change: 2 });
});

test("a refund of yesterday's order counts today, in the reports as among the orders", () => {
  const stores = [STORES.shop.merchantCode];
  const days = [0, 1].map((ago) => daysBefore(ago));
  const reported = () => days.map((day) => totalsOf(salesIn(stores, day, day)).receiptAmt);
  const [today, yesterday] = reported();
  const order = ordersOfDay(stores[0]!, days[1]!)!.find((one) => one.pay_type === 4 && !one.order_merchant.refund_amt)!;
  const asked = { refundNo: "T1", amount: 1, lines: [], reason: null, operatorName: "" };
  bookRefund(findBill(stores, order.order_no)!, asked);
  expect(reported()).toEqual([sumOf([today!, -1], (amount) => amount), yesterday]);
  const listed = days.map((day) => {
    const digits = formatDate(day, "yyyyMMdd");
    const sales = billsOf(stores, `${digits}000000`, `${digits}235959`).filter(({ orderType }) => orderType !== 1);
    return sumOf(sales, ({ receiptAmount }) => receiptAmount);
  });
  expect(listed).toEqual(reported());
  // The statements have one record for each day.
  expect(new Set(salesIn(stores, days[0]!, days[0]!).map(({ day }) => day.getTime())).size).toBe(1);
});

test("the mall's orders count in the day's totals and in the funds", () => {
  const { merchantCode } = STORES.shop;
  const day = daysBefore(1);
  const mall = mallOrdersOf([merchantCode]).filter((one) => one.createTime.startsWith(formatDate(day, "yyyyMMdd")));
  const amounts = [
    ...ordersOfDay(merchantCode, day)!.map((one) => one.order_amt),
    ...mall.map((one) => one.totalAmount),
  ];
  expect(mall.length).toBeGreaterThan(0);
  expect(totalsOf(salesIn([merchantCode], day, day)).orderAmt).toBe(sumOf(amounts, (amount) => amount));

  const pending = pendingOf([merchantCode]);
  const order = Object.assign(newMallOrder(STORES.shop), { payType: "WXPAY" });
  const received = cents(order.receiptAmount);
  expect(pendingOf([merchantCode]) - pending).toBe(received - Math.round(received * 0.0038));
});

test.each([STORES.campus, STORES.shop])("$merchantName: today's orders lie between midnight and now", (store) => {
  const day = new Date(2024, 2, 6);
  const counts = [0, 4 * 60, 8 * 60 + 30, 23 * 60 + 59].map((minutes) => {
    const now = new Date(2024, 2, 6, 0, minutes);
    const times = makeDay(store, day, now).map(timeOf);
    const inOrder = [formatDate(day), ...times.reverse(), formatDate(now)];
    expect(inOrder).toEqual([...inOrder].sort());
    return times.length;
  });
  const [atMidnight, , atBreakfast, allDay] = counts;
  expect(atMidnight).toBeGreaterThan(0);
  expect(atBreakfast).toBeLessThan(allDay! / 3);
});
