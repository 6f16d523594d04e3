import type { Question } from "#/common/widgets/question";
import type { Id } from "#/model/record";
import { STOCK_IN_STATE } from "#/model/stockin/stockin_record_list_resp";
import * as StockInRecordPresenter from "#/services/stockin/stockin_record_presenter";
import type { DocumentButton } from "#/widgets/stock/buttons";

// Texts and actions shared by the list, the form and the detail page.

interface Stored {
  recordId: Id;
  recordNo: string | null;
  merchantCode: string | null;
}

/** Not stocked in yet: it can be changed and deleted. */
export const isOpen = ({ status }: { status: number | null }) =>
  status === STOCK_IN_STATE.draft || status === STOCK_IN_STATE.submitted;

export const stateText = (status: number | null) =>
  status === STOCK_IN_STATE.draft ? "待提交" : status === STOCK_IN_STATE.submitted ? "待入库" : "已完成";

export const formTitle = (isEdit: boolean) => (isEdit ? "编辑自采入库单" : "新建自采入库单");

export const ASK_STOCK_IN: Question = ["入库确认", "审核入库单后，此入库单将无法更改"];

export const stockInButton = (record: Stored): DocumentButton => ({
  label: "入库",
  ask: ASK_STOCK_IN,
  run: () => StockInRecordPresenter.stockInRecordAudit(record),
});

export const deleteButton = (record: Stored): DocumentButton => ({
  label: "删除",
  removes: true,
  ask: ["删除确认", `是否删除${record.recordNo ?? ""}入库单，删除后无法恢复`],
  run: () => StockInRecordPresenter.stockInRecordDelete(record),
});
