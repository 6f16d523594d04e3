import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { AgentResp, GoodsDetail } from "#/model/service_market/service_goods";
import {
  JsPayResp,
  ServiceCreateOrder,
  ServiceGoPaymentResp,
  ServiceMarketOrderResp,
} from "#/model/service_market/service_order";

const GATEWAY = "/eps/base/gateway.in";

export const getServiceAgentQuery = () => NetworkHelper.espPost(AgentResp, GATEWAY, {}, "agent.query");
export const getServiceGoodsDetail = (body: Params) =>
  NetworkHelper.espPost(GoodsDetail, GATEWAY, body, "goods.getgoodsdetail");
export const getServiceCreateOrder = (body: Params) =>
  NetworkHelper.espPost(ServiceCreateOrder, GATEWAY, body, "order.createorder", { changes: true });
export const getServiceOrderGoPayment = (body: Params) =>
  NetworkHelper.espPost(ServiceGoPaymentResp, GATEWAY, body, "order.goPayment");
export const getServiceOrderList = (body: Params) =>
  NetworkHelper.espPost(ServiceMarketOrderResp, GATEWAY, body, "order.orderList");

/** Makes the link by which an order is paid. */
export const requestJsPay = (params: Params) =>
  NetworkHelper.post(JsPayResp, "jspay", params, { requestLoading: true });
