// @vitest-environment happy-dom
import { afterEach, expect, test } from "vitest";
import { toasts } from "#/overlay/toast";
import * as credentials from "#/platform/credentials";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { rememberNewPassword, signInToRetail } from "#/services/sign_in";
import { fakeBackend } from "#/testing/fake_backend";
import { type PermissionType, requestPermissionsWithPermissionType } from "./permission_manager";
import "#/services/push/push_service"; // a sign-in loads it without waiting: here it must not come after the test's end

// `toasts.current` is shared by the whole module. The "granted" case expects `undefined` there, so
// a text left by another case would make it fail.
afterEach(() => {
  toasts.current = null;
});

// Each row gives the right that is asked for, the fields of the login reply and the toast
// expected, where `undefined` stands for a right that is granted. Only the value "0" grants: "1",
// an empty text, a missing key and a missing `permissionJson` all refuse.
test.each<[string, PermissionType, object, string | undefined]>([
  ["granted", "couponConfig", { permissionJson: { couponConfig: "0" } }, undefined],
  ["withheld", "couponConfig", { permissionJson: { couponConfig: "1" } }, "您的账号没有卡券赠送权限"],
  ["not mentioned", "levelConfig", { permissionJson: { couponConfig: "0" } }, "您的账号没有等级调整权限"],
  ["without a message of its own", "expConfig", { permissionJson: { expConfig: "" } }, "您的账号没有此权限"],
  ["of an account without rights", "pointConfig", {}, "您的账号没有积分调整权限"],
  ["of a locked account", "couponConfig", { code: "FAILED", subMsg: "账号已停用" }, "账号已停用"],
])("a right %s", async (_, right, reply, said) => {
  // The row is spread after the default code, so that "FAILED" of the locked account replaces
  // "SUCCESS".
  fakeBackend({ login: { code: "SUCCESS", ...reply } });
  expect(await requestPermissionsWithPermissionType(right)).toBe(said === undefined);
  expect(toasts.current?.text).toBe(said);
});

// Nobody signs in here: name and password are only put into storage, and the login request shows
// that both were read from there.
test("the one who signed in last is asked about", async () => {
  await credentials.write("user_pwd", "secret");
  await (await SharedPreHelper.getInstance()).putString("user_name", "13800000001");
  const backend = fakeBackend({ login: { code: "SUCCESS" } });
  await requestPermissionsWithPermissionType("couponConfig");
  expect(backend.sent("login")).toEqual([{ userName: "13800000001", passWord: "secret" }]);
});

// Each check sends a login of its own, so two sign-ins and two checks make four requests. The
// first check sends "new" instead of "old"; the second sends "other", because the later sign-in
// replaced the remembered password.
test("a password that was changed in this session is used until the next sign-in", async () => {
  const backend = fakeBackend({ login: { code: "SUCCESS" } });
  await signInToRetail("13800000001", "old");
  rememberNewPassword("new");
  await requestPermissionsWithPermissionType("couponConfig");
  await signInToRetail("13800000002", "other");
  await requestPermissionsWithPermissionType("couponConfig");
  expect(backend.sent("login").map(({ passWord }) => passWord)).toEqual(["old", "new", "other", "other"]);
});
