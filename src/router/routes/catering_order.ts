import type { ExchangeCoupon } from "#/model/coupons/coupon_exchange_resp";
import { Path, type StoreParams } from "#/router/path";

/** What an order's page is given: its number, and the store that it is asked for (without one, the signed-in merchant). */
export interface OrderParams {
  orderNo: string;
  merchantCode?: string | null;
}

/** The coupon that was written off. */
export interface CouponParams {
  data?: ExchangeCoupon | null;
}

/** Catering and takeaway orders, and the write-off of coupons. */
export const cateringOrder = {
  verificationPage: new Path("/verificationPage"),
  verificationRecord: new Path("/verificationRecord"),
  verificationRecordDetailsPage: new Path("/verificationRecordDetailsPage"),
  takeoutOrderPage: new Path<StoreParams>("/takeoutOrderPage"),
  cateringOrderListPage: new Path("cateringOrderListPage"),
  /** Both close with true when the order was changed there. */
  cashierOrderDetailsPage: new Path<OrderParams, true>("cashierOrderDetailsPage"),
  takeoutOrderDetailsPage: new Path<OrderParams, true>("takeoutOrderDetailsPage"),
  orderManagerPage: new Path<StoreParams>("orderManagerPage"),
  orderSearchPage: new Path<StoreParams & { barcode?: string }, true>("orderSearchPage"),
  couponConsumeScanPage: new Path("/couponConsumeScanPage"),
  couponTripartiteBindPage: new Path("/couponTripartiteBindPage"),
  tripartiteConsumeScanPage: new Path("/tripartiteConsumeScanPage"),
  couponConsumeResultPage: new Path<CouponParams>("/couponConsumeResultPage"),
};
