import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { GoodsResp } from "#/model/goods/goods_list_resp";
import { TransferGoodsMsgResp } from "#/model/goods/transfergoods_msg_resp";
import { StockTransferRecordDetailResp } from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { StockTransferRecordListResp } from "#/model/stocktransfer/stocktransfer_record_list_resp";
import { StockTransferResp } from "#/model/stocktransfer/stocktransfer_resp";

const retail = { baseUrl: Api.LS_BASE_URL };
const masked = { ...retail, requestLoading: true };

export const stockTransferRecordList = (params: Params) =>
  NetworkHelper.post(StockTransferRecordListResp, "retail/transfer/getTransferRecordList", params, retail);
export const stockTransferRecordDetail = (params: Params) =>
  NetworkHelper.post(StockTransferRecordDetailResp, "retail/transfer/getTransferDetails", params, masked);
/** Saves, submits or voids, as "status" says. */
export const stockTransfer = (params: Params) =>
  NetworkHelper.postChange(StockTransferResp, "retail/transfer/saveTransferRecord", params, masked);
/** Approves or rejects, as "status" says. */
export const stockTransferAudit = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/transfer/auditTransferRecord", params, masked);
export const stockTransferDelivery = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/transfer/confirmDeliveryTransferRecord", params, masked);
export const stockTransferReceipt = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/transfer/confirmReceiptTransferRecord", params, masked);

/** The goods that two stores both keep. */
export const stockTransferGoodsList = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/goods/getMerchantAndSupplierByGoods", params, retail);
/** The stock of both stores. */
export const stockTransferGoodsMsg = (params: Params) =>
  NetworkHelper.post(TransferGoodsMsgResp, "retail/goods/getStockTransferGoodsMessage", params, retail);
