import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { FranchiseDetailResp, FranchiseListResp, FranchiseSaveResp } from "#/model/franchise/franchise_fee";
import { ManageFeeQueryResp } from "#/model/franchise/managefee_query_resp";

const retail = { baseUrl: Api.LS_BASE_URL };
const masked = { ...retail, requestLoading: true };

export const shopManageFeeSave = (params: Params) =>
  NetworkHelper.postChange(FranchiseSaveResp, "shopManageFee/save", params, masked);
export const shopManageFeeList = (params: Params) =>
  NetworkHelper.post(FranchiseListResp, "shopManageFee/list", params, masked);
export const shopManageFeeDetail = (params: Params) =>
  NetworkHelper.post(FranchiseDetailResp, "shopManageFee/detail", params, masked);
export const manageFeePay = (params: Params) =>
  NetworkHelper.postChange(ManageFeeQueryResp, "retail/pay/manageFeePay", params, masked);
export const manageFeePayQuery = (params: Params) =>
  NetworkHelper.post(ManageFeeQueryResp, "retail/pay/manageFeePayQuery", params, retail);
