import type { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import type { OrderFilter } from "#/model/retail_order/order_filter";
import type { PayModel } from "#/model/retail_order/pay_model";
import { Path, type StoreParams } from "#/router/path";

/** An order is found by either of its numbers. */
export interface RetailOrderParams {
  outTradeNo?: string | null;
  /** The number that the payer's wallet shows. */
  outTransactionId?: string | null;
  /** Shown as where the order came from. */
  orderSource?: string;
}

/** The steps of a refund share one order, which none of them changes. */
export interface RefundParams {
  orderDetail: OrderDetailResp;
}

/** A refund that is ready to be confirmed. */
export interface RefundDraft extends RefundParams {
  /** The pieces that come back. */
  refundCount: number;
  /** In yuan, as it is shown. */
  refundAmount: string;
  /** The lines that come back, as JSON text; "" for none. */
  goodsDetail: string;
  orderRemark: string;
}

export interface CodeParams {
  /** 0: a collection code. Anything else, or nothing: the code of the member card. */
  from?: number;
  /** The number that is printed below the code. */
  cacheKey?: string | null;
  /** What the code holds. */
  cacheUrl?: string | null;
  /** The store's name. */
  cacheMsg?: string | null;
}

/** Retail orders, refunds, collection and pay codes. A result `true` means that money was refunded, or a plate bound. */
export const retailOrder = {
  order: new Path<StoreParams>("/order"),
  orderDetail: new Path<RetailOrderParams>("/orderDetail"),
  orderRefund: new Path<RefundParams, true>("/orderRefund"),
  orderRefundGoods: new Path<RefundParams, true>("/orderRefundGoods"),
  orderRefundMoney: new Path<RefundParams, true>("/orderRefundMoney"),
  orderRefundConfirm: new Path<RefundDraft, true>("/orderRefundConfirm"),
  orderRefundDetail: new Path<{ refundNo: string; refundCount: number }>("/orderRefundDetail"),
  orderFilter: new Path<{ orderFilter: OrderFilter; isManager: boolean }, OrderFilter>("/orderFilter"),
  storeCodeList: new Path("/storeCodeList"),
  qrCodePage: new Path<object, true>("/qrCodePage"),
  qrCodeDetailPage: new Path<CodeParams>("/qrCodeDetailPage"),
  collection: new Path("/collection"),
  qrCodePayPage: new Path<PayModel>("/QRCodePayPage"),
  remark: new Path<object, string>("/remark"),
  scanCodeRefund: new Path("/scanCodeRefund"),
};
