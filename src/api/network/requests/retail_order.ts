import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { PayResp } from "#/model/retail_order/pay_resp";

/** Charges the payer's code. */
export const pay = (params: Params) => NetworkHelper.post(PayResp, "pay", params, { requestLoading: true });

/** How a payment stands. */
export const payQuery = (params: Params) => NetworkHelper.post(PayResp, "pay/query", params);
