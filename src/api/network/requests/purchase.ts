import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { GoodsResp } from "#/model/goods/goods_list_resp";
import { PurchaseGoodsQueryResp } from "#/model/goods/purchasegoods_query_resp";

const retail = { baseUrl: Api.LS_BASE_URL };

// What an institution offers: suppliers keep their goods elsewhere than stores and warehouses.
export const purchaseGoodsQueryList = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/goods/queryListAndPackage", params, retail);
export const purchaseSupplierGoodsQueryList = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/supplier/queryListSupplierGoodsAndPackage", params, retail);
export const purchaseGoodsQueryListByBarcode = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/goods/queryListAndPackageByBarCode", params, retail);
export const purchaseSupplierGoodsQueryListByBarcode = (params: Params) =>
  NetworkHelper.post(GoodsResp, "retail/supplier/queryListSupplierGoodsAndPackageByBarCode", params, retail);

/** The units, prices and recent sales of goods that are to be bought. */
export const purchaseGoodsMessageList = (params: Params) =>
  NetworkHelper.post(PurchaseGoodsQueryResp, "retail/procurement/goodsCodeByMessageList", params, retail);
