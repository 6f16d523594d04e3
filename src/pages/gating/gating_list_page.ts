import type { GatingDevice } from "#/model/gating/gating_device";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { onlineState } from "#/services/devices/device_presenter";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import * as GatingPresenter from "./presenter/gating_presenter";

const doors: RecordList<GatingDevice> = {
  title: "门控列表",
  bar: "store",
  load: ({ store }, page) => GatingPresenter.getGatingDeviceList(page, store),
  keyOf: (device) => device.id,
  card: (device) => ({
    no: device.deviceName,
    state: onlineState(device.status),
    rows: [
      ["设备类型：", device.deviceCatName],
      ["设备EUI：", device.deviceEui],
      ["连接方式：", device.txModeName],
      ["注册时间：", device.createTime],
    ],
  }),
  buttons: (device, { store }) => [
    {
      label: "删除",
      look: "danger",
      ask: `确认删除 ${device.deviceName ?? ""}？`,
      run: () => GatingPresenter.deleteIotDevice(device.id, store),
    },
    { label: "编辑", run: () => Application.pushForResult(Routes.gatingUpdatePage, { data: store, device }) },
  ],
  create: ["添加设备", ({ store }) => Application.pushForResult(Routes.gatingAddPage, { data: store })],
};

export const GatingListPage = page<StoreParams>("GatingListPage", (params) => recordList(doors, params));
