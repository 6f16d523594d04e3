// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { CateringHomeDataState, PERIODS } from "./catering_home_data_state";

async function home(order: object | null = { receipt_amt: 100, receipt_cnt: 3, order_amt: 120.5, refund_amt: 0 }) {
  signInAs(HEAD_OFFICE);
  const { replies } = fakeBackend({
    "data/business/total": { code: 200, data: { order } },
    "data/business/recharge": { code: 200, data: { order: { recharge_amt: 100 } } },
    "statistics/newMemberCount": { code: "SUCCESS", count: 2 },
  });
  const state = new CateringHomeDataState();
  await state.refresh(null);
  return { state, replies };
}
const shown = (state: CateringHomeDataState) => [state.received, ...state.cards.map(({ value }) => value)];
const TODAY = ["100.00/3", "120.50", "0.00", "", "2", "100", ""];
const UNKNOWN = ["--", "--", "--", "--", "2", "100", ""];

test.each([
  ["the same store and day", (state: CateringHomeDataState) => state.refresh(null), TODAY],
  ["another day", (state: CateringHomeDataState) => state.selectPeriod(PERIODS[1]), UNKNOWN],
  ["another store", (state: CateringHomeDataState) => state.refresh(new MerchantList({ merchantCode: "S2" })), UNKNOWN],
])("when the totals of %s cannot be loaded, only figures of that question are shown", async (_, ask, figures) => {
  const { state, replies } = await home();
  replies["data/business/total"] = NO_ANSWER;
  await ask(state);
  expect(shown(state)).toEqual(figures);
  expect(state.hasFailed).toBe(figures === UNKNOWN);
});

test("a response without totals is no failure", async () => {
  const { state } = await home(null);
  expect(shown(state).slice(0, 4)).toEqual(["/", "0.00", "", ""]);
  expect(state.hasFailed).toBe(false);
});
