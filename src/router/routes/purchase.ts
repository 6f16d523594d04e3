import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import type { MerchantPag } from "#/model/merchant_paglist_resp";
import type { PurchaseRecordBean } from "#/model/purchase/purchase_record_bean";
import { type ListParams, Path } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

export interface PurchaseFormParams {
  /** The ordering store of a saved order. For a new order, it only decides whose suppliers are offered. */
  merchantCode?: string | null;
  merchantName?: string | null;
  supplierCode?: string | null;
  supplierName?: string | null;
  supplierMerchantType?: number | null;
  earnestMoney?: number;
  /** Empties the cart first. Otherwise the form starts with the lines that are already in it. */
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
  // The form closes with true when the list may have changed. With `isEdit`, 确认 closes it with the edited header.
  purchaseRecordCreatePage: new Path<PurchaseFormParams, true | PurchaseRecordBean>("/purchaseRecordCreatePage"),
  purchaseRecordSelectPage: new Path<{ isEdit?: boolean }, true | PurchaseRecordBean>("/purchaseRecordSelectPage"),
  purchaseRecordListPage: new Path<ListParams>("/purchaseRecordListPage"),
  purchaseRecordDetailPage: new Path<{ recordNo: string | null; merchantCode?: string | null }, true>(
    "/purchaseRecordDetailPage",
  ),
  purchaseRecordGoodsEditPage: new LinePath<PurchaseGoods>("/purchaseRecordGoodsEditPage"),
  purchaseGoodsManagerPage: new PickerPath("/purchaseGoodsManagerPage"),
  purchaseGoodsSearchPage: new SearchPath("/purchaseGoodsSearchPage"),
  purchaseGoodsEditPage: new LinePath<PurchaseGoods>("/purchaseGoodsEditPage"),
};
