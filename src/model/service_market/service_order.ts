import { gatewayReply, openReply } from "#/model/base_resp";
import { id, int, list, part, real, record, text } from "#/model/record";

/** The one goods line of a new order. */
export class PayGoods extends record({ type: int, total_amt: real, goods_qty: int, goods_id: id }) {}

export class ServiceCreateOrder extends gatewayReply({ order_no: text, total_amt: real }) {}

/** The reply also carries the collecting shop's secret keys. They are left undeclared, so that nothing keeps them. */
export class ServiceGoPaymentResp extends gatewayReply({
  core_merchant_no: text,
  merchant_no: text,
  order_amt: text,
  out_trade_no_waqjhzf: text,
}) {}

export class JsPayResp extends openReply({ url: text }) {}

export class OrderDetails extends record({ goods_id: id, goods_name: text, order_no: text, goods_pic: text }) {}

/** One order of a service. */
export class Orders extends record({
  order_no: text,
  total_amt: real,
  gmt_created: text,
  order_details: list(part(() => OrderDetails)),
}) {
  /** The only line that is shown or bought again. */
  get firstLine() {
    return this.orderDetails?.[0] ?? new OrderDetails({ orderNo: this.orderNo });
  }
}

export class ServiceMarketOrderResp extends gatewayReply({ orders: list(part(() => Orders)) }) {}
