import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { GoodsResp } from "#/model/goods/goods_list_resp";
import { PurchaseGoodsQueryResp } from "#/model/goods/purchasegoods_query_resp";
import { MerchantPaglistResp } from "#/model/merchant_paglist_resp";
import { PurchaseOperateResp } from "#/model/purchase/purchase_operate_resp";
import { PurchaseRecordDetailResp } from "#/model/purchase/purchase_record_detail_resp";
import { PurchaseRecordListResp } from "#/model/purchase/purchase_record_list_resp";

const retail = { baseUrl: Api.LS_BASE_URL };
const masked = { ...retail, requestLoading: true };

export const purchaseRecordList = (params: Params) =>
  NetworkHelper.post(PurchaseRecordListResp, "retail/procurement/getOrderList", params, retail);
export const purchaseRecordDetail = (params: Params) =>
  NetworkHelper.post(PurchaseRecordDetailResp, "retail/procurement/getProcurementOrderByGoodsMessage", params, retail);
/** Saves, submits or audits an order, by the state that it is sent with. */
export const purchaseOperate = (params: Params) =>
  NetworkHelper.postChange(PurchaseOperateResp, "retail/procurement/orderStorage", params, masked);
export const purchaseDelete = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "retail/procurement/orderDelete", params, masked);
export const queryMerchantPaglist = (params: Params) =>
  NetworkHelper.post(MerchantPaglistResp, "/retail/merchantInfo/pagList", params, masked);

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
  NetworkHelper.post(PurchaseGoodsQueryResp, "retail/procurement/goodsCodeByMessageList", params, masked);
