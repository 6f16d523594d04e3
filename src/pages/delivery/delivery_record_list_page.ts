/*
 * Lists deliveries by store, days, number and state, and offers deleting, editing and auditing on
 * those not yet shipped. Editing only opens the detail page. The other two act straight from the
 * row: they fetch its lines and send them through the same presenter function as the detail page.
 */
import type { DeliveryRecord } from "#/model/delivery/delivery_record_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { unlessFailed } from "#/services/lost_answer";
import { storeOrAll, storeOrOwn } from "#/services/store_scope";
import { amountText } from "#/utils/money";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { onRow } from "#/widgets/stock/buttons";
import { byNumber, isRowCurrent } from "#/widgets/stock/latest";
import { ASK_AUDIT, ASK_DELETE, isOpen, STATE_TABS, stateOf } from "./delivery_texts";
import * as DeliveryRecordPresenter from "./presenter/delivery_record_presenter";

/**
 * The days travel along because the detail page can only find the row again in the list, which is
 * asked by day.
 */
const open = (deliveryRecord: DeliveryRecord, { store, startDate, endDate }: ListQuery) =>
  Application.pushForResult(Routes.deliveryRecordDetailPage, {
    deliveryRecord,
    merchantCode: storeOrOwn(store),
    days: [startDate, endDate],
  });

/** A row has no lines, so they are fetched first. If that fails, nothing was sent and the outcome is not in doubt. */
async function queryDetailAndOperate(record: DeliveryRecord, { store }: ListQuery, action: "audit" | "delete") {
  const lines = await unlessFailed(DeliveryRecordPresenter.deliveryRecordDetail(record, storeOrAll(store)));
  // If the fetch failed, its empty outcome is returned and nothing is sent. Otherwise the result
  // is true or false from deliveryOrder.
  return lines && DeliveryRecordPresenter.deliveryOrder(action, record, lines);
}

const DELIVERIES: RecordList<DeliveryRecord> = {
  title: "配送",
  search: { hint: "请输入单据编号", scans: true },
  tabs: [["全部", null], ...STATE_TABS],
  filter: {},
  // The store filters by supplierCode, so the list shows what a store delivers, not what it
  // receives. The tab 全部 has the status null.
  load: ({ store, text, startDate, endDate, tab }, page) =>
    DeliveryRecordPresenter.queryRecordList(
      { supplierCode: storeOrAll(store), deliveryOrderNo: text, startTime: startDate, endTime: endDate, status: tab },
      page,
    ),
  keyOf: (record) => record.deliveryOrderNo,
  // A total of 0 is still shown; only null leaves the amount out.
  card: (record) => ({
    no: record.deliveryOrderNo,
    state: stateOf(record.status),
    rows: [
      ["要货机构", record.merchantName],
      ["配送机构", record.supplierName],
      ["制单时间", record.createDate],
    ],
    amount: record.totalAmount !== null && `共${amountText(record.totalAmount, { format: "plain" })}元`,
  }),
  open,
  buttons(record, query) {
    // Once shipped, completed or expired, a delivery has no buttons in its row.
    if (!isOpen(record)) return [];
    // Goes with the two buttons that send from the row. 编辑 needs no such check, since it changes
    // nothing itself. DELIVERIES may name itself here because buttons is only called after the
    // constant is set.
    const isCurrent = isRowCurrent(DELIVERIES, byNumber(query, record.deliveryOrderNo), record, [
      "status",
      "totalAmount",
    ]);
    const run = (action: "audit" | "delete") => () => queryDetailAndOperate(record, query, action);
    return [
      onRow({ label: "删除", removes: true, ask: ASK_DELETE, isCurrent, run: run("delete") }),
      { label: "编辑", run: () => open(record, query) },
      onRow({ label: "审核", look: "main", ask: ASK_AUDIT, isCurrent, run: run("audit") }),
    ];
  },
  create: ["新建配送单", () => Application.pushForResult(Routes.deliveryRecordCreatePage, { isClearGoodsList: true })],
};

export const DeliveryRecordListPage = page<ListParams>("DeliveryRecordListPage", (params) =>
  recordList(DELIVERIES, params),
);
