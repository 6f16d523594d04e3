import type { Params } from "#/api/network/encrypt_util";
import * as Requests from "#/api/network/requests/devices";
import type { Store } from "#/api/request_data_factory";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import type { GatingDeviceCat } from "#/model/gating/gating_device_cat";
import type { Id } from "#/model/record";
import { sendChange } from "#/services/devices/device_presenter";

export async function getGatingDeviceList(currentPage: number, store: Store) {
  const entries = { iotDataPlatform: "EMQX_IOT_PLATFORM", keyword: "", currentPage, pageSize: "20" };
  const reply = await Requests.getIotDeviceList(createRequest(store, entries));
  return okOrToast(reply, ANY_SUCCESS) ? untilEmpty(reply.data) : null;
}

/**
 * A category's connection mode (`txMode`): 0 if the reply lists no modes, undefined (and so not sent) if it lacks the direct
 * mode.
 */
export async function getIotConfig({ id, extra }: GatingDeviceCat, store: Store) {
  const reply = await Requests.getIotConfig(
    createRequest(store, { device_cat_id: id, iotDataPlatform: extra?.iotDataPlatform }),
  );
  if (!okOrToast(reply, ANY_SUCCESS)) return null;
  const modes = reply.data?.txMode;
  return { txMode: modes ? modes["Direct Connection"] : 0 };
}

export const addIotDevice = (device: Params, store: Store) =>
  sendChange("添加", () => Requests.addIotDevice(createRequest(store, device)));

export const updateIotDevice = (device: Params, store: Store) =>
  sendChange("提交", () => Requests.updateIotDevice(createRequest(store, device)));

export const deleteIotDevice = (id: Id, store: Store) =>
  sendChange("删除", () => Requests.deleteIotDevice(createRequest(store, { id })));
