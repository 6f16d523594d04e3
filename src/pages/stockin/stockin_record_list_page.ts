import { loginInfo } from "#/global";
import { STOCK_IN_STATE, type StockInRecord } from "#/model/stockin/stockin_record_list_resp";
import type { SupplierItem } from "#/model/supplier/supplier";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import * as StockInRecordPresenter from "#/services/stockin/stockin_record_presenter";
import { storeOrAll } from "#/services/store_scope";
import { amountText } from "#/utils/money";
import { supplierRow } from "#/widgets/filter/supplier_row";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { onRow } from "#/widgets/stock/buttons";
import { byNumber, isRowCurrent } from "#/widgets/stock/latest";
import { deleteButton, isOpen, stateText, stockInButton } from "./stockin_actions";

const openDetail = ({ recordId }: StockInRecord, editable: boolean) =>
  Application.pushForResult(Routes.stockInRecordDetailPage, { recordId, editable });

const STOCK_INS: RecordList<StockInRecord, { supplier: SupplierItem | null }> = {
  title: "自采入库",
  search: { hint: "请输入单据编号", scans: true },
  tabs: [
    ["全部", null],
    ["待入库", STOCK_IN_STATE.submitted],
    ["已完成", STOCK_IN_STATE.stockedIn],
  ],
  filter: { rows: [supplierRow()] },
  initial: { supplier: null },
  load: ({ store, supplier, text, startDate, endDate, tab }, page) =>
    StockInRecordPresenter.queryRecordList(
      {
        merchantCode: storeOrAll(store),
        supplierId: supplier?.supplierId,
        recordNo: text,
        startTime: startDate,
        endTime: endDate,
        status: tab,
      },
      page,
    ),
  keyOf: (record) => record.recordId,
  card: (record) => ({
    no: record.recordNo,
    state: { text: stateText(record.status), tone: isOpen(record) ? "pending" : "done" },
    rows: [
      ["供应商", record.supplierName],
      ["仓库/门店", record.merchantName],
      ["制单时间", record.createTime],
    ],
    amount: `共${amountText(record.amount, { format: "real" })}元`,
  }),
  open: (record) => openDetail(record, false),
  buttons(record, query) {
    if (record.status === STOCK_IN_STATE.stockedIn) return [];
    const isCurrent = isRowCurrent(STOCK_INS, byNumber(query, record.recordNo), record, ["status", "amount"]);
    return [
      onRow({ ...deleteButton(record), isCurrent }),
      { label: "编辑", run: () => openDetail(record, true) },
      onRow({ ...stockInButton(record), look: "main", isCurrent }),
    ];
  },
  create: [
    "新建自采入库",
    ({ store, supplier }) => {
      const { merchantCode, merchantName } = store ?? loginInfo();
      return Application.pushForResult(Routes.stockInRecordCreatePage, {
        merchantCode,
        merchantName,
        supplierId: supplier?.supplierId,
        supplierName: supplier?.supplierName,
        isClearGoodsList: true,
      });
    },
  ],
};

export const StockInRecordListPage = page<ListParams>("StockInRecordListPage", (params) =>
  recordList(STOCK_INS, params),
);
