import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { PrintResp } from "#/model/device/print_resp";
import { ShopOrderDetailsResp } from "#/model/shop/shop_order_details_resp";

/** The cloud printers of a store. */
export const getPrintList = (body: object) => NetworkHelper.postJson(PrintResp, "/print/list", body);

/** Has the cloud printer print a collection's receipt, or a refund's. */
export const feiePrintTicket = (params: Params) =>
  NetworkHelper.post(BaseResp, "fillPrintTicket", params, { requestLoading: true });

/** One order of the online mall. `quiet`: a failure shows no toast. */
export const getTakeoutOrderDetails = (params: Params, { quiet = false } = {}) =>
  NetworkHelper.post(ShopOrderDetailsResp, "api/order/details", params, { baseUrl: Api.SC_BASE_URL, quiet });

/** Has the cloud printer print a mall order. */
export const networkPrint = (params: Params) =>
  NetworkHelper.post(BaseResp, "api/order/supplementPrint", params, { baseUrl: Api.SC_BASE_URL });
