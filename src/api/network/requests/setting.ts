import { BaseResp } from "../../../model/base_resp";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** Whether this merchant's payments taken on other devices are announced too. */
export const setApiAppPush = (params: Params) =>
  NetworkHelper.post(BaseResp, "merchant/setApiAppPush", params, { requestLoading: true });
