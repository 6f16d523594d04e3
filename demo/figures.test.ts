import { expect, test } from "vitest";
import { daysBefore, formatDate } from "#/utils/date_util";
import { sumOf } from "#/utils/money";
import type { Question } from "./answer";
import { answers } from "./backend";
import { ACCOUNTS } from "./data/accounts";
import { REFUNDS_ONLY } from "./data/made_orders";
import type { Bill } from "./data/retail_orders";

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
  expect([statistics.totalTradeAmt, received(false)]).toEqual([order.receipt_amt, order.receipt_amt]);
  expect(received(true)).toBe(ask("catering data/business/recharge", times).data.order.balance_amt);
});
