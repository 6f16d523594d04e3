// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { Statistics } from "#/model/trade_resp";
import { StatisticsShowProvider } from "#/services/db/shown_provider";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { HomeDataState } from "./home_data_state";

const ZEROS = Object.fromEntries(Object.keys(new Statistics().toJson()).map((key) => [key, 0]));
const trade = (totals: object) => ({
  code: "SUCCESS",
  statistics: { ...ZEROS, ...totals },
  mallStatistics: { totalCount: 9 },
});
const funds = (...accounts: [accountType: number, availableBalance: number][]) => ({
  code: "SUCCESS",
  list: accounts.map(([accountType, availableBalance]) => ({ accountType, availableBalance })),
});
const S2 = new MerchantList({ merchantCode: "S2" });

beforeEach(() => {
  localStorage.clear();
  signInAs(HEAD_OFFICE);
});

async function card(keys: string[]) {
  vi.spyOn(StatisticsShowProvider, "query").mockResolvedValue(keys);
  const state = new HomeDataState();
  await state.start();
  return state;
}
const values = (state: HomeDataState) => state.pages.map((rows) => rows.map((row) => row.map(({ value }) => value)));

test("a late response never replaces the figures of the store on screen", async () => {
  const state = await card([]);
  let respond = (_: object) => {};
  const late = new Promise((resolve) => {
    respond = resolve;
  });
  fakeBackend({
    "statistics/trade": ({ merchantCode }) => (merchantCode ? trade({ totalOrderCnt: 2 }) : late),
    "settle/account": funds(),
  });
  const former = state.refresh(null);
  await state.refresh(S2);
  respond(trade({ totalOrderCnt: 1 }));
  await former;
  expect(values(state)).toEqual([[["2", "0.00"], []]]);
});

test("a failed refresh keeps the figures, but another store never shows them", async () => {
  const state = await card(["propertyBalance"]);
  const { replies } = fakeBackend({ "statistics/trade": trade({ totalOrderCnt: 2 }), "settle/account": funds([1, 7]) });
  await state.refresh(null);
  Object.assign(replies, { "statistics/trade": NO_ANSWER, "settle/account": funds() });
  await state.refresh(null);
  expect(values(state)).toEqual([[["2", "0.00"], ["7.00"]]]);
  await state.refresh(S2);
  expect(values(state)).toEqual([[["--", "--"], [""]]]);
});

test("the chosen figures fill two pages, each with its decimals, and are covered on demand", async () => {
  const keys = ["totalTradeCnt", "totalPrice", "totalRefundCnt", "totalCount", "cashierPrice"];
  const state = await card([...keys, "propertyBalance", "propertyUnsettled", "propertyCanUse", "totalSettleAmt"]);
  fakeBackend({
    "statistics/trade": trade({
      totalOrderCnt: 5,
      totalOrderAmt: 12,
      totalTradeCnt: 4,
      totalTradeAmt: 10,
      totalRefundCnt: 3,
      totalSettleAmt: 9.94,
    }),
    "settle/account": funds([0, 5.5], [7, 100], [1, 7.25]),
  });
  await state.refresh(null);
  expect(values(state)).toEqual([
    [
      ["5", "12.00"],
      ["4", "2.50", "3.00"],
    ],
    [
      ["9.00", "", "12.75"],
      ["5.50", "7.25", "9.94"],
    ],
  ]);
  await state.toggleShown();
  expect(new Set(values(state).flat(2))).toEqual(new Set(["****"]));
  expect((await card(["totalPrice"])).shown).toBe(false);
});
