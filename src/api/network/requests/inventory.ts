import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import {
  InventoryCheckListResp,
  InventoryRecordDetailResp,
  InventoryRecordResp,
} from "#/model/inventory/inventory_record";

const masked = { baseUrl: Api.LS_BASE_URL, requestLoading: true };
const plain = { baseUrl: Api.LS_BASE_URL };

// Physical stocktaking
export const saveInventoryRecord = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/inventoryRecord/saveInventoryRecord", params, masked);
export const updateInventoryRecord = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/inventoryRecord/updateInventoryRecord", params, masked);
export const inventoryRecordDel = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/inventoryRecord/inventoryRecordDetailsDel", params, masked);
export const selectInventoryRecordList = (params: Params) =>
  NetworkHelper.post(InventoryRecordResp, "retail/inventoryRecord/selectInventoryRecordList", params, plain);
export const selectInventoryRecordDetails = (params: Params) =>
  NetworkHelper.post(InventoryRecordDetailResp, "retail/inventoryRecord/selectInventoryRecordDetails", params, masked);
export const selectInventoryCheckList = (params: Params) =>
  NetworkHelper.post(InventoryCheckListResp, "retail/check/selectInventoryCheckList", params, masked);

// Fast stocktaking
export const saveFastRecord = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/inventoryRecord/saveFastRecord", params, masked);
export const updateFastRecord = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/inventoryRecord/updateFastRecord", params, masked);
export const delFastRecord = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/inventoryRecord/delFastRecord", params, masked);
export const selectFastRecordList = (params: Params) =>
  NetworkHelper.post(InventoryRecordResp, "retail/inventoryRecord/selectFastRecordList", params, plain);
export const selectFastRecordDetailsAll = (params: Params) =>
  NetworkHelper.post(InventoryRecordDetailResp, "retail/inventoryRecord/selectFastRecordDetailsAll", params, masked);
