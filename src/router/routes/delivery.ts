import { Path, type StoreParams } from "#/router/path";

/** Purchase delivery. */
export const delivery = {
  deliveryRecordCreatePage: new Path<StoreParams>("/deliveryRecordCreatePage"),
  deliveryRecordSelectPage: new Path<StoreParams>("/deliveryRecordSelectPage"),
  deliveryRecordListPage: new Path<StoreParams>("/deliveryRecordListPage"),
  deliveryRecordDetailPage: new Path<StoreParams>("/deliveryRecordDetailPage"),
  deliveryRecordGoodsEditPage: new Path<StoreParams>("/deliveryRecordGoodsEditPage"),
  deliveryGoodsEditPage: new Path<StoreParams>("/deliveryGoodsEditPage"),
};
