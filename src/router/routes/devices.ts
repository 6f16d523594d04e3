import type { GatingDevice } from "#/model/gating/gating_device";
import type { MonitorDevice, MonitorDeviceItem } from "#/model/monitor/monitor_device";
import type { WeShopItem } from "#/model/weshop/weshop_list_resp";
import type { WeShopGoods, WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { type ListParams, Path, type StoreParams } from "#/router/path";
import { LinePath } from "#/router/stock_paths";

/** Recorders, door access and linked outside systems. Forms close with true when they have saved. */
export const devices = {
  weShopPage: new Path<StoreParams>("/weShopPage"),
  /** Changes `binding` or, without one, binds the store. */
  weShopBindPage: new Path<StoreParams & { binding?: WeShopItem }, true>("/weShopBindPage"),
  weShopRecordListPage: new Path<ListParams>("/weShopRecordListPage"),
  weShopRecordDetailPage: new Path<{ weShopRecord: WeShopRecord }, true>("/weShopRecordDetailPage"),
  weShopRecordCreatePage: new Path<{ weShopRecord: WeShopRecord }, true>("/weShopRecordCreatePage"),
  weShopRecordGoodsEditPage: new LinePath<WeShopGoods>("/weShopRecordGoodsEditPage"),
  /** The stores that are bound to Pospal, and the form that binds one. */
  ybBindingPage: new Path<StoreParams>("/ybBindingPage"),
  ybBindingFormPage: new Path<StoreParams, true>("/ybBindingFormPage"),
  gatingListPage: new Path<StoreParams>("/gatingListPage"),
  gatingAddPage: new Path<StoreParams, true>("/gatingAddPage"),
  gatingUpdatePage: new Path<StoreParams & { device: GatingDevice }, true>("/gatingUpdatePage"),
  monitorListPage: new Path<StoreParams>("/monitorListPage"),
  monitorAddPage: new Path<StoreParams, true>("/monitorAddPage"),
  monitorUpdatePage: new Path<StoreParams & { device: MonitorDevice; kind: MonitorDeviceItem }, true>(
    "/monitorUpdatePage",
  ),
};
