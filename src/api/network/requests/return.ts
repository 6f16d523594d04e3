import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { ReturnStockResp } from "#/model/return/return_stock";
import { ReturnStockInRecordListResp } from "#/model/return/return_stock_inrecord_list_resp";
import { ReturnStockInRecordResp } from "#/model/return/return_stock_inrecord_resp";
import { ReturnStockRecordDetailResp, ReturnStockRecordResponse } from "#/model/return/return_stock_record";

const masked = { baseUrl: Api.LS_BASE_URL, requestLoading: true };

// A return that is tied to a stock-in document: save, submit, audit, void.
export const returnStock = (params: Params) =>
  NetworkHelper.postChange(ReturnStockResp, "retail/stock/returnStock", params, masked);
export const returnStockUpdate = (params: Params) =>
  NetworkHelper.postChange(ReturnStockResp, "retail/stock/returnStockUpdate", params, masked);
export const returnStockAudit = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/stock/returnStockAudit", params, masked);
export const returnStockVoid = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/stock/voidOrder", params, masked);

/** Every step of an untied return, as "operationType" says. */
export const returnGoodsStock = (params: Params) =>
  NetworkHelper.postChange(ReturnStockResp, "retail/stock/returnGoodsStock", params, masked);

export const returnStockDetail = (params: Params) =>
  NetworkHelper.post(ReturnStockRecordDetailResp, "retail/stock/returnStockDetail", params, masked);
export const returnGoodsRecords = (params: Params) =>
  NetworkHelper.post(ReturnStockRecordResponse, "retail/stock/returnStockRecord", params, masked);
export const returnStockInRecordList = (params: Params) =>
  NetworkHelper.post(ReturnStockInRecordListResp, "retail/returned/listInRecordNo", params, masked);
export const returnStockInRecord = (params: Params) =>
  NetworkHelper.post(ReturnStockInRecordResp, "retail/returned/getInRecord", params, masked);
