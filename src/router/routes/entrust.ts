import { Path, type StoreParams } from "#/router/path";

/** The unattended store. */
export const entrust = {
  entrustPage: new Path<StoreParams>("/entrustPage"),
  entrustReportPage: new Path<StoreParams>("/entrustReportPage"),
  entrustRecordPage: new Path<StoreParams>("/entrustRecordPage"),
  entrustOrderPage: new Path<StoreParams>("/entrustOrderPage"),
  inAndOutRecordPage: new Path<StoreParams>("/inAndOutRecordPage"),
  entrustRevisePricePage: new Path<StoreParams>("/entrustRevisePricePage"),
  entrustQrCodePage: new Path<StoreParams>("/entrustQrCodePage"),
};
