import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { StoreConfigResp } from "#/model/order_meal/store_config_resp";

/** Whether this merchant's payments taken on other devices are announced too. */
export const setApiAppPush = (params: Params) =>
  NetworkHelper.post(BaseResp, "merchant/setApiAppPush", params, { requestLoading: true });

/** How a store does business. */
export const requestStoreConfig = (body: object) => NetworkHelper.postJson(StoreConfigResp, "/store/config", body);
