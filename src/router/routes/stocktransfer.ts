import { Path, type StoreParams } from "#/router/path";

/** Stock transfer. */
export const stocktransfer = {
  stockTransferRecordCreatePage: new Path<StoreParams>("/stockTransferRecordCreatePage"),
  stockTransferRecordListPage: new Path<StoreParams>("/stockTransferRecordListPage"),
  stockTransferRecordDetailPage: new Path<StoreParams>("/stockTransferRecordDetailPage"),
  stockTransferRecordGoodsEditPage: new Path<StoreParams>("/stockTransferRecordGoodsEditPage"),
  stockTransferGoodsManagerPage: new Path<StoreParams>("/stockTransferGoodsManagerPage"),
  stockTransferGoodsSearchPage: new Path<StoreParams>("/stockTransferGoodsSearchPage"),
  stockTransferGoodsEditPage: new Path<StoreParams>("/stockTransferGoodsEditPage"),
};
