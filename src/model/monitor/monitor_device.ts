import { openReply } from "#/model/base_resp";
import { id, int, jsonText, list, orBlank, part, record, text } from "#/model/record";

/** A kind of camera device. */
export interface MonitorDeviceItem {
  deviceType: number;
  name: string;
}
export const MONITOR_TYPE = { ipc: 1, intercom: 3, nvr: 5, faceCapture: 7 };
export const monitorType: readonly MonitorDeviceItem[] = [
  { deviceType: MONITOR_TYPE.nvr, name: "NVR" },
  { deviceType: MONITOR_TYPE.faceCapture, name: "人脸抓拍" },
  { deviceType: MONITOR_TYPE.ipc, name: "IPC" },
  { deviceType: MONITOR_TYPE.intercom, name: "对讲" },
];

class MonitorDeviceDetailExtra extends record({ username: text, password: text }) {}

/** A camera, recorder or intercom. Its credentials are read for the edit form only. */
export class MonitorDevice extends record({
  id,
  store_name: text,
  uuid: text,
  floor_id: id,
  name: text,
  mac_address: text,
  status: int,
  device_traffic_enable: int,
  device_cat_name: text,
  extra: jsonText(part(() => MonitorDeviceDetailExtra)),
  bindingSN: text,
}) {}

export class MonitorDeviceListResp extends openReply({ result: orBlank(list(part(() => MonitorDevice))) }) {}
