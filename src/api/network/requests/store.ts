import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { loginInfo } from "#/global";
import { MerchantGroupResp } from "#/model/merchant_group_resp";
import { MerchantListResp } from "#/model/merchant_list_resp";
import { randomInt } from "#/utils/num_util";

/** The stores of the signed-in head office. */
export const queryMerchantList = () => {
  const { appId, key } = loginInfo();
  return NetworkHelper.post(
    MerchantListResp,
    "merchant/list",
    { appId, random: randomInt(8), key },
    { requestLoading: true },
  );
};

/** The stores' master records. */
export const queryMerchantGroup = (params: Params) =>
  NetworkHelper.post(MerchantGroupResp, "/retail/merchantInfo/list", params, {
    baseUrl: Api.LS_BASE_URL,
    requestLoading: true,
  });
