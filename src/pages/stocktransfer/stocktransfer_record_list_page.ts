/*
 * Declares the list of transfers: its search, tabs, cards, row buttons and the way to a new
 * document. The query chosen by the user feeds both the loading and the buttons, because its store
 * decides on which side of a transfer the viewer stands. Audits and rejections run from the row,
 * and the other offered buttons open the document.
 */
import type { Tone } from "#/common/widgets/tag";
import { loginInfo } from "#/global";
import {
  type StockTransferRecord,
  TRANSFER_STATE,
  TRANSFER_TYPE,
} from "#/model/stocktransfer/stocktransfer_record_list_resp";
import { transferOrderStatusArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { storeOrAll, storeOrOwn } from "#/services/store_scope";
import { amountText } from "#/utils/money";
import type { ListQuery, RecordButton, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { onRow } from "#/widgets/stock/buttons";
import { byNumber, isRowCurrent } from "#/widgets/stock/latest";
import * as StockTransferRecordPresenter from "./presenter/stocktransfer_record_presenter";
import { actionsOf, auditQuestion, stateText, type TransferAction, typeText } from "./stocktransfer_actions";

/**
 * A state that is not listed here is shown as pending.
 */
const TONES = new Map<number | null, Tone>([
  [TRANSFER_STATE.completed, "done"],
  [TRANSFER_STATE.rejected, "danger"],
  [TRANSFER_STATE.voided, "closed"],
]);

/**
 * Passes the viewing store, not the record's merchantCode, so that the detail page works out the
 * actions for the same side as the list did.
 */
const openDetail = ({ transferNo }: StockTransferRecord, { store }: ListQuery) =>
  Application.pushForResult(Routes.stockTransferRecordDetailPage, { transferNo, merchantCode: storeOrOwn(store) });

/** A list row can audit and reject directly. Actions that need the lines open the document's page. */
function buttonOf(action: TransferAction, record: StockTransferRecord, query: ListQuery): RecordButton | false {
  const open = () => openDetail(record, query);
  // Compares status and orderAmount with the latest row of this number, so that an audit is not
  // run on a row that has changed since it was drawn.
  const isCurrent = isRowCurrent(TRANSFERS, byNumber(query, record.transferNo), record, ["status", "orderAmount"]);
  // Called without a status it passes undefined, for which the presenter's default, approval,
  // applies.
  const audit = (status?: number) => () => StockTransferRecordPresenter.stockTransferRecordAudit(record, status);
  switch (action) {
    case "提交":
      // A draft is submitted from its own page, so the row offers editing instead.
      return { label: "编辑", run: open };
    case "调出":
    case "调入":
      return { label: action, look: "main", run: open };
    case "审核":
      return onRow({ label: action, look: "main", ask: auditQuestion(record.transferType), isCurrent, run: audit() });
    case "驳回": {
      // Between stores the row calls it 作废, but it is a rejection all the same.
      const run = audit(TRANSFER_STATE.rejected);
      return record.transferType === TRANSFER_TYPE.between
        ? onRow({ label: "作废", removes: true, ask: ["作废确认", "是否作废该调拨单"], isCurrent, run })
        : onRow({ label: action, ask: ["驳回确认", "驳回调拨单后，此调拨单将无法更改"], isCurrent, run });
    }
    // 作废 and 重新提交 get no row button; for those the user opens the document.
    default:
      return false;
  }
}

const TRANSFERS: RecordList<StockTransferRecord> = {
  title: "库存调拨",
  search: { hint: "请输入单据编号", scans: true },
  tabs: [["全部", null], ...transferOrderStatusArray.map(({ title, obj }) => [title, obj] as const)],
  filter: { rows: [{ key: "tab", label: "订单状态", items: transferOrderStatusArray }] },
  // The tab value is the status itself, and null from 全部 asks for all states.
  load: ({ store, text, startDate, endDate, tab }, page) =>
    StockTransferRecordPresenter.queryRecordList(
      { loginMerchantCode: storeOrAll(store), transferNo: text, startTime: startDate, endTime: endDate, status: tab },
      page,
    ),
  keyOf: (record) => record.transferNo,
  card: (record) => ({
    no: record.transferNo,
    state: { text: stateText(record.status), tone: TONES.get(record.status) ?? "pending" },
    rows: [
      ["发货机构", record.supplierName],
      ["要货机构", record.merchantName],
      ["制单时间", record.createTime],
      ["调拨类型", typeText(record.transferType)],
    ],
    amount: record.orderAmount !== null && `共${amountText(record.orderAmount, { format: "real" })}元`,
  }),
  open: openDetail,
  // The viewer is the store of the filter or, without one, the own store.
  buttons: (record, query) =>
    actionsOf(record, storeOrOwn(query.store)).map((action) => buttonOf(action, record, query)),
  create: [
    "新建调拨单",
    ({ store }) => {
      // The store in the filter becomes the receiver of the new transfer, else the logged-in one.
      // The shared cart is cleared so that lines of an earlier form do not turn up in it.
      const { merchantCode, merchantName } = store ?? loginInfo();
      return Application.pushForResult(Routes.stockTransferRecordCreatePage, {
        merchantCode,
        merchantName,
        isClearGoodsList: true,
      });
    },
  ],
};

export const StockTransferRecordListPage = page<ListParams>("StockTransferRecordListPage", (params) =>
  recordList(TRANSFERS, params),
);
