import * as Requests from "#/api/network/requests/devices";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { openVideo, startVideo } from "./live_video";

/** The kinds of device that cameras hang on. */
const WITH_CAMERAS = new Set(["36", "38"]);

/** The tile 视频监控: the live video of a store that has the devices for it. "" stands for the signed-in merchant. */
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
