import * as Requests from "#/api/network/requests/workbench";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo, loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import * as bluetoothController from "#/platform/bluetooth_controller";
import { isNative } from "#/platform/device";
import * as ostrel from "#/platform/ostrel";

/** Opens the native Android screen for a store's cameras. */
export function startVideo(merchantCode: string | null | undefined) {
  const { appId, operatorId, operatorName } = loginInfo();
  return ostrel.startVideo({
    appId: appId ?? "",
    merchantCode: merchantCode ?? "",
    operatorId,
    operatorName: operatorName ?? "",
  });
}

/** Opens the native player for a store's first video recorder. Shows a toast if this device cannot play live video at all. */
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
