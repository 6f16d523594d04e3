import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { loginInfo } from "#/global";
import { FAST_STATE } from "#/model/inventory/inventory_record";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { InventoryStoreParams } from "#/router/routes/inventory";
import * as GoodsManager from "#/services/goods/goods_manager";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import type { RecordState } from "#/widgets/record_list/declaration";
import { type DocumentButton, onRow } from "#/widgets/stock/buttons";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import { countedColumns, countedGoods, inPicker, onLinePage, roundedStock } from "./counted_goods";
import { inventoryDetailPage } from "./inventory_detail";
import { beginDocument, CountedStoreRow, InventoryHead, storeCheck } from "./inventory_head";
import { inventoryListPage } from "./inventory_list";
import { inventoryScanPage } from "./inventory_scan";
import { inventorySelectPage } from "./inventory_select";
import * as InventoryRecordPresenter from "./presenter/inventory_record_presenter";

// Fast stocktaking: any goods of a store are counted, saved as a draft, submitted and audited. The audit sets the stock to the counts.

const head = cart.inventoryStockRecord;

const STATES: RecordState[] = [
  { text: "待提交", tone: "pending" },
  { text: "待审核", tone: "info" },
  { text: "已审核", tone: "done" },
  { text: "已删除", tone: "closed" },
];

const checks = (isEdit: boolean) => [storeCheck(isEdit)];

const isOpen = (status: number | null) => status === FAST_STATE.draft || status === FAST_STATE.submitted;

const deleting = (recordNo: string | null): DocumentButton => ({
  label: "删除",
  removes: true,
  ask: ["提示", "确认删除该快速盘点单?"],
  run: () => InventoryRecordPresenter.delFastRecord(recordNo),
});

const goods = countedGoods({
  picker: Routes.fastInventoryGoodsManagerPage,
  search: Routes.fastInventoryGoodsSearchPage,
  edit: Routes.fastInventoryGoodsEditPage,
  columns: countedColumns(roundedStock),
  foundStock: ({ stock }) => String(stock ?? ""),
  browse: (categoryId, page) => GoodsManager.queryGoodsList({ merchantCode: head.merchantCode, categoryId, page }),
  query: (barcode, merchantCode) => GoodsManager.queryFastInventoryGoodsByBarcode({ merchantCode, barcode }),
});

export const FastInventoryListPage = inventoryListPage("FastInventoryListPage", {
  title: "快速盘点",
  tabs: [
    ["全部", null],
    ["待提交", FAST_STATE.draft],
    ["待审核", FAST_STATE.submitted],
    ["已审核", FAST_STATE.audited],
  ],
  states: STATES,
  load: InventoryRecordPresenter.selectFastRecordList,
  detail: Routes.fastInventoryDetailPage,
  create: Routes.fastInventoryCreatePage,
  buttons: ({ status, recordNo }, open, isCurrent) =>
    isOpen(status)
      ? [
          onRow({ ...deleting(recordNo), isCurrent }),
          { label: status === FAST_STATE.draft ? "编辑" : "审核", run: open },
        ]
      : [],
});

export const FastInventoryDetailPage = inventoryDetailPage("FastInventoryDetailPage", {
  load: InventoryRecordPresenter.selectFastRecordDetailsAll,
  states: STATES,
  rows: (stored) => [
    { label: "盘点机构", value: stored.merchantName },
    { label: "制单时间", value: stored.createTime },
    { label: "制单人", value: stored.operatorName },
    stored.status === FAST_STATE.audited && { label: "审核时间", value: stored.auditTime },
    stored.status === FAST_STATE.audited && { label: "审核人", value: stored.auditOperatorName },
  ],
  goods,
  list: Routes.fastInventoryListPage,
  editPage: Routes.fastInventoryEditPage,
  buttons({ head: { status, recordNo }, lines }, edit) {
    if (!isOpen(status)) return [];
    const moveTo = (next: number) => () => InventoryRecordPresenter.updateFastRecord(recordNo, lines, next);
    return status === FAST_STATE.draft
      ? [deleting(recordNo), { label: "提交", run: moveTo(FAST_STATE.submitted) }, edit]
      : [
          deleting(recordNo),
          { label: "审核", ask: ["提示", "确认审核该快速盘点单?"], run: moveTo(FAST_STATE.audited) },
        ];
  },
});

export const FastInventoryCreatePage = page<InventoryStoreParams, true>("FastInventoryCreatePage", (store) => {
  beginDocument(store);
  const { operatorName } = loginInfo();
  return () => (
    <InventoryHead title="新建快速盘点单" checks={checks} countingPage={Routes.fastInventorySelectPage}>
      <LinearGroup>
        <LinearLayout label="盘点类型" value="快速盘点单" />
        <CountedStoreRow />
        <LinearLayout label="制单人" value={operatorName} />
      </LinearGroup>
    </InventoryHead>
  );
});

export const FastInventoryEditPage = page<object, true>("FastInventoryEditPage", () => () => (
  <InventoryHead isEdit title="编辑快速盘点单" checks={checks} countingPage={Routes.fastInventorySelectPage}>
    <LinearGroup>
      <LinearLayout label="盘点类型" value="快速盘点单" />
      <LinearLayout label="盘点机构" value={head.merchantName} />
      <LinearLayout label="制单人" value={head.operatorName} />
      <LinearLayout label="制单时间" value={head.createTime} />
    </LinearGroup>
  </InventoryHead>
));

export const FastInventorySelectPage = inventorySelectPage("FastInventorySelectPage", (isEdit) => ({
  title: isEdit ? "编辑快速盘点单" : "新建快速盘点单",
  goods,
  checks,
  list: Routes.fastInventoryListPage,
  scanPage: Routes.fastInventoryScanPage,
  saveLabel: "保存草稿",
  nothingCounted: "请选择快速盘点商品",
  load: InventoryRecordPresenter.selectFastRecordDetailsAll,
  save: () =>
    isEdit
      ? InventoryRecordPresenter.updateFastRecord(head.recordNo, cart.linesToSend, FAST_STATE.draft)
      : InventoryRecordPresenter.saveFastRecord(head, cart.linesToSend),
}));

export const FastInventoryScanPage = inventoryScanPage("FastInventoryScanPage", goods);
export const FastInventoryGoodsManagerPage = goodsPickerPage("FastInventoryGoodsManagerPage", inPicker(goods));
export const FastInventoryGoodsSearchPage = goodsSearchPage("FastInventoryGoodsSearchPage", goods);
export const FastInventoryGoodsEditPage = goodsEditPage("FastInventoryGoodsEditPage", onLinePage(goods));
