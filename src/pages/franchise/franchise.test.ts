// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { stack } from "#/overlay/stack";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { FranchiseCreateState } from "./franchise_create_page_state";
import { manageFeePay, queryRecordList } from "./presenter/franchise_presenter";

const SAVE = "shopManageFee/save";
const PAY = "retail/pay/manageFeePay";
const QUERY = "retail/pay/manageFeePayQuery";
const STORE = new MerchantList({ merchantCode: "S1", merchantName: "一号店" });

const closeDialogs = () => {
  for (const entry of [...stack]) entry.close();
};
beforeEach(() => {
  vi.useFakeTimers();
  signInAs(HEAD_OFFICE);
});
afterEach(() => {
  closeDialogs();
  vi.useRealTimers();
});

const form = (values: Partial<FranchiseCreateState>) => Object.assign(new FranchiseCreateState(), values);

test.each([
  [{ institution: STORE }, "货款金额不能小于2000"],
  [{ institution: STORE, purchaseAmount: 1999.99 }, "货款金额不能小于2000"],
  [{ purchaseAmount: 2000 }, "请选择机构"],
])("an incomplete fee is not ordered: %#", async (values, message) => {
  fakeBackend({});
  expect(await form(values).save()).toBeUndefined();
  expect(toasts.current?.text).toBe(message);
});

test("a salesman's fee goes out in their name, summed to the cent, with the commission even without an introducer", async () => {
  signInAs({ retail: { ...HEAD_OFFICE.retail, isManager: 0 } });
  const backend = fakeBackend({ [SAVE]: { code: "1000", result: { orderNo: "GL1" } } });
  const saved = await form({ institution: STORE, purchaseAmount: 2000.03 }).save();
  expect(saved).toEqual({ state: "done", value: { orderNo: "GL1", merchantCode: "S1", totalAmount: 3980.03 } });
  expect(backend.sent(SAVE)).toEqual([
    {
      appId: "H",
      superMerchantCode: "H",
      merchantCode: "S1",
      operatorId: "7",
      partnerCommission: "1580",
      superManageAmount: "400",
      purchaseAmount: "2000.03",
      totalAmount: "3980.03",
    },
  ]);
});

test.each([NO_ANSWER, { code: "SUCCESS" }] as const)(
  "without an order number there is nothing to pay: %#",
  async (reply) => {
    fakeBackend({ [SAVE]: reply });
    expect(await form({ institution: STORE, purchaseAmount: 2000 }).save()).toEqual({ state: "unknown" });
    expect(stack).toHaveLength(1);
  },
);

test("a fee whose order got no response is not ordered again unasked", async () => {
  const backend = fakeBackend({ [SAVE]: NO_ANSWER });
  const order = () => form({ institution: STORE, purchaseAmount: 2000 }).save();
  await order();
  closeDialogs();
  const again = order();
  await vi.advanceTimersByTimeAsync(100);
  closeDialogs(); // answers the question with no
  expect(await again).toEqual({ state: "refused" });
  expect(backend.sent(SAVE)).toHaveLength(1);
});

test("a head office lists the fees of all its stores, or of the chosen one", async () => {
  const backend = fakeBackend({ "shopManageFee/list": { code: "SUCCESS" } });
  const query = { text: "", tab: null, startDate: "2026-01-01", endDate: "2026-01-31" };
  for (const store of [null, STORE]) await queryRecordList({ ...query, store }, 1);
  const all = {
    appId: "H",
    superMerchantCode: "H",
    startTime: "2026-01-01",
    endTime: "2026-01-31",
    currentPage: "1",
    pageSize: "20",
  };
  expect(backend.sent("shopManageFee/list")).toEqual([all, { ...all, merchantCode: "S1" }]);
});

const front = (body: object) => ({
  code: "SUCCESS",
  result: { returnMessage: "余额不足", respFrontRsp: JSON.stringify({ body }) },
});
const TAKEN = front({ is_success: "S" });
const trade = (trade_status?: string) => front({ is_success: "S", trade_status, total_amount: "3980.00" });

test.each([
  ["paid", 1, TAKEN, trade("success")],
  ["paid", 1, NO_ANSWER, trade("success")],
  ["paid", 1, { code: "200", result: { respFrontRsp: "" } }, trade("success")],
  ["refused", 0, front({ is_success: "F" }), trade("success")],
  ["refused", 0, { code: "FAILED", msg: "订单已支付", result: "" }, trade("success")],
  ["unpaid", 1, TAKEN, trade("closed")],
  ["unknown", 20, TAKEN, trade("paying")],
  ["unknown", 20, NO_ANSWER, trade("paying")],
  ["unknown", 1, TAKEN, trade()],
  ["unknown", 1, TAKEN, front({ is_success: "F", trade_status: "closed" })],
  ["unknown", 1, TAKEN, { code: "FAILED" }],
] as const)("a payment is sent once and ends %s after %i queries (%#)", async (state, queries, paid, queried) => {
  const backend = fakeBackend({ [PAY]: paid, [QUERY]: queried });
  const result = manageFeePay({ orderNo: "GL1", merchantCode: "S1", totalAmount: 3980 }, "1301");
  await vi.advanceTimersByTimeAsync(120_000);
  expect(stack, "the dialog on an unknown outcome").toHaveLength(state === "unknown" ? 1 : 0);
  closeDialogs();
  expect(await result).toMatchObject(state === "paid" ? { state, amount: "3980.00" } : { state });
  expect(backend.sent(PAY)).toEqual([
    { coreMerchantNo: "H", shopNo: "S1", payAmount: "3980", authCode: "1301", orderNo: "GL1" },
  ]);
  expect(backend.sent(QUERY)).toHaveLength(queries);
});

/** Scans a code for one and the same order and lets the queries run out. Every dialog is closed, which answers a question with no. */
async function scanAndWait() {
  const result = manageFeePay({ orderNo: "GL1", merchantCode: "S1", totalAmount: 3980 }, "1301");
  await vi.advanceTimersByTimeAsync(120_000);
  closeDialogs();
  return (await result).state;
}

test.each([
  ["paid", ["closed", "closed", "success"]],
  ["unknown", ["closed"]],
  ["unpaid", ["closed", "paying", "closed"]],
])(
  "after a refused code, a lost one ends %s when the queries say %s, also after a restart",
  async (state, statuses) => {
    const backend = fakeBackend({
      [PAY]: front({ is_success: "F" }),
      [QUERY]: () => trade(statuses.length > 1 ? statuses.shift() : statuses[0]),
    });
    await scanAndWait();
    backend.replies[PAY] = NO_ANSWER;
    expect(await scanAndWait()).toBe(state);
    signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
    await scanAndWait();
    expect(backend.sent(PAY), "an unknown payment is not repeated unasked").toHaveLength(state === "unknown" ? 2 : 3);
  },
);

test("the success of an earlier payment does not settle a lost one", async () => {
  const backend = fakeBackend({ [PAY]: TAKEN, [QUERY]: trade("success") });
  await scanAndWait();
  backend.replies[PAY] = NO_ANSWER;
  expect(await scanAndWait()).toBe("unknown");
});
