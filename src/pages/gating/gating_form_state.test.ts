import { expect, test } from "vitest";
import { GatingDevice } from "#/model/gating/gating_device";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { GatingFormState } from "./gating_form_state";

const door = { id: 7, device_name: "正门", device_cat_id: "40", address: "入口", bindingSN: "SN1", txMode: 1 };

test("a changed door keeps what another till has changed since its list was read", async () => {
  signInAs();
  const backend = fakeBackend({
    "zq/device/zqBindingToSNList": { code: "SUCCESS", result: [{ sn: "SN1" }] },
    "zq/device/iotDeviceList": ({ currentPage }) => ({
      code: "SUCCESS",
      data: [currentPage === 1 ? { id: 6 } : { ...door, address: "二楼", bindingSN: "SN2" }],
    }),
    "zq/device/iotDeviceUpd": { code: "SUCCESS" },
  });
  const form = new GatingFormState(null, GatingDevice.fromJson(door));
  await form.start();
  form.name = "侧门";
  await form.save();
  expect(backend.sent("zq/device/iotDeviceUpd")).toMatchObject([
    { id: 7, device_name: "侧门", address: "二楼", bindingSN: "SN2", device_cat_id: "40", txMode: "1" },
  ]);
});
