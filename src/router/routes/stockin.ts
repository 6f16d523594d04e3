import type { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";
import type { StockInRecordBean } from "#/model/stockin/stockin_record_bean";
import { type ListParams, Path } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

export interface StockInFormParams {
  merchantCode?: string | null;
  merchantName?: string | null;
  supplierId?: Id;
  supplierName?: string | null;
  /** Empties the cart first. Otherwise the form starts with the lines that are already in it. */
  isClearGoodsList?: boolean;
  isEdit?: boolean;
}

/** Self-purchase stock-in. */
export const stockin = {
  stockInRecordListPage: new Path<ListParams>("/stockInRecordListPage"),
  // The form closes with true when the list may have changed. With `isEdit`, 确认 closes it with the edited header.
  stockInRecordCreatePage: new Path<StockInFormParams, true | StockInRecordBean>("/stockInRecordCreatePage"),
  stockInRecordSelectPage: new Path<{ isEdit?: boolean }, true | StockInRecordBean>("/stockInRecordSelectPage"),
  stockInRecordDetailPage: new Path<{ recordId: Id; editable?: boolean }, true>("/stockInRecordDetailPage"),
  stockInRecordGoodsEditPage: new LinePath<Goods>("/stockInRecordGoodsEditPage"),
  stockInGoodsManagerPage: new PickerPath("/stockInGoodsManagerPage"),
  stockInGoodsSearchPage: new SearchPath("/stockInGoodsSearchPage"),
  stockInGoodsEditPage: new LinePath<Goods>("/stockInGoodsEditPage"),
};
