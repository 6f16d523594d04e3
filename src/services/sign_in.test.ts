// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { endSession, Global } from "#/global";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { LoginResp } from "#/model/login_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import { signInToRetail } from "./sign_in";

const login = vi.hoisted(() => vi.fn());
vi.mock("#/api/network/requests/login", () => ({ login }));

test.each([
  ["the same merchant goes on", "S001", "SUCCESS", "S001", true],
  ["another merchant ends", "S101", "SUCCESS", "S101", false],
  ["any merchant goes on when the backend refuses", "S101", "success", "S001", true],
])("at a retail sign-in, the session of %s", async (_, merchantCode, code, now, goesOn) => {
  endSession();
  Global.cateringLoginResp = CateringLoginResp.fromJson({ code: 200, data: { merchant_code: "S001" } });
  Global.loginResp = new LoginResp({ merchantCode: "S001" });
  Global.selectedStore = new MerchantList();
  login.mockResolvedValue(LoginResp.fromJson({ code, merchantCode }));
  expect(await signInToRetail("13800000001", "123456")).toBe(code === "SUCCESS");
  expect(Global.loginResp?.merchantCode).toBe(now);
  expect([Global.cateringLoginResp !== null, Global.selectedStore !== null]).toEqual([goesOn, goesOn]);
});
