import { BaseResp } from "../../../model/base_resp";
import { StoreConfigResp } from "../../../model/order_menu/store_config_resp";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** Whether this merchant's payments taken on other devices are announced too. */
export const setApiAppPush = (params: Params) =>
  NetworkHelper.post(BaseResp, "merchant/setApiAppPush", params, { requestLoading: true });

/** How a store does business. */
export const requestStoreConfig = (body: string) => NetworkHelper.postJson(StoreConfigResp, "/store/config", body);
