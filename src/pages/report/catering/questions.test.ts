import { expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { fakeBackend } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { obtainPercentage } from "./charts";
import * as questions from "./questions";

const day = { store: new MerchantList({ merchantCode: "S2" }), begin: "2024-03-01", end: "2024-03-01" };
const times = { start_time: "2024-03-01 00:00:00", end_time: "2024-03-01 24:00:00" };
const store = { merchant_code: "S2" };

test.each([
  ["data/business/list", questions.askStores, { ...times, data_type: "1", time_type: "0", ...store }],
  ["data/business/goods", questions.askGoods, { ...store, ...times }],
  ["statistics/order", questions.askPayments, { ...times, order_type: "-1", ...store }],
  ["goods/data/sales/hour", questions.askMeals, { data_time: 0, data_type: 0, ...store, ...times }],
  ["store/business/statistics", questions.askCustomers, { ...store, start_time: "2024-03-01", end_time: "2024-03-01" }],
  ["order/discount/list", questions.askDiscounts, { page: 1, limit: 20, ...times, ...store }],
] as const)("%s gets its keys, and a reply without data is an answer", async (path, ask, body) => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ [path]: { code: 200 } });
  expect(await ask(day)).not.toBeNull();
  expect(backend.sent(path).map(Object.entries)).toEqual([Object.entries(body)]);
});

test("only a single day is compared with the day before, and stands without it when that is refused", async () => {
  signInAs();
  const backend = fakeBackend({
    "data/business/total": ({ start_time }) =>
      start_time < "2024-03" ? { code: 400, msg: "繁忙" } : { code: 200, data: { order: { order_amt: 5 } } },
  });
  expect(await questions.askTotalAndBefore(day)).toMatchObject({ of: { order: { orderAmt: 5 } }, before: null });
  expect((await questions.askTotalAndBefore({ ...day, end: "2024-03-07" }))?.before).toBeUndefined();
  expect(backend.sent("data/business/total")).toEqual([
    { merchant_code: "S1", ...times },
    { merchant_code: "S1", start_time: "2024-02-29 00:00:00", end_time: "2024-02-29 24:00:00" },
    { merchant_code: "S1", start_time: "2024-03-01 00:00:00", end_time: "2024-03-07 24:00:00" },
  ]);
});

test("a day's figures do not wait for those of the day before", async () => {
  signInAs();
  let answer = () => {};
  const held = new Promise<void>((resolve) => {
    answer = resolve;
  });
  fakeBackend({
    "data/business/total": async ({ start_time }) => {
      if (start_time < "2024-03") await held;
      return { code: 200, data: { order: { order_amt: start_time < "2024-03" ? 4 : 5 } } };
    },
  });
  const totals = await questions.askTotalAndBefore(day);
  expect(totals).toMatchObject({ of: { order: { orderAmt: 5 } }, before: null });
  answer();
  await vi.waitFor(() => expect(totals?.before?.order?.orderAmt).toBe(4));
});

test("a fractional packing fee does not cost the list of recharges", async () => {
  signInAs();
  fakeBackend({ "order/list": { code: 200, data: { list: [{ pay_amt: 100, order_fetch: { pack_amt: 1.5 } }] } } });
  const { list } = (await questions.askRechargeOrders(day))!;
  await list.load();
  expect(list.rows).toMatchObject([{ payAmt: 100 }]);
});

test("a ring's shares are rounded, not cut", () => {
  expect([29, 57, 58, 0].map((value) => obtainPercentage(value, 100))).toEqual([29, 57, 58, 0]);
});
