import { BaseResp } from "../../../model/base_resp";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** Gives an operator a new password. */
export const updateUserPassword = (params: Params) =>
  NetworkHelper.post(BaseResp, "employee/modify", params, { requestLoading: true });
