import type { Goods } from "#/model/goods/goods_list_resp";
import type { StockTransferRecordBean } from "#/model/stocktransfer/stocktransfer_record_bean";
import type { StockTransferRecordGoods } from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { type ListParams, Path } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

export interface StockTransferFormParams {
  /** The receiving store. */
  merchantCode?: string | null;
  merchantName?: string | null;
  /** The sending store. */
  supplierCode?: string | null;
  supplierName?: string | null;
  transferType?: number | null;
  /** Empties the cart first. Otherwise the form starts with the lines that are already in it. */
  isClearGoodsList?: boolean;
  isEdit?: boolean;
}

export interface StockTransferDetailParams {
  transferNo: string | null;
  /** The store that looks at the document. */
  merchantCode: string | null;
}

/** Stock transfer. */
export const stocktransfer = {
  stockTransferRecordListPage: new Path<ListParams>("/stockTransferRecordListPage"),
  // The form closes with true when the list may have changed. With `isEdit`, 确认 closes it with the edited header.
  stockTransferRecordCreatePage: new Path<StockTransferFormParams, true | StockTransferRecordBean>(
    "/stockTransferRecordCreatePage",
  ),
  stockTransferRecordDetailPage: new Path<StockTransferDetailParams, true>("/stockTransferRecordDetailPage"),
  stockTransferRecordGoodsEditPage: new LinePath<StockTransferRecordGoods>("/stockTransferRecordGoodsEditPage"),
  stockTransferGoodsManagerPage: new PickerPath("/stockTransferGoodsManagerPage"),
  stockTransferGoodsSearchPage: new SearchPath("/stockTransferGoodsSearchPage"),
  stockTransferGoodsEditPage: new LinePath<Goods>("/stockTransferGoodsEditPage"),
};
