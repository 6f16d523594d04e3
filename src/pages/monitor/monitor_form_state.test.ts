import { expect, test } from "vitest";
import { MonitorDevice, monitorType } from "#/model/monitor/monitor_device";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { MonitorFormState } from "./monitor_form_state";

const ok = (result?: unknown) => ({ code: "SUCCESS", result });
const [, faceCapture, ipc] = monitorType;

function backendOfCameras() {
  signInAs();
  return fakeBackend({
    "zq/shop/getFloor": ok([{ id: 2, name: "二楼" }]),
    "zq/device/zqBindingToSNList": ok([{ sn: "SN1" }]),
    "zq/shop/getGroupList": ({ level }) => ok({ [level === 3 ? "store" : "group"]: [{ id: `p${level}` }] }),
    "zq/device/getDeviceCat": ({ deviceType }) =>
      ok([{ id: deviceType, extra: { username: "admin", password: "pw" } }]),
    "zq/device/deviceInsert": ok(),
    "zq/device/deviceUpd": ok(),
  });
}

test("a new camera names its store, and carries nothing of the kind that was chosen before", async () => {
  const backend = backendOfCameras();
  const form = new MonitorFormState(null);
  await form.start();
  for (const [level, places] of form.places.entries()) await form.choosePlace(level, places.value![0]!);
  Object.assign(form, { name: "门口", floor: form.floors.value![0], mac: "M", uuid: "U" });
  await form.chooseKind(ipc!);
  form.chooseCategory(form.categories.value![0]!);
  form.sn = "SN1";

  await form.chooseKind(faceCapture!);
  expect(await form.save()).toBeUndefined();
  form.chooseCategory(form.categories.value![0]!);
  await form.save();
  const [sent] = backend.sent("zq/device/deviceInsert");
  expect(sent).toMatchObject({ deviceType: 7, device_cat_id: 7, area: "p2", store_id: "p3", floor_id: 2 });
  expect([sent?.bindingSN, sent?.password, sent?.extra]).toEqual([
    undefined,
    undefined,
    { username: "", password: "" },
  ]);
});

test("a changed camera keeps its other settings, as they are by then", async () => {
  const backend = backendOfCameras();
  const stored = {
    id: 5,
    name: "入口",
    floor_id: 2,
    mac_address: "A",
    device_traffic_enable: 1,
    bindingSN: "SN1",
    extra: "",
  };
  const byNow = { ...stored, name: "正门", extra: '{"username":"admin","password":"new"}' };
  backend.replies["zq/device/getDeepCamDeviceListByExample"] = ok([byNow]);
  const form = new MonitorFormState(null, MonitorDevice.fromJson(stored), faceCapture);
  await form.start();
  form.mac = "B";
  await form.save();
  expect(backend.sent("zq/device/deviceUpd")).toMatchObject([
    {
      id: 5,
      name: "正门",
      floor_id: 2,
      mac_address: "B",
      device_traffic_enable: 1,
      bindingSN: "SN1",
      extra: { username: "admin", password: "new" },
    },
  ]);
});
