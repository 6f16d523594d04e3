import { type MonitorDevice, monitorType } from "#/model/monitor/monitor_device";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { onlineState } from "#/services/devices/device_presenter";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import * as MonitorPresenter from "./presenter/monitor_presenter";

const kindOf = (tab: number | null) => monitorType.find(({ deviceType }) => deviceType === tab)!;

const cameras: RecordList<MonitorDevice> = {
  title: "设备列表",
  bar: "store",
  tabs: monitorType.map(({ name, deviceType }) => [name, deviceType]),
  load: ({ tab, store }, page) => MonitorPresenter.getMonitorDeviceList(page, tab, store),
  keyOf: (device) => device.id,
  card: (device) => ({
    no: device.name,
    state: onlineState(device.status),
    rows: [
      ["设备类型：", device.deviceCatName],
      ["MAC：", device.macAddress],
      ["UUID：", device.uuid],
    ],
  }),
  buttons: (device, { store, tab }) => [
    {
      label: "删除",
      look: "danger",
      ask: `确认删除 ${device.name ?? ""}？`,
      run: () => MonitorPresenter.deleteMonitorDevice(device.id, store),
    },
    {
      label: "编辑",
      run: () => Application.pushForResult(Routes.monitorUpdatePage, { data: store, device, kind: kindOf(tab) }),
    },
  ],
  create: ["添加设备", ({ store }) => Application.pushForResult(Routes.monitorAddPage, { data: store })],
};

export const MonitorListPage = page<StoreParams>("MonitorListPage", (params) => recordList(cameras, params));
