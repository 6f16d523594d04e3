import { passes } from "#/common/form";
import type { Tone } from "#/common/widgets/tag";
import { RETURN_STATE, type ReturnStockRecord, type ReturnStockRecordDetail } from "#/model/return/return_stock_record";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { isHeadOfficeByCode } from "#/services/common_util";
import { unlessFailed } from "#/services/lost_answer";
import { wasClosedMeanwhile } from "#/services/stock/documents";
import { amountText } from "#/utils/money";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { onRow } from "#/widgets/stock/buttons";
import { byNumber, isRowCurrent } from "#/widgets/stock/latest";
import { getStateVal, isOpen } from "./helper/return_helper";
import * as ReturnPresenter from "./presenter/return_presenter";
import { ASK_AUDIT, ASK_VOID, auditReturn, editReturn, loadDocument, voidReturn } from "./return_actions";
import { type BySupplier, listFilterOf, returnFilter } from "./return_filter";

function toneOf(record: ReturnStockRecord): Tone {
  if (isOpen(record)) return "pending";
  return record.status === RETURN_STATE.audited || record.status === RETURN_STATE.passed ? "done" : "closed";
}

/** A row's action needs the whole document. When that cannot be loaded nothing has been sent, so no outcome is unknown. */
const withDocument =
  (record: ReturnStockRecord, act: (document: ReturnStockRecordDetail) => Promise<boolean>) => async () => {
    const document = await unlessFailed(loadDocument(record));
    return document ? wasClosedMeanwhile(document, isOpen) || act(document) : false;
  };

const ROWS: Pick<RecordList<ReturnStockRecord, BySupplier>, "load" | "keyOf"> = {
  load: (query, page) =>
    ReturnPresenter.returnGoodsRecords(query.store, { ...listFilterOf(query), recordStatus: query.tab }, page),
  keyOf: (record) => record.recordNo,
};

function buttons(record: ReturnStockRecord, query: ListQuery<BySupplier>) {
  if (!isOpen(record)) return [];
  const isCurrent = isRowCurrent(ROWS, byNumber(query, record.recordNo), record, ["status", "amount"]);
  return [
    onRow({ label: "作废", removes: true, ask: ASK_VOID, isCurrent, run: withDocument(record, voidReturn) }),
    { label: "编辑", run: withDocument(record, editReturn) },
    onRow({ label: "审核", look: "main", ask: ASK_AUDIT, isCurrent, run: withDocument(record, auditReturn) }),
  ];
}

const returns = (): RecordList<ReturnStockRecord, BySupplier> => ({
  title: "采购退货申请",
  search: { hint: "请输入单据编号", scans: true, numeric: true, maxlength: 22 },
  tabs: [
    ["全部", null],
    ["待提交", RETURN_STATE.draft],
    ["待审核", RETURN_STATE.submitted],
    ["已审核", RETURN_STATE.audited],
    ["已作废", RETURN_STATE.deleted],
  ],
  ...returnFilter(),
  ...ROWS,
  card: (record) => ({
    no: record.recordNo,
    state: getStateVal(record) ? { text: getStateVal(record), tone: toneOf(record) } : null,
    rows: [
      ["供应商", record.supplierName],
      ["仓库/门店", record.merchantName],
      ["制单时间", record.createTime],
    ],
    amount: `共 ${amountText(record.amount)}元`,
  }),
  open: (record) => Application.pushForResult(Routes.returnRecordDetailPage, { record }),
  buttons,
  create: [
    "新建采购退货申请单",
    ({ store }) =>
      passes([isHeadOfficeByCode(store) && "请先选择门店！"]) &&
      Application.pushForResult(Routes.returnAddPage, { store }),
  ],
  reloadsAlways: true,
  empty: "暂无单据！",
});

export const ReturnRecordPage = page<ListParams>("ReturnRecordPage", (params) => recordList(returns(), params));
