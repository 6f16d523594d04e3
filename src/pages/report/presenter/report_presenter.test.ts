import { expect, test } from "vitest";
import { Statistics } from "#/model/trade_resp";
import { KEY_FIGURES } from "#/pages/report/key_figures";
import { fakeBackend } from "#/testing/fake_backend";
import { CHOSEN_STORE, HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { figureRows } from "#/widgets/report/figures";
import { businessIncomeStatistics, getBaseStatistics, queryMerchantTrade, queryTrade } from "./report_presenter";

const week = { store: null, begin: "2024-03-04", end: "2024-03-10" };

test.each([
  ["a head office for all stores", HEAD_OFFICE, null, undefined],
  ["a head office for a store", HEAD_OFFICE, CHOSEN_STORE, "S2"],
  ["a store's account, whatever it is given", {}, CHOSEN_STORE, "S1"],
])("the trade of %s", async (_, account, store, code) => {
  signInAs(account);
  const backend = fakeBackend({ "statistics/trade": { code: "SUCCESS" } });
  await queryTrade({ ...week, store });
  const [sent] = backend.sent("statistics/trade");
  expect(sent).toMatchObject({ beginDate: "20240304", endDate: "20240310", endTime: "235959", orderType: "-1" });
  expect(sent?.merchantCode).toBe(code);
});

test("the stores are counted on all pages", async () => {
  signInAs(HEAD_OFFICE);
  const reply = { code: "SUCCESS", totalCount: 45, totalPage: 3, statisticsList: [{ merchantCode: "S1" }] };
  fakeBackend({ "statistics/trade/merchant": reply });
  expect(await queryMerchantTrade(week)).toMatchObject({ total: 45, status: "idle" });
});

test("today's statement is asked for by day, and no statement is an answer", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ "zq/statement/statistics": { code: "SUCCESS" } });
  expect(await getBaseStatistics({ ...week, store: CHOSEN_STORE, type: 1 })).toEqual([]);
  expect(backend.sent("zq/statement/statistics")).toMatchObject([
    { superMerchantCode: "H", merchantCode: "S2", beginDate: "20240304000000", endDate: "20240310235959", type: "2" },
  ]);
});

test("the goods analysis is that of the chosen store", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ "retail/goods/businessIncomeStatistics": { code: "SUCCESS" } });
  await businessIncomeStatistics({ ...week, store: CHOSEN_STORE }, 3);
  expect(backend.requests).toMatchObject([{ params: { merchantCode: "S2", goodsCategoryId: "3" } }]);
});

test.each([
  [{}, "客单价", "¥ 0.0"],
  [{ totalTradeAmt: 10, totalTradeCnt: 3 }, "客单价", "¥ 3.33"],
  [{ totalRefundAmt: -12.5, totalRefundCnt: 2 }, "退款金额/笔数", "¥ 12.50/2"],
  [
    { wechatTradeAmt: 100, alipayTradeAmt: 50, qpTradeAmt: 20, cashTradeAmt: 30, totalTradeFee: 1.2 },
    "结算金额",
    "¥ 168.80",
  ],
])("%o gives %s %s", (figures, label, value) => {
  expect(figureRows(new Statistics(figures), KEY_FIGURES)).toContainEqual({ label, value });
});
