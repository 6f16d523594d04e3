import { beforeEach, expect, test, vi } from "vitest";
import { toasts } from "#/overlay/toast";
import { getGatingDeviceList } from "#/services/entrust/gating_devices";
import { fakeBackend } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { toVideoDevicePage } from "./helper/video_playback";

const { invoke } = vi.hoisted(() => ({ invoke: vi.fn() }));
vi.mock("#/platform/bluetooth_controller", () => ({ invoke, isAvailable: () => true }));
vi.mock("#/platform/http", async (original) => {
  const http = await original<typeof import("#/platform/http")>();
  const send = async ({ url, ...rest }: import("#/platform/http").HttpRequest) => ({
    status: 200,
    statusText: "",
    headers: {},
    text: await (await fetch(url, rest)).text(),
  });
  return { ...http, send };
});
vi.mock("#/platform/device", () => ({ isNative: true, isIOS: true, isAndroid: false, deviceSource: () => "3" }));

beforeEach(() => {
  invoke.mockClear();
  signInAs(HEAD_OFFICE);
});

const withDevices = (...categories: string[]) =>
  fakeBackend({
    "zq/device/iotDeviceList": { code: "SUCCESS", data: categories.map((device_cat_id) => ({ device_cat_id })) },
    "iot/device/list": { code: "SUCCESS", result: [{ deviceSn: "N1" }, { deviceSn: "N2" }] },
  });

test("a store with a door device shows its first recorder", async () => {
  const backend = withDevices("12", "38");
  await getGatingDeviceList("S2");
  expect(backend.sent("iot/device/list")).toEqual([{ superMerchantCode: "H", merchantCode: "S2", deviceType: "nvr" }]);
  expect(invoke.mock.calls).toEqual([["startVideo", { NvrDeviceId: "N1" }]]);
});

test.each([
  ["S2", [], "iot设备列表为空"],
  ["S2", ["12"], "rk3288设备列表为空"],
  ["", ["38"], "请选择门店"],
])("no live video for the store '%s' with the devices %j", async (store, categories, said) => {
  withDevices(...categories);
  await getGatingDeviceList(store);
  expect([toasts.current?.text, invoke.mock.calls]).toEqual([said, []]);
});

test("a visit is played back from the first camera, also while the customer is inside", async () => {
  const cameras = [{ uuid: "u1", name: "门口", password: "secret" }, { uuid: "u2" }];
  fakeBackend({ "zq/device/getDeepCamDeviceListByExample": () => ({ code: "SUCCESS", result: cameras }) });
  const visit = { inTime: "2024-03-01 08:00:00", outTime: null };
  await toVideoDevicePage(null, visit);
  cameras.length = 0;
  await toVideoDevicePage(null, visit);
  expect(invoke.mock.calls).toEqual([
    ["pushPlayBackController", { uuid: "u1", name: "门口", startTime: visit.inTime, endTime: "" }],
  ]);
  expect(toasts.current?.text).toBe("该门店没有摄像头");
});
