import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { StockAdjustRecordDetailResp } from "#/model/stockadjust/stockadjust_record_detail_resp";
import { StockAdjustRecordListResp } from "#/model/stockadjust/stockadjust_record_list_resp";
import { StockAdjustResp } from "#/model/stockadjust/stockadjust_resp";

const plain = { baseUrl: Api.LS_BASE_URL };
const masked = { ...plain, requestLoading: true };

/** Saves, audits or deletes, as "revisionType" says. */
export const stockAdjust = (params: Params) =>
  NetworkHelper.postChange(StockAdjustResp, "retail/stock/saveRevisionStockOrder", params, masked);
export const stockAdjustRecordList = (params: Params) =>
  NetworkHelper.post(StockAdjustRecordListResp, "retail/stock/getRevisionStockOrder", params, plain);
export const stockAdjustRecordDetail = (params: Params) =>
  NetworkHelper.post(StockAdjustRecordDetailResp, "retail/stock/getRevisionStockOrderDetail", params, masked);
