/*
 * Defines the pages of physical stocktaking by handing this kind's texts, requests and routes to
 * shared page builders. The list and detail pages read stored records; the create and edit pages
 * show the head and lead to the select page, where goods are counted and saved. These steps share
 * one cart: `head` is its stock record, and `goods` is the single description of how goods are
 * found and shown. The head needs its store and task number before goods are browsed, since both
 * go into that query.
 */
import { bind } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { PHYSICAL_STATE } from "#/model/inventory/inventory_record";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { InventoryStoreParams } from "#/router/routes/inventory";
import * as DocumentGoods from "#/services/goods/document_goods";
import * as GoodsManager from "#/services/goods/goods_manager";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import * as StringTool from "#/utils/string_tool";
import type { RecordState } from "#/widgets/record_list/declaration";
import { type DocumentButton, onRow } from "#/widgets/stock/buttons";
import { goodsEditPage } from "#/widgets/stock/goods_edit";
import { goodsPickerPage } from "#/widgets/stock/goods_picker";
import { goodsSearchPage } from "#/widgets/stock/goods_search";
import { OperatorRow, RemarkCard } from "#/widgets/stock/head_rows";
import { CheckTaskChoice } from "./check_task";
import { countedColumns, countedGoods, exactStock, inPicker, onLinePage } from "./counted_goods";
import { inventoryDetailPage } from "./inventory_detail";
import { beginDocument, CountedStoreRow, InventoryHead, storeCheck } from "./inventory_head";
import { inventoryListPage } from "./inventory_list";
import { inventoryScanPage } from "./inventory_scan";
import { inventorySelectPage } from "./inventory_select";
import * as InventoryRecordPresenter from "./presenter/inventory_record_presenter";

// Physical stocktaking: the goods of a check task are counted and saved. The head office's own system audits them.

const head = cart.inventoryStockRecord;

/**
 * The status code is the index, so the order is fixed: status 0 shows 盘点中 and status 2 shows 已完成.
 * A new state must stand at the position of its code.
 */
const STATES: RecordState[] = [
  { text: "盘点中", tone: "pending" },
  { text: "已审核", tone: "info" },
  { text: "已完成", tone: "done" },
  { text: "已作废", tone: "closed" },
];

/**
 * The task entry is `false` once a number is set and otherwise the message to show. `head` is read
 * on each call, so the result follows the task chosen by then.
 */
const checks = (isEdit: boolean) => [storeCheck(isEdit), StringTool.isEmpty(head.checkNo) && "请先选择关联的任务单号"];

/**
 * Shared by the list and the detail page, which put different labels on the same action and the
 * same question.
 */
const voiding = (label: string, recordNo: string | null): DocumentButton => ({
  label,
  removes: true,
  ask: ["提示", "确认作废该盘点任务单?"],
  // Resolves to whether the request was accepted.
  run: () => InventoryRecordPresenter.inventoryRecordDel(recordNo),
});

const goods = countedGoods({
  picker: Routes.inventoryGoodsManagerPage,
  search: Routes.inventoryGoodsSearchPage,
  edit: Routes.inventoryGoodsEditPage,
  columns: countedColumns(exactStock),
  foundStock: exactStock,
  // The task number limits the goods to those of the chosen task. The head's fields are read on
  // each call, so another store or task takes effect without building `goods` again.
  browse: (categoryId, page) =>
    DocumentGoods.queryInventoryGoodsList({ merchantCode: head.merchantCode, checkNo: head.checkNo, categoryId, page }),
  // The store comes from the caller here, while the task number still comes from the head.
  query: (goodsInfo, merchantCode) =>
    GoodsManager.queryInventoryGoodsByBarcode({ merchantCode, checkNo: head.checkNo, goodsInfo }),
});

export const InventoryPhysicalListPage = inventoryListPage("InventoryPhysicalListPage", {
  title: "实物盘点",
  tabs: [
    ["全部", null],
    ["盘点中", PHYSICAL_STATE.counting],
    ["已完成", PHYSICAL_STATE.completed],
    ["已作废", PHYSICAL_STATE.voided],
  ],
  states: STATES,
  showsTask: true,
  load: InventoryRecordPresenter.selectInventoryRecordList,
  detail: Routes.inventoryPhysicalDetailPage,
  create: Routes.inventoryPhysicalCreatePage,
  // Only a document still being counted can be voided or edited; in other states the row has no
  // buttons. 编辑 runs the same `open` as the list does for a record, so it leads to the detail page
  // first. `isCurrent` is added here because only the list has a row to compare.
  buttons: ({ status, recordNo }, open, isCurrent) =>
    status === PHYSICAL_STATE.counting
      ? [onRow({ ...voiding("作废", recordNo), isCurrent }), { label: "编辑", run: open }]
      : [],
});

export const InventoryPhysicalDetailPage = inventoryDetailPage("InventoryPhysicalDetailPage", {
  title: ({ status }) => (status === PHYSICAL_STATE.counting ? "编辑盘点单" : undefined),
  load: InventoryRecordPresenter.selectInventoryRecordDetails,
  states: STATES,
  // A missing area or audit date shows as "--", so the row keeps its place.
  rows: (stored) => [
    { label: "盘点机构", value: stored.merchantName },
    { label: "关联任务单号", value: stored.checkNo },
    { label: "制单人", value: stored.operatorName },
    { label: "盘点区域", value: stored.checkArea ?? "--" },
    { label: "审核日期", value: stored.auditTime ?? "--" },
  ],
  goods,
  list: Routes.inventoryPhysicalListPage,
  editPage: Routes.inventoryPhysicalEditPage,
  // The same rule as in the list: outside the counting state neither voiding nor editing is
  // offered.
  buttons: ({ head: { status, recordNo } }, edit) =>
    status === PHYSICAL_STATE.counting ? [voiding("删除", recordNo), edit] : [],
});

export const InventoryPhysicalCreatePage = page<InventoryStoreParams, true>("InventoryPhysicalCreatePage", (store) => {
  // Runs in the setup part and not in the returned drawing function; there, each redraw would
  // begin the document anew and lose what was entered.
  beginDocument(store);
  const task = new CheckTaskChoice();
  // Not awaited, so the page can be drawn before this has finished.
  void task.start();
  return () => (
    <InventoryHead title="新建盘点单" checks={checks} countingPage={Routes.inventoryPhysicalSelectPage}>
      <LinearGroup>
        <CountedStoreRow />
        <LinearLayout
          label="关联任务单号"
          required
          value={head.checkNo}
          placeholder="请选择关联任务单号"
          arrow
          onClick={() => task.choose()}
        />
        <LinearLayout label="盘点区域名称" placeholder="请输入盘点区域名称" {...bind(head, "checkArea")} />
        <OperatorRow />
      </LinearGroup>
      <RemarkCard head={head} />
    </InventoryHead>
  );
});

/**
 * Takes no parameters and shows the record that the cart's head holds, so the head must be filled
 * before this page opens. Task and area are plain values here because an update sends only the
 * operator, the record number and the lines.
 */
export const InventoryPhysicalEditPage = page<object, true>("InventoryPhysicalEditPage", () => () => (
  <InventoryHead isEdit title="编辑盘点单" checks={checks} countingPage={Routes.inventoryPhysicalSelectPage}>
    <LinearGroup>
      <LinearLayout label="盘点类型" value="实物盘点" />
      <LinearLayout label="关联任务单号" value={head.checkNo} />
      <LinearLayout label="盘点区域名称" value={head.checkArea} />
      <LinearLayout label="制单时间" value={head.createTime} />
      <LinearLayout label="制单人" value={head.operatorName} />
    </LinearGroup>
    {/* An update sends no remark, so the field is read-only. */}
    <RemarkCard head={head} frozen />
  </InventoryHead>
));

/**
 * The declaration is made per opening, as `isEdit` decides both the label of the save button and
 * the request behind it.
 */
export const InventoryPhysicalSelectPage = inventorySelectPage("InventoryPhysicalSelectPage", (isEdit) => ({
  title: "新建盘点单",
  goods,
  checks,
  list: Routes.inventoryPhysicalListPage,
  scanPage: Routes.inventoryScanPage,
  saveLabel: isEdit ? "完成" : "保存",
  nothingCounted: "请选择实物盘点商品",
  load: InventoryRecordPresenter.selectInventoryRecordDetails,
  // A new document sends head fields together with the lines; an edited one is named by its record
  // number. `linesToSend` is read when saving starts, so counts changed until then are included.
  save: () =>
    isEdit
      ? InventoryRecordPresenter.updateInventoryRecord(head.recordNo, cart.linesToSend)
      : InventoryRecordPresenter.saveInventoryRecord(head, cart.linesToSend),
}));

/**
 * This page and the three below work on the same `goods`, so a change to its queries or columns
 * reaches all of them.
 */
export const InventoryPhysicalScanPage = inventoryScanPage("InventoryPhysicalScanPage", goods);
export const InventoryGoodsManagerPage = goodsPickerPage("InventoryGoodsManagerPage", inPicker(goods));
export const InventoryGoodsSearchPage = goodsSearchPage("InventoryGoodsSearchPage", goods);
export const InventoryGoodsEditPage = goodsEditPage("InventoryGoodsEditPage", onLinePage(goods));
