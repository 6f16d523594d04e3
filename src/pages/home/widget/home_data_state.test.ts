// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { Property } from "#/model/property/property";
import { MallStatistics, Statistics, TradeResp } from "#/model/trade_resp";
import * as HomePresenter from "#/pages/home/presenter/home_presenter";
import { StatisticsShowProvider } from "#/services/db/shown_provider";
import { HomeDataState } from "./home_data_state";

const trade = (values: Partial<Statistics>) =>
  new TradeResp({ statistics: new Statistics(values), mallStatistics: new MallStatistics({ totalCount: 9 }) });
const account = (accountType: number, availableBalance: number) => new Property({ accountType, availableBalance });

const queryTrade = vi.spyOn(HomePresenter, "queryTrade");
const getProperty = vi.spyOn(HomePresenter, "getProperty");
beforeEach(() => {
  localStorage.clear();
  getProperty.mockResolvedValue([]);
});

async function card(keys: string[]) {
  vi.spyOn(StatisticsShowProvider, "query").mockResolvedValue(keys);
  const state = new HomeDataState();
  await state.start();
  return state;
}
const values = (state: HomeDataState) => state.pages.map((rows) => rows.map((row) => row.map(({ value }) => value)));

test("an overtaken answer never replaces the figures of the store on screen", async () => {
  const state = await card([]);
  let answer = (_: TradeResp) => {};
  queryTrade.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const former = state.refresh(null);
  queryTrade.mockResolvedValueOnce(trade({ totalOrderCnt: 2 }));
  await state.refresh(new MerchantList({ merchantCode: "S2" }));
  answer(trade({ totalOrderCnt: 1 }));
  await former;
  expect(values(state)).toEqual([[["2", "0.00"], []]]);
});

test("the chosen figures fill two pages, each with its decimals, and are covered on demand", async () => {
  const keys = ["totalTradeCnt", "totalPrice", "totalRefundCnt", "totalCount", "cashierPrice"];
  const state = await card([...keys, "propertyBalance", "propertyUnsettled", "propertyCanUse"]);
  queryTrade.mockResolvedValue(
    trade({ totalOrderCnt: 5, totalOrderAmt: 12, totalTradeCnt: 4, totalTradeAmt: 10, totalRefundCnt: 3 }),
  );
  getProperty.mockResolvedValue([account(0, 5.5), account(7, 100), account(1, 7.25)]);
  await state.refresh(null);
  expect(values(state)).toEqual([
    [
      ["5", "12.00"],
      ["4", "2.50", "3.00"],
    ],
    [
      ["9.00", "", "12.75"],
      ["5.50", "7.25"],
    ],
  ]);
  await state.toggleShown();
  expect(new Set(values(state).flat(2))).toEqual(new Set(["****"]));
  expect((await card(["totalPrice"])).shown).toBe(false);
});
