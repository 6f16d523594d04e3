import { App } from "@capacitor/app";
import { Device } from "@capacitor/device";
import type { DeviceInfo } from "#/platform/device";

export async function readDeviceInfo(): Promise<DeviceInfo> {
  const [app, device, { identifier }] = await Promise.all([App.getInfo(), Device.getInfo(), Device.getId()]);
  return {
    appVersion: app.version,
    deviceNo: identifier,
    deviceVersion: device.osVersion,
    deviceBrand: device.platform === "ios" ? "iphone" : device.manufacturer,
  };
}
