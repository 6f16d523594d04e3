import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { AgencyAreaListResp, AgencyDetailResp, AgencyListResp, AgencySaveResp } from "#/model/agency/agency";

const retail = { baseUrl: Api.LS_BASE_URL, requestLoading: true };
const institutions = { baseUrl: Api.B2B_BASE_URL, requestLoading: true };

export const getInstitutionList = (params: Params) =>
  NetworkHelper.post(AgencyListResp, "retail/merchantInfo/listByApp", params, retail);
export const getAreaList = (params: Params) =>
  NetworkHelper.post(AgencyAreaListResp, "/retail/area/getAreaList", params, retail);
export const institutionDetail = (params: Params) =>
  NetworkHelper.post(AgencyDetailResp, "retail/institution/detailByApp", params, institutions);
export const institutionSave = (params: Params) =>
  NetworkHelper.postChange(AgencySaveResp, "retail/institution/saveByApp", params, institutions);
export const institutionUpdate = (params: Params) =>
  NetworkHelper.postChange(AgencySaveResp, "retail/institution/updateByApp", params, institutions);
