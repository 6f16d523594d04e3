import { Path, type StoreParams } from "#/router/path";

/** Self-purchase stock-in and suppliers. */
export const stockin = {
  suppliersManagerPage: new Path("/suppliersManagerPage"),
  supplierSelectedPage: new Path("/supplierSelectedPage"),
  stockInRecordCreatePage: new Path<StoreParams>("/stockInRecordCreatePage"),
  stockInRecordSelectPage: new Path<StoreParams>("/stockInRecordSelectPage"),
  stockInRecordListPage: new Path<StoreParams>("/stockInRecordListPage"),
  stockInRecordDetailPage: new Path<StoreParams>("/stockInRecordDetailPage"),
  stockInRecordGoodsEditPage: new Path<StoreParams>("/stockInRecordGoodsEditPage"),
  stockInGoodsManagerPage: new Path<StoreParams>("/stockInGoodsManagerPage"),
  stockInGoodsSearchPage: new Path<StoreParams>("/stockInGoodsSearchPage"),
  stockInGoodsEditPage: new Path<StoreParams>("/stockInGoodsEditPage"),
};
