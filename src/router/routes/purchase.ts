import { Path, type StoreParams } from "#/router/path";

/** Purchase orders. */
export const purchase = {
  selectSupplierPage: new Path<StoreParams>("/selectSupplierPage"),
  purchaseRecordCreatePage: new Path<StoreParams>("/purchaseRecordCreatePage"),
  purchaseRecordSelectPage: new Path<StoreParams>("/purchaseRecordSelectPage"),
  purchaseRecordListPage: new Path<StoreParams>("/purchaseRecordListPage"),
  purchaseRecordDetailPage: new Path<StoreParams>("/purchaseRecordDetailPage"),
  purchaseRecordGoodsEditPage: new Path<StoreParams>("/purchaseRecordGoodsEditPage"),
  purchaseGoodsManagerPage: new Path<StoreParams>("/purchaseGoodsManagerPage"),
  purchaseGoodsSearchPage: new Path<StoreParams>("/purchaseGoodsSearchPage"),
  purchaseGoodsEditPage: new Path<StoreParams>("/purchaseGoodsEditPage"),
};
