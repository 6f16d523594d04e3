import type { ReturnStockInRecordItem } from "#/model/return/return_stock_inrecord_list_resp";
import type { ReturnStockInRecord } from "#/model/return/return_stock_inrecord_resp";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { moneyText } from "#/utils/money";
import { recordPicker } from "#/widgets/stock/record_picker";
import * as ReturnPresenter from "./presenter/return_presenter";
import { type BySupplier, listFilterOf, returnFilter } from "./return_filter";

/** Picks the stock-in document that a return is tied to. */
export const ReturnRelationOrderPage = page<StoreParams, ReturnStockInRecord>(
  "ReturnRelationOrderPage",
  ({ data }, self) =>
    recordPicker<ReturnStockInRecordItem, ReturnStockInRecord, BySupplier>(
      {
        title: "关联采购退货申请单",
        ...returnFilter({ ofOneStore: true }),
        load: (query, page) => ReturnPresenter.queryRecordList(query.store, listFilterOf(query), page),
        keyOf: (record) => record.recordNo,
        card: (record) => ({
          no: record.recordNo,
          rows: [
            ["供应商", record.supplierName],
            ["仓库/门店", record.merchantName],
            ["制单时间", record.createTime],
          ],
          amount: `合计:${moneyText(record.amount, { format: "real", sign: "¥ " })}`,
        }),
        unchosen: "请选择退货单",
        take: ({ recordId }, { store }) => ReturnPresenter.queryRecordDetails(store, recordId),
      },
      self,
      data,
    ),
);
