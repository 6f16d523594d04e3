// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { toasts } from "#/overlay/toast";
import { fakeBackend, SIGNED_OUT } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { VerificationPageState } from "./verification_page_state";

test("a code that comes during a write-off waits its turn with its own kind, and none is sent twice", async () => {
  signInAs();
  let answer = () => {};
  const { requests } = fakeBackend({
    "coupon/giftConsume": () => new Promise((resolve) => (answer = () => resolve({ code: "SUCCESS" }))),
    "api/order/delivery/updateStatusForApp": { code: "SUCCESS" },
  });
  const state = new VerificationPageState();
  const coupon = state.take("A1");
  state.kind = 1;
  const pickup = state.take("B2");
  state.kind = 0;
  for (const code of ["A1", "B2"]) void state.take(code);
  await expect.poll(() => requests.length).toBe(1);
  expect(state.waiting.map(({ code, kind }) => [code, kind.title])).toEqual([["B2", "自提核销"]]);
  answer();
  await Promise.all([coupon, pickup]);
  expect(requests.map(({ params }) => params.couponNo ?? params.fetchCode)).toEqual(["A1", "B2"]);
  expect(state.waiting).toEqual([]);
});

test.each<[string, object | typeof SIGNED_OUT, string]>([
  ["its sign-in has expired", SIGNED_OUT, "登录无效或已过期，请重新登录"],
  ["the code is refused", { code: "FAILED", msg: "券码不存在" }, "核销失败"],
])("a write-off says why nothing was written off: %s", async (_, reply, words) => {
  signInAs();
  fakeBackend({ "coupon/giftConsume": reply, "api/order/delivery/updateStatusForApp": reply });
  for (const kind of [0, 1]) {
    toasts.current = null;
    await Object.assign(new VerificationPageState(), { kind }).take("A1");
    expect(toasts.current).toMatchObject({ text: words });
  }
});
