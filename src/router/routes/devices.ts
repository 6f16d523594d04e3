import { Path, type StoreParams } from "#/router/path";

/** Recorders, door access and linked outside systems. */
export const devices = {
  weShopPage: new Path<StoreParams>("/weShopPage"),
  weShopBindPage: new Path<StoreParams>("/weShopBindPage"),
  weShopRecordListPage: new Path<StoreParams>("/weShopRecordListPage"),
  weShopRecordDetailPage: new Path<StoreParams>("/weShopRecordDetailPage"),
  weShopRecordCreatePage: new Path<StoreParams>("/weShopRecordCreatePage"),
  weShopRecordGoodsEditPage: new Path<StoreParams>("/weShopRecordGoodsEditPage"),
  ybBindingPage: new Path<StoreParams>("/ybBindingPage"),
  gatingListPage: new Path<StoreParams>("/gatingListPage"),
  monitorListPage: new Path<StoreParams>("/monitorListPage"),
};
