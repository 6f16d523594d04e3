import * as Requests from "#/api/network/requests/workbench";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo, loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import * as bluetoothController from "#/platform/bluetooth_controller";
import { isNative } from "#/platform/device";
import * as ostrel from "#/platform/ostrel";

/** A store's cameras, on the screen that Android has for them. */
export function startVideo(merchantCode: string | null | undefined) {
  const { appId, operatorId, operatorName } = loginInfo();
  return ostrel.startVideo({
    appId: appId ?? "",
    merchantCode: merchantCode ?? "",
    operatorId,
    operatorName: operatorName ?? "",
  });
}

/** The first recorder of a store, which the device itself shows. One that has no screen for video at all says so. */
export async function openVideo(merchantCode: string | null | undefined) {
  const reply = await Requests.getZqIotDeviceList({
    superMerchantCode: cateringInfo().clientId,
    merchantCode,
    deviceType: "nvr",
  });
  if (!okOrToast(reply, ONLY_SUCCESS)) return;
  const recorder = reply.result?.[0];
  if (!recorder) toast("此帐号下无NVR设备");
  else if (bluetoothController.isAvailable()) {
    await bluetoothController.invoke("startVideo", { NvrDeviceId: recorder.deviceSn });
  } else if (!ostrel.isAvailable()) {
    toast(isNative ? "当前设备不支持实时视频" : "当前设备不支持实时视频，请在手机应用中查看");
  }
}
