import { loginInfo } from "#/global";
import { MERCHANT_TYPE } from "#/model/merchant_paglist_resp";
import { PURCHASE_STATE, type PurchaseRecord } from "#/model/purchase/purchase_record_list_resp";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { unlessFailed } from "#/services/lost_answer";
import { storeOrAll, storeOrOwn } from "#/services/store_scope";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import { onRow } from "#/widgets/stock/buttons";
import { byNumber, isRowCurrent } from "#/widgets/stock/latest";
import * as PurchaseRecordPresenter from "./presenter/purchase_record_presenter";
import { ASK_AUDIT, isOpen, stateOf } from "./purchase_texts";

const { draft, submitted, audited, shipped, received, partlyReceived, expired, cancelled } = PURCHASE_STATE;
const TABS = [draft, submitted, audited, shipped, received, partlyReceived, expired, cancelled];

const open = ({ recordNo }: PurchaseRecord, { store }: ListQuery) =>
  Application.pushForResult(Routes.purchaseRecordDetailPage, { recordNo, merchantCode: storeOrOwn(store) });

const create = ({ store }: ListQuery) =>
  Application.pushForResult(Routes.purchaseRecordCreatePage, {
    merchantCode: storeOrOwn(store),
    isClearGoodsList: true,
  });

function buttons(record: PurchaseRecord, query: ListQuery) {
  if (!isOpen(record)) return [];
  const { recordNo } = record;
  const isCurrent = isRowCurrent(ORDERS, byNumber(query, recordNo), record, ["status", "amount"]);
  /** A row has no lines, so the order is fetched first. If that fails, nothing was sent and the outcome is not in doubt. */
  const audit = async () => {
    const order = await unlessFailed(PurchaseRecordPresenter.purchaseRecordDetail(storeOrOwn(query.store), recordNo));
    return order && PurchaseRecordPresenter.purchaseRecordUpdate(order, audited);
  };
  return [
    onRow({
      label: "删除",
      removes: true,
      ask: ["删除确认", "是否删除该采购单"],
      isCurrent,
      run: () => PurchaseRecordPresenter.purchaseDelete(recordNo),
    }),
    { label: "编辑", run: () => open(record, query) },
    onRow({ label: "审核", look: "main", ask: ASK_AUDIT, isCurrent, run: audit }),
  ];
}

const ORDERS: RecordList<PurchaseRecord> = {
  title: "采购",
  search: { hint: "请输入单据编号", scans: true },
  tabs: [["全部", null], ...TABS.map((status) => [stateOf(status).text, status] as const)],
  filter: {},
  load: ({ store, text, startDate, endDate, tab }, page) =>
    PurchaseRecordPresenter.queryRecordList(
      { merchantCode: storeOrAll(store), recordNo: text, startTime: startDate, endTime: endDate, status: tab },
      page,
    ),
  keyOf: (record) => record.recordNo,
  card: (record) => ({
    no: record.recordNo,
    state: stateOf(record.status),
    rows: [
      ["配送机构", record.supplierName],
      ["要货机构", record.merchantName],
      ["制单时间", record.createTime],
    ],
    amount: record.amount && `共${record.amount}元`,
  }),
  open,
  buttons,
};

export const PurchaseRecordListPage = page<ListParams>("PurchaseRecordListPage", (params) =>
  recordList(
    { ...ORDERS, create: loginInfo().merchantType !== MERCHANT_TYPE.supplier && ["新建采购单", create] },
    params,
  ),
);
