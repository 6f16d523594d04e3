import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { YbStoreListResp } from "#/model/yb/yb_store";

const platform = { baseUrl: Api.ZQ_BASE_URL };

export const getYbStoreList = (params: Params) =>
  NetworkHelper.post(YbStoreListResp, "zq/shop/getBindPospalList", params, platform);
export const bindingPospalShop = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "zq/shop/bindingPospalShop", params, platform);
export const ybShopUnbind = (params: Params) => NetworkHelper.postChange(BaseResp, "zq/shop/unBind", params, platform);
export const ybSyncGoods = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "zq/shop/syncGoods", params, { ...platform, requestLoading: true });
