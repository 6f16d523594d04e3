import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { credentials } from "#/api/request_data_factory";
import { MerchantGroupResp } from "#/model/merchant_group_resp";
import { MerchantListResp } from "#/model/merchant_list_resp";

/** The stores of the signed-in head office. */
export const queryMerchantList = () =>
  NetworkHelper.post(MerchantListResp, "merchant/list", credentials(), { requestLoading: true });

/** The stores' master records. */
export const queryMerchantGroup = (params: Params) =>
  NetworkHelper.post(MerchantGroupResp, "/retail/merchantInfo/list", params, {
    baseUrl: Api.LS_BASE_URL,
    requestLoading: true,
  });
