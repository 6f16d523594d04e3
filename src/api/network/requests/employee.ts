import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { EmployeeListResp } from "#/model/employee/employee_list_resp";

/** Gives an operator a new password. */
export const updateUserPassword = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "employee/modify", params, { requestLoading: true });

/** Who works for a merchant. */
export const queryEmployeeList = (params: Params) =>
  NetworkHelper.post(EmployeeListResp, "employee/list", params, { requestLoading: true });
