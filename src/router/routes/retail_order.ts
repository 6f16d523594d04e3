import type { OrderFilter } from "#/model/retail_order/order_filter";
import { Path, type StoreParams } from "#/router/path";

/** Retail orders, refunds, collection and pay codes. */
export const retailOrder = {
  order: new Path<StoreParams>("/order"),
  orderDetail: new Path<StoreParams>("/orderDetail"),
  orderRefund: new Path<StoreParams>("/orderRefund"),
  orderRefundGoods: new Path<StoreParams>("/orderRefundGoods"),
  orderRefundMoney: new Path<StoreParams>("/orderRefundMoney"),
  orderRefundConfirm: new Path<StoreParams>("/orderRefundConfirm"),
  orderRefundDetail: new Path<StoreParams>("/orderRefundDetail"),
  orderFilter: new Path<{ orderFilter: OrderFilter; isManager: boolean }, OrderFilter>("/orderFilter"),
  storeCodeList: new Path("/storeCodeList"),
  qrCodePage: new Path("/qrCodePage"),
  qrCodeDetailPage: new Path<StoreParams>("/qrCodeDetailPage"),
  collection: new Path("/collection"),
  remark: new Path("/remark"),
  scanCodeRefund: new Path("/scanCodeRefund"),
};
