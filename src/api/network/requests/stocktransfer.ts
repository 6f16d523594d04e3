import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { GoodsResp } from "#/model/goods/goods_list_resp";
import { TransferGoodsMsgResp } from "#/model/goods/transfergoods_msg_resp";

const retail = { baseUrl: Api.LS_BASE_URL };

/** The goods that two stores both keep. */
export const stockTransferGoodsList = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/goods/getMerchantAndSupplierByGoods", params, retail);
/** The stock of both stores. */
export const stockTransferGoodsMsg = (params: Params) =>
  NetworkHelper.post(TransferGoodsMsgResp, "retail/goods/getStockTransferGoodsMessage", params, retail);
