import type { Params } from "#/api/network/encrypt_util";
import * as Requests from "#/api/network/requests/devices";
import type { Store } from "#/api/request_data_factory";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import type { Id } from "#/model/record";
import { sendChange } from "#/services/devices/device_presenter";

/** The tree of places has provinces (0), cities, areas and, last, stores. */
export const STORE_LEVEL = 3;

export async function getMonitorDeviceList(currentPage: number, deviceType: number | null, store: Store) {
  const entries = { deviceType, keyword: "", currentPage, pageSize: "20" };
  const reply = await Requests.getMonitorDeviceList(createRequest(store, entries));
  return okOrToast(reply, ANY_SUCCESS) ? untilEmpty(reply.result) : null;
}

/** The places of one level below the place `pid`. */
export async function getGroupList(level: number, pid: string | null, store: Store) {
  const reply = await Requests.getGroupList(createRequest(store, { level, pid, type: "0" }));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result?.[level === STORE_LEVEL ? "store" : "group"] ?? []) : null;
}

export async function getFloorList(store: Store) {
  const reply = await Requests.getFloorList(createRequest(store));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []) : null;
}

export const addMonitorDevice = (device: Params, store: Store) =>
  sendChange("添加", () => Requests.addMonitorDevice(createRequest(store, device)));

export const updateMonitorDevice = (device: Params, store: Store) =>
  sendChange("提交", () => Requests.updateMonitorDevice(createRequest(store, device)));

export const deleteMonitorDevice = (id: Id, store: Store) =>
  sendChange("删除", () => Requests.deleteMonitorDevice(createRequest(store, { id })));
