// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from "vitest";
import { LoginResp } from "#/model/login_resp";
import { toasts } from "#/overlay/toast";
import * as credentials from "#/platform/credentials";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { type PermissionType, requestPermissionsWithPermissionType } from "./permission_manager";

const login = vi.hoisted(() => vi.fn());
vi.mock("#/api/network/requests/login", () => ({ login }));

afterEach(() => {
  toasts.current = null;
});

test.each<[string, PermissionType, object, string | undefined]>([
  ["granted", "couponConfig", { permissionJson: { couponConfig: "0" } }, undefined],
  ["withheld", "couponConfig", { permissionJson: { couponConfig: "1" } }, "您的账号没有卡券赠送权限"],
  ["not mentioned", "levelConfig", { permissionJson: { couponConfig: "0" } }, "您的账号没有等级调整权限"],
  ["without a message of its own", "expConfig", { permissionJson: { expConfig: "" } }, "您的账号没有此权限"],
  ["of an account without rights", "pointConfig", {}, "您的账号没有积分调整权限"],
  ["of a locked account", "couponConfig", { code: "FAILED", subMsg: "账号已停用" }, "账号已停用"],
])("a right %s", async (_, right, reply, said) => {
  login.mockResolvedValue(LoginResp.fromJson({ code: "SUCCESS", ...reply }));
  expect(await requestPermissionsWithPermissionType(right)).toBe(said === undefined);
  expect(toasts.current?.text).toBe(said);
});

test("the one who signed in last is asked about", async () => {
  await credentials.write("user_pwd", "secret");
  await (await SharedPreHelper.getInstance()).putString("user_name", "13800000001");
  login.mockResolvedValue(LoginResp.fromJson({ code: "SUCCESS" }));
  await requestPermissionsWithPermissionType("couponConfig");
  expect(login).toHaveBeenLastCalledWith("13800000001", "secret");
});
