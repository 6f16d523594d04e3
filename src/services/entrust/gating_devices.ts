import * as Requests from "#/api/network/requests/devices";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { openVideo, startVideo } from "./live_video";

/** The device categories that cameras are attached to. */
const WITH_CAMERAS = new Set(["36", "38"]);

/** Handles the 视频监控 tile: opens a store's live video if it has the devices for it. "" means the signed-in merchant. */
export async function getGatingDeviceList(merchantCode: string) {
  const own = loginInfo();
  const store = merchantCode || own.merchantCode;
  const reply = await Requests.getIotDeviceList({
    appId: own.appId,
    merchantCode: store,
    iotDataPlatform: "EMQX_IOT_PLATFORM",
    currentPage: 1,
    pageSize: 20,
  });
  if (!okOrToast(reply, ANY_SUCCESS)) return;
  const devices = reply.data ?? [];
  if (devices.length === 0) toast("iot设备列表为空");
  else if (!devices.some((device) => WITH_CAMERAS.has(device.deviceCatId ?? ""))) toast("rk3288设备列表为空");
  else if (!merchantCode && isHeadOfficeOperator()) toast("请选择门店");
  else await Promise.all([startVideo(store), openVideo(store)]);
}
