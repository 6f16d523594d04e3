// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { Global } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { signIn, signInToRetail } from "./sign_in";
import "./push/push_service"; // a sign-in loads it without waiting: here it must not come after the test's end

test.each([
  ["the same merchant goes on", "S1", "SUCCESS", "S1", true],
  ["another merchant ends", "S101", "SUCCESS", "S101", false],
  ["any merchant goes on when the backend refuses", "S101", "success", "S1", true],
])("at a retail sign-in, the session of %s", async (_, merchantCode, code, now, goesOn) => {
  signInAs();
  Global.selectedStore = new MerchantList();
  fakeBackend({ login: { code, merchantCode } });
  expect(await signInToRetail("13800000001", "123456")).toBe(code === "SUCCESS");
  expect(Global.loginResp?.merchantCode).toBe(now);
  expect([Global.cateringLoginResp !== null, Global.selectedStore !== null]).toEqual([goesOn, goesOn]);
});

test("a sign-in whose second half gets no response is not told as a success", async () => {
  fakeBackend({ login: ({ username }) => (username ? { code: 200, data: {} } : NO_ANSWER) });
  await expect(signIn("13800000001", "123456")).rejects.toThrow();
  expect(toasts.current?.text).toMatch(/^网络连接失败/);
});
