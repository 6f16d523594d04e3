// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as Requests from "#/api/network/requests/retail_order";
import { isSuccess, ONLY_SUCCESS } from "#/common/base/base_presenter";
import { confirm } from "#/common/widgets/comm_dialog";
import { stack } from "#/overlay/stack";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER, SIGNED_OUT } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { payByCode } from "./pay_by_code";
import { type Bill, payOnce, type Way } from "./pay_once";

vi.mock("#/services/tts/tts_manager");
// `confirm` gets its behaviour from `charge`, anew for each payment. `showAgreeDialog` agrees at
// once, so no test has to close it.
vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: async () => true }));

const PAID = { code: "SUCCESS" };
const REFUSED = { code: "FAILED" };
const PAYING = { code: "FAILED", subCode: "USER_PAYING" };
/**
 * `charge` clears the calls of `confirm` at its start, so this replies PAYING to the queries
 * before the question and PAID to those made once it is open.
 */
const PAID_ONCE_ASKED = () => (vi.mocked(confirm).mock.calls.length > 0 ? PAID : PAYING);

/** Cash has no code that changes, so a retry keeps its number. */
const CASH: Way = {
  waits: [0],
  keepsNumber: true,
  async send(outTradeNo) {
    const reply = await Requests.pay({ outTradeNo });
    return isSuccess(reply, ONLY_SUCCESS) ? reply : "refused";
  },
};

/**
 * Reset before each test, so the first number drawn in a test is N1.
 */
let numbers = 0;
/**
 * A page of its own, which is closed once its payment has an outcome. The cashier waits two seconds for the payer, and takes one to
 * answer a question.
 */
async function charge(
  amount: number,
  { agrees = false, subject = "collection S1", what = "收款" as Bill["what"], way = null as Way | null } = {},
) {
  // The delay leaves a second in which background queries can settle the earlier payment while the
  // question is still open.
  const answer = () => new Promise<boolean>((resolve) => setTimeout(() => resolve(agrees), 1000));
  // Clearing the calls as well keeps the questions of earlier payments out of `asked`.
  vi.mocked(confirm).mockReset().mockImplementation(answer);
  let isOpen = true;
  const [announce, onPaid, onSend] = [vi.fn(), vi.fn(), vi.fn()];
  const bill = {
    what,
    subject,
    amount,
    merchantCode: "S1",
    announce,
    onPaid,
    onSend,
    newNumber: () => `N${++numbers}`,
    fields: (outTradeNo: string) => ({ outTradeNo }),
    isOpen: () => isOpen,
    successText: () => "支付成功",
  };
  const payment = way ? payOnce(bill, way) : payByCode(bill, "1301");
  await vi.advanceTimersByTimeAsync(2000);
  // Closes the overlay on top, as a cashier does who stops waiting. Without an open overlay,
  // nothing happens.
  stack[stack.length - 1]?.close();
  const state = await payment;
  // From here on, a late success counts as that of an earlier payment: it is told as "上一笔", and
  // `onPaid` is not called.
  isOpen = false;
  return {
    state,
    announce,
    onPaid,
    onSend,
    asked: vi
      .mocked(confirm)
      .mock.calls.map(([text]) => text)
      .join(),
  };
}

beforeEach(() => {
  vi.useFakeTimers();
  signInAs();
  numbers = 0;
});
afterEach(() => void vi.useRealTimers());

// The columns are the fate of the lost payment, the reply to its query, the next amount, the
// cashier's answer, the expected state and the expected question. After a paid 77, declining
// another 77 accepts the earlier payment, while declining 77.5 leaves that bill unpaid, hence
// "refused". If the 77 is merely out of reach, a charge of 50 is no repeat of it and raises no
// question.
test.each([
  ["paid", PAID, 77, false, "earlier", /上一笔收款 ￥77.00（.*）已成功/],
  ["paid", PAID, 77, true, "paid", /上一笔收款 ￥77.00（.*）已成功/],
  ["paid", PAID, 77.5, false, "refused", /上一笔收款 ￥77.00（.*）已成功/],
  ["paid", PAID, 50, true, "paid", /上一笔收款 ￥77.00（.*）已成功/],
  ["paid during the question", PAID_ONCE_ASKED, 77, true, "paid", /没有收到结果.*已成功/],
  ["open", PAYING, 77, false, "refused", /￥77.00（.*）没有收到结果/],
  ["out of reach", NO_ANSWER, 77, true, "paid", /￥77.00（.*）没有收到结果/],
  ["out of reach", NO_ANSWER, 50, false, "paid", /^$/],
  ["cancelled", { code: "FAILED", subMsg: "支付失败，请撤销订单" }, 77, false, "paid", /^$/],
] as const)("a lost 77 is %s when another page charges (%#)", async (_, query, amount, agrees, state, asked) => {
  const backend = fakeBackend({ pay: NO_ANSWER, "pay/query": NO_ANSWER });
  const first = await charge(77);
  expect(first.state).toBe("unknown");

  // The queries change their reply only now, so the first payment is still unknown when the second
  // begins.
  Object.assign(backend.replies, { pay: PAID, "pay/query": query });
  const second = await charge(amount, { agrees });
  expect(second).toMatchObject({ state, asked: expect.stringMatching(asked) });
  // The lost payment accounts for one request, so a count of 1 means that the second was never
  // sent.
  expect(backend.sent("pay")).toHaveLength(state === "paid" ? 2 : 1);
  expect(second.onPaid).toHaveBeenCalledTimes(state === "refused" ? 0 : 1);
  expect(second.onSend).toHaveBeenCalledTimes(state === "paid" ? 1 : 0); // otherwise the payer's code can be scanned again
  // The first payment is still followed in the background, so its own bill announces the late
  // success. That uses up the announcement, which is why the second bill stays silent when the
  // outcome is "earlier".
  expect(first.announce).toHaveBeenCalledTimes(second.asked.includes("已成功") ? 1 : 0);
  expect(second.announce).toHaveBeenCalledTimes(state === "paid" ? 1 : 0);
});

test.each([
  ["has succeeded", PAID, {}, "earlier", /已成功/],
  ["is open", PAYING, {}, "refused", /没有收到结果/],
  ["is another merchant's", PAID, { retail: { merchantCode: "S9" } }, "paid", /^$/],
])(
  "the app is closed before the response, and at the next sign-in the payment %s",
  async (_, query, account, state, asked) => {
    // This request never settles, so the payment has no outcome when the session ends.
    const { replies } = fakeBackend({ pay: () => new Promise(() => {}), "pay/query": query });
    void charge(77);
    // Lets the pending promises run, so that the payment is remembered and sent before the
    // sign-in.
    await vi.advanceTimersByTimeAsync(0);
    signInAs(account); // what the app keeps in memory goes with the session
    replies.pay = PAID;
    const next = await charge(77);
    expect(next).toMatchObject({ state, asked: expect.stringMatching(asked) });
    // The payment recalled after the sign-in has no bill of its own, so the new page announces the
    // earlier success, unlike in the test above.
    expect(next.announce).toHaveBeenCalledTimes(state === "refused" ? 0 : 1);
  },
);

type Retry = (reply: object | typeof SIGNED_OUT) => Promise<unknown>;
// Each row gives what happens between the lost recharge and the final one, and the number expected
// for the latter. An hour exceeds the 30 minutes in which an equal payment counts as a retry. A
// refused retry goes out under N1 without drawing a number, so the next new one is N2.
test.each([
  ["after a restart is sent under its number", () => signInAs(), "N1"],
  ["an hour later is a new one", () => vi.setSystemTime(Date.now() + 60 * 60_000), "N2"],
  ["after a refused retry is a new one", (retry: Retry) => retry(REFUSED), "N2"],
  ["after a retry that only the sign-in stopped keeps its number", (retry: Retry) => retry(SIGNED_OUT), "N1"],
  ["after a refused retry and a restart is a new one", (retry: Retry) => retry(REFUSED).then(() => signInAs()), "N2"],
])("while a cash recharge is unknown, an equal one %s, and settles it", async (_, before, number) => {
  const backend = fakeBackend({ pay: NO_ANSWER, "pay/query": NO_ANSWER });
  const recharge: Retry = (reply) => {
    backend.replies.pay = reply;
    return charge(0.5, { what: "充值", way: CASH, agrees: true });
  };
  await charge(0.5, { what: "充值", way: CASH });
  await before(recharge);
  expect(await recharge(PAID)).toMatchObject({ state: "paid", asked: expect.stringContaining("没有收到结果") });
  expect(backend.sent("pay").pop()).toMatchObject({ outTradeNo: number });
  // The new session empties the payments held in memory, so a doubt that was still stored would be
  // recalled and asked about again.
  signInAs();
  const queries = backend.sent("pay/query").length;
  expect(await recharge(PAID)).toMatchObject({ state: "paid", asked: "" });
  expect(backend.sent("pay/query")).toHaveLength(queries); // the doubt is settled, and costs no further payment any time
});

test("a payment that succeeds after another was made in its place is told, and once more before the next", async () => {
  const backend = fakeBackend({ pay: NO_ANSWER, "pay/query": PAYING });
  await charge(77);
  backend.replies.pay = PAID;
  // This success settles the first payment, but its background queries go on. When one of them
  // succeeds, `tell` remembers the payment again, so the last charge asks about it.
  await charge(77, { agrees: true });
  backend.replies["pay/query"] = PAID;
  await vi.advanceTimersByTimeAsync(2000);
  expect(toasts.current?.text).toMatch(/^上一笔收款.*已成功$/);
  expect((await charge(77)).asked).toMatch(/已成功/);
});

test("who has agreed to pay again is not asked once more after a restart", async () => {
  const backend = fakeBackend({ pay: NO_ANSWER, "pay/query": NO_ANSWER });
  await charge(77);
  backend.replies.pay = { code: "FAILED" };
  // The agreement is noted before the new payment is sent, so it holds although that payment is
  // refused.
  expect(await charge(77, { agrees: true })).toMatchObject({
    state: "refused",
    asked: expect.stringMatching(/￥77.00/),
  });
  signInAs();
  backend.replies.pay = PAID;
  expect(await charge(77)).toMatchObject({ state: "paid", asked: "" });
});

test("a recharge does not settle an unknown deduction of the same amount", async () => {
  const backend = fakeBackend({ pay: NO_ANSWER, "pay/query": NO_ANSWER });
  await charge(50, { what: "扣减" });
  backend.replies.pay = PAID;
  // Payments count as equal only if both kind and amount match. The two share a subject here, so
  // the kind alone keeps the deduction in doubt.
  expect((await charge(50, { what: "充值", agrees: true })).state).toBe("paid");
  expect(await charge(50, { what: "扣减" })).toMatchObject({
    state: "refused",
    asked: expect.stringMatching(/上一笔扣减/),
  });
});

test("a payment is followed through failed queries in silence, and told as the earlier one", async () => {
  const backend = fakeBackend({ pay: PAYING, "pay/query": NO_ANSWER });
  const first = await charge(77);
  // A failed query counts as "paying", so the polling goes on and shows nothing.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(toasts.current).toBeNull();

  Object.assign(backend.replies, { pay: PAID, "pay/query": PAID });
  await vi.advanceTimersByTimeAsync(1000);
  expect(toasts.current?.text).toMatch(/^上一笔收款 ￥77.00（.*）已成功$/);
  expect(first.onPaid).not.toHaveBeenCalled();

  // Earlier payments are looked up by subject, so a bill for S2 does not hear of the one for S1.
  // The next charge for S1 asks and thereby settles it, and the one after that asks nothing.
  expect(await charge(77, { subject: "collection S2" })).toMatchObject({ state: "paid", asked: "" });
  expect((await charge(77)).state).toBe("earlier");
  expect(await charge(77)).toMatchObject({ state: "paid", asked: "" });
  expect(first.announce).toHaveBeenCalledOnce();
});

// The more specific `subMsg` wins over `msg`, and a reply with neither gets a general text.
test.each([
  [{ msg: "失败", subMsg: "余额不足" }, "余额不足"],
  [{}, "服务器暂时无法处理，请稍后重试"],
])("a refusal with %o is told as %s, with the amount", async (words, text) => {
  fakeBackend({ pay: { code: "FAILED", ...words } });
  expect((await charge(77)).state).toBe("refused");
  expect(toasts.current).toMatchObject({ outcome: "failed", text, amount: "￥77.00" });
});
