import { Path, type StoreParams } from "#/router/path";

/** Funds and settlement. */
export const property = {
  account: new Path<StoreParams>("/account"),
  accountDetail: new Path<StoreParams>("/accountDetail"),
  calendar: new Path("/calendar"),
  calendarPage: new Path("/calendarPage"),
  sectionGridView: new Path("/sectionGridView"),
  propertyPage: new Path<StoreParams>("/propertyPage"),
  balancePage: new Path<StoreParams>("/balancePage"),
  withdrawalPage: new Path<StoreParams>("/withdrawalPage"),
  withdrawalRecordPage: new Path<StoreParams>("/withdrawalRecordPage"),
  withdrawalRecordDetailsPage: new Path<StoreParams>("/withdrawalRecordDetailsPage"),
  bindingCardPage: new Path<StoreParams>("/bindingCardPage"),
  settlementRecordPage: new Path<StoreParams>("/settlementRecordPage"),
  settlementRecordDetailsPage: new Path<StoreParams>("/settlementRecordDetailsPage"),
};
