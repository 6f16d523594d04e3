import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { StockInRecordDetailResp } from "#/model/stockin/stockin_record_detail_resp";
import { StockInRecordListResp } from "#/model/stockin/stockin_record_list_resp";
import { StockInResp } from "#/model/stockin/stockin_resp";

const plain = { baseUrl: Api.LS_BASE_URL };
const masked = { ...plain, requestLoading: true };

export const stockIn = (params: Params) => NetworkHelper.postChange(StockInResp, "retail/stock/in", params, masked);
/** The same for a micro-shop's bill. */
export const stockInByZQ = (params: Params) =>
  NetworkHelper.postChange(StockInResp, "retail/stock/inByZQ", params, masked);
export const stockInRecordUpdate = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/stock/update", params, masked);
export const stockInRecordAudit = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/stock/audit", params, masked);
export const stockInRecordDelete = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/stock/del", params, masked);
export const stockInRecordList = (params: Params) =>
  NetworkHelper.post(StockInRecordListResp, "retail/stock/stockInRecord", params, plain);
export const stockInRecordDetail = (params: Params) =>
  NetworkHelper.post(StockInRecordDetailResp, "retail/stock/stockInRecordDetail", params, masked);
