import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { SupplierDetailResp, SupplierListResp } from "#/model/supplier/supplier";

const retail = { baseUrl: Api.LS_BASE_URL };

export const requestSupplierList = (params: Params) =>
  NetworkHelper.post(SupplierListResp, "retail/supplier/psList", params, retail);
export const requestSupplierGet = (params: Params) =>
  NetworkHelper.post(SupplierDetailResp, "retail/supplier/get", params, retail);
export const requestSaveSupplier = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/supplier/save", params, retail);
export const requestDelSupplier = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/supplier/del", params, retail);
