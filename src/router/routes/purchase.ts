import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import type { MerchantPag } from "#/model/merchant_paglist_resp";
import type { PurchaseRecordBean } from "#/model/purchase/purchase_record_bean";
import { Path, type StoreParams } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

export interface PurchaseFormParams {
  /** Of a stored order. For a new one, only the store whose suppliers are offered. */
  merchantCode?: string | null;
  merchantName?: string | null;
  supplierCode?: string | null;
  supplierName?: string | null;
  supplierMerchantType?: number | null;
  earnestMoney?: number;
  /** Without it, the form begins with the lines that are in the cart. */
  isClearGoodsList?: boolean;
  isEdit?: boolean;
}

export interface InstitutionParams {
  /** The institution on the other side of the order, if one is chosen. */
  groupMemberCode?: string;
  isSupplier?: boolean;
}

/** Purchase orders. */
export const purchase = {
  selectSupplierPage: new Path<InstitutionParams, MerchantPag>("/selectSupplierPage"),
  // The form closes with true when the list may have changed; with `isEdit`, its 确认 closes it with the head.
  purchaseRecordCreatePage: new Path<PurchaseFormParams, true | PurchaseRecordBean>("/purchaseRecordCreatePage"),
  purchaseRecordSelectPage: new Path<{ isEdit?: boolean }, true | PurchaseRecordBean>("/purchaseRecordSelectPage"),
  purchaseRecordListPage: new Path<StoreParams>("/purchaseRecordListPage"),
  purchaseRecordDetailPage: new Path<{ recordNo: string | null; merchantCode?: string | null }, true>(
    "/purchaseRecordDetailPage",
  ),
  purchaseRecordGoodsEditPage: new LinePath<PurchaseGoods>("/purchaseRecordGoodsEditPage"),
  purchaseGoodsManagerPage: new PickerPath("/purchaseGoodsManagerPage"),
  purchaseGoodsSearchPage: new SearchPath("/purchaseGoodsSearchPage"),
  purchaseGoodsEditPage: new LinePath<PurchaseGoods>("/purchaseGoodsEditPage"),
};
