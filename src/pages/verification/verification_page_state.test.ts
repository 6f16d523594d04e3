// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { fakeBackend } from "#/testing/fake_backend";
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
