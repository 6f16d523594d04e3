import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { GatingDeviceListResp } from "#/model/gating/gating_device";
import { DeviceCatResp, DeviceIotConfigResp, DeviceSnResp } from "#/model/gating/gating_device_cat";
import { MonitorDeviceListResp } from "#/model/monitor/monitor_device";
import { FloorResp, MonitorPlaceResp } from "#/model/monitor/monitor_place";

const asJson = { baseUrl: Api.ZQ_BASE_URL, requestLoading: true, useJsonRequest: true };
const change = (path: string) => (params: Params) => NetworkHelper.postChange(BaseResp, path, params, asJson);

export const getDeviceCat = (params: Params) =>
  NetworkHelper.post(DeviceCatResp, "zq/device/getDeviceCat", params, asJson);
export const zqBindingToSNList = (params: Params) =>
  NetworkHelper.post(DeviceSnResp, "zq/device/zqBindingToSNList", params, asJson);

// Door-access devices.
export const getIotDeviceList = (params: Params) =>
  NetworkHelper.post(GatingDeviceListResp, "zq/device/iotDeviceList", params, asJson);
export const getIotConfig = (params: Params) =>
  NetworkHelper.post(DeviceIotConfigResp, "zq/device/iotConfig", params, asJson);
export const addIotDevice = change("zq/device/iotDeviceInsert");
export const updateIotDevice = change("zq/device/iotDeviceUpd");
export const deleteIotDevice = change("zq/device/iotDeviceDel");

// Cameras.
export const getMonitorDeviceList = (params: Params) =>
  NetworkHelper.post(MonitorDeviceListResp, "zq/device/getDeepCamDeviceListByExample", params, asJson);
export const getGroupList = (params: Params) =>
  NetworkHelper.post(MonitorPlaceResp, "zq/shop/getGroupList", params, asJson);
export const getFloorList = (params: Params) => NetworkHelper.post(FloorResp, "zq/shop/getFloor", params, asJson);
export const addMonitorDevice = change("zq/device/deviceInsert");
export const updateMonitorDevice = change("zq/device/deviceUpd");
export const deleteMonitorDevice = change("zq/device/deviceDel");
