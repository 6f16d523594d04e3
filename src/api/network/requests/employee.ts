import { BaseResp } from "../../../model/base_resp";
import { EmployeeListResp } from "../../../model/employee/employee_list_resp";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** Gives an operator a new password. */
export const updateUserPassword = (params: Params) =>
  NetworkHelper.post(BaseResp, "employee/modify", params, { requestLoading: true });

/** Who works for a merchant. */
export const queryEmployeeList = (params: Params) =>
  NetworkHelper.post(EmployeeListResp, "employee/list", params, { requestLoading: true });
