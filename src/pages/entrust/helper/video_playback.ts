import * as Requests from "#/api/network/requests/entrust";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { toast } from "#/overlay/toast";
import type { Store } from "#/pages/entrust/presenter/entrust_presenter";
import * as bluetoothController from "#/platform/bluetooth_controller";
import { isIOS } from "#/platform/device";
import { isHeadOfficeOperator, storeOrOwn } from "#/services/store_scope";

/** 视频回看: what the store's first camera recorded during a visit. Only iOS has a player. */
export async function toVideoDevicePage(store: Store, visit: { inTime: string | null; outTime: string | null }) {
  const merchantCode = storeOrOwn(store);
  if (!merchantCode && isHeadOfficeOperator()) return void toast("请选择门店", { centered: true });
  const reply = await Requests.requestDeepCamDeviceList({
    merchantCode,
    deviceType: "5",
    currentPage: 1,
    pageSize: 100,
  });
  if (!okOrToast(reply, ONLY_SUCCESS)) return;
  const camera = reply.result?.[0];
  if (!camera) return void toast("该门店没有摄像头");
  if (!isIOS) return void toast("当前设备不支持视频回看，请在iPhone上查看");
  if (!bluetoothController.isAvailable()) return void toast("当前设备不支持视频回看");
  const span = { startTime: visit.inTime ?? "", endTime: visit.outTime ?? "" };
  // Not awaited: the player need not answer before it closes.
  void bluetoothController.invoke("pushPlayBackController", { uuid: camera.uuid, name: camera.name, ...span });
}
