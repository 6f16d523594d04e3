import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import { OrderResp } from "#/model/retail_order/order_resp";
import { PayResp } from "#/model/retail_order/pay_resp";
import { PayCodeResp, PayQrcodeResp } from "#/model/retail_order/paycode_resp";

/** Charges the payer's code. */
export const pay = (params: Params) => NetworkHelper.postChange(PayResp, "pay", params, { requestLoading: true });

/** Queries a payment's status. It is polled, so a failure is not shown. */
export const payQuery = (params: Params) => NetworkHelper.post(PayResp, "pay/query", params, { quiet: true });

/** One page of pay orders and refund orders. */
export const queryOrderList = (params: Params) => NetworkHelper.post(OrderResp, "billAll", params);

export const queryOrderDetail = (params: Params) => NetworkHelper.post(OrderDetailResp, "bill/detail", params);

const REFUND_PATHS = new Map<string | null, string>([
  ["CASH", "cashRefund"],
  ["BANK", "posRefund"],
]);
/** Refunds through the original payment method. Only the outcome is read; the details come from the refund order. */
export const orderRefund = (params: Params, payType: string | null) =>
  NetworkHelper.postChange(BaseResp, REFUND_PATHS.get(payType) ?? "refund", params, { requestLoading: true });

/** One page of a store's pay-code plates. */
export const payCodeList = (params: Params) => NetworkHelper.post(PayCodeResp, "payCode/list", params);

export const bindPayCode = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "bindPayCode", params, { requestLoading: true });

export const unBindPayCode = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "unBindPayCode", params, { requestLoading: true });

/** The store's own collection code, which needs no plate. */
export const getPayQrcode = (params: Params) => NetworkHelper.post(PayQrcodeResp, "getPayQrcode", params);
