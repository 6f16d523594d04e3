import type { Goods } from "#/model/goods/goods_list_resp";
import type { Id } from "#/model/record";
import type { StockAdjustRecordBean } from "#/model/stockadjust/stockadjust_record_bean";
import { type ListParams, Path } from "#/router/path";
import { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";

export interface StockAdjustFormParams {
  merchantCode?: string | null;
  merchantName?: string | null;
  adjustmentType?: number | null;
  recordType?: number | null;
  /** Empties the cart first. Otherwise the form starts with the lines that are already in it. */
  isClearGoodsList?: boolean;
  isEdit?: boolean;
}

/** Stock adjustment. */
export const stockadjust = {
  stockAdjustRecordListPage: new Path<ListParams>("/stockAdjustRecordListPage"),
  // The form closes with true when the list may have changed. With `isEdit`, 确认 closes it with the edited header.
  stockAdjustRecordCreatePage: new Path<StockAdjustFormParams, true | StockAdjustRecordBean>(
    "/stockAdjustRecordCreatePage",
  ),
  stockAdjustRecordDetailPage: new Path<{ recordNo: string | null; recordId?: Id; editable?: boolean }, true>(
    "/stockAdjustRecordDetailPage",
  ),
  stockAdjustRecordGoodsEditPage: new LinePath<Goods>("/stockAdjustRecordGoodsEditPage"),
  stockAdjustGoodsManagerPage: new PickerPath("/stockAdjustGoodsManagerPage"),
  stockAdjustGoodsSearchPage: new SearchPath("/stockAdjustGoodsSearchPage"),
  stockAdjustGoodsEditPage: new LinePath<Goods>("/stockAdjustGoodsEditPage"),
};
