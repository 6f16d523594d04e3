// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { Global } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { signInToRetail } from "./sign_in";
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
