import { expect, test } from "vitest";
import { Global } from "#/global";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { SettingPageState } from "./setting_page_state";

test.each([
  ["accepted", { code: "SUCCESS" }, true],
  ["refused", { code: "FAIL", msg: "无权修改" }, false],
  ["without a response", NO_ANSWER, false],
] as const)("the announcement of payments on other devices is switched on: %s", async (_, reply, isOn) => {
  await signInAs();
  Global.enableDeviceSpeak = false;
  fakeBackend({ "merchant/setApiAppPush": reply });
  await new SettingPageState().setDeviceSpeak(true);
  expect(Global.enableDeviceSpeak).toBe(isOn);
});
