import { Path, type StoreParams } from "#/router/path";

/** Stock adjustment. */
export const stockadjust = {
  stockAdjustRecordCreatePage: new Path<StoreParams>("/stockAdjustRecordCreatePage"),
  stockAdjustRecordListPage: new Path<StoreParams>("/stockAdjustRecordListPage"),
  stockAdjustRecordDetailPage: new Path<StoreParams>("/stockAdjustRecordDetailPage"),
  stockAdjustRecordGoodsEditPage: new Path<StoreParams>("/stockAdjustRecordGoodsEditPage"),
  stockAdjustGoodsManagerPage: new Path<StoreParams>("/stockAdjustGoodsManagerPage"),
  stockAdjustGoodsSearchPage: new Path<StoreParams>("/stockAdjustGoodsSearchPage"),
  stockAdjustGoodsEditPage: new Path<StoreParams>("/stockAdjustGoodsEditPage"),
};
