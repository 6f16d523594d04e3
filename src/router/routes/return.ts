import type { MerchantList } from "#/model/merchant_list_resp";
import type { ReturnGoodsWrap } from "#/model/return/return_goods_wrap";
import type { ReturnStockInRecord } from "#/model/return/return_stock_inrecord_resp";
import type { ReturnStockRecord, ReturnStockRecordDetail } from "#/model/return/return_stock_record";
import type { SupplierItem } from "#/model/supplier/supplier";
import { type ListParams, Path, type StoreParams } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

export interface ReturnAddParams {
  /** None: the signed-in merchant. */
  store?: MerchantList | null;
  /** The stored return that is changed. */
  document?: ReturnStockRecordDetail | undefined;
}

export interface ReturnSelectParams extends ReturnAddParams {
  supplier: Pick<SupplierItem, "supplierId" | "supplierName"> | null;
  /** The stock-in document that the return is being tied to. */
  stockIn?: ReturnStockInRecord | null;
  reason: string;
  /** Keeps the cart's lines: the user only went back to the header page. */
  keepsLines?: boolean;
}

/** Purchase returns. */
export const purchaseReturn = {
  returnGoodsPage: new Path<ListParams>("/returnGoodsPage"),
  returnRecordDetailPage: new Path<{ record: ReturnStockRecord }, true>("/returnRecordDetailPage"),
  // Both close with true after the audit. The page of the goods closes with "sent" when it is left after a save or a submit.
  returnAddPage: new Path<ReturnAddParams, true>("/returnAddPage"),
  returnSelectPage: new Path<ReturnSelectParams, true | "sent">("/returnSelectPage"),
  returnRelationOrderPage: new Path<StoreParams, ReturnStockInRecord>("/returnRelationOrderPage"),
  returnGoodsManagerPage: new PickerPath("/returnGoodsManagerPage"),
  returnSearchGoodsPage: new SearchPath("/returnSearchGoodsPage"),
  returnGoodsEditPage: new LinePath<ReturnGoodsWrap>("/returnGoodsEditPage"),
};
