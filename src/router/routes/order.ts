import { Path, type StoreParams } from "../path";

/** Catering and takeaway orders, and the write-off of coupons. */
export const order = {
  verificationPage: new Path("/verificationPage"),
  verificationRecord: new Path("/verificationRecord"),
  verificationRecordDetailsPage: new Path("/verificationRecordDetailsPage"),
  takeoutOrderPage: new Path<StoreParams>("/takeoutOrderPage"),
  cateringOrderListPage: new Path("cateringOrderListPage"),
  cashierOrderRefundPage: new Path("cashierOrderRefundPage"),
  orderManagerPage: new Path<StoreParams>("orderManagerPage"),
  orderSearchPage: new Path<StoreParams>("orderSearchPage"),
  couponConsumeScanPage: new Path("/couponConsumeScanPage"),
  couponTripartiteBindPage: new Path("/couponTripartiteBindPage"),
  tripartiteConsumeScanPage: new Path("/tripartiteConsumeScanPage"),
  couponConsumeResultPage: new Path<StoreParams>("/couponConsumeResultPage"),
};
