import { loginInfo } from "#/global";
import { directionOf } from "#/model/stockadjust/stockadjust_record_bean";
import { ADJUST_STATE, type StockAdjustRecord } from "#/model/stockadjust/stockadjust_record_list_resp";
import { adjustOrderStatusArray, adjustOrderTypeArray } from "#/resource/array_res";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { ListParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { storeOrAll } from "#/services/store_scope";
import { amountText } from "#/utils/money";
import type { RecordList } from "#/widgets/record_list/declaration";
import { recordList } from "#/widgets/record_list/record_list";
import * as StockAdjustRecordPresenter from "./presenter/stockadjust_record_presenter";
import { stateText, typeText } from "./stockadjust_texts";

const openDetail = ({ recordNo, recordId }: StockAdjustRecord, editable: boolean) =>
  Application.pushForResult(Routes.stockAdjustRecordDetailPage, { recordNo, recordId, editable });

const ADJUSTMENTS: RecordList<StockAdjustRecord, { adjustmentType: number | null }> = {
  title: "库存调整",
  search: { hint: "请输入单据编号", scans: true },
  tabs: [["全部", null], ...adjustOrderStatusArray.map(({ title, obj }) => [title, obj] as const)],
  filter: {
    rows: [
      { key: "tab", label: "订单状态", items: adjustOrderStatusArray },
      { key: "adjustmentType", label: "订单类型", items: adjustOrderTypeArray },
    ],
  },
  initial: { adjustmentType: null },
  load: ({ store, text, startDate, endDate, adjustmentType, tab }, page) =>
    StockAdjustRecordPresenter.queryRecordList(
      {
        merchantCode: storeOrAll(store),
        recordNo: text,
        startTime: startDate,
        endTime: endDate,
        adjustmentType,
        status: tab,
      },
      page,
    ),
  keyOf: (record) => record.recordNo,
  card: (record) => ({
    no: record.recordNo,
    state: { text: stateText(record.status), tone: record.status === ADJUST_STATE.audited ? "done" : "pending" },
    rows: [
      ["仓库/门店", record.merchantName],
      ["调整类型", typeText(record.adjustmentType)],
      ["制单时间", record.createTime],
    ],
    amount: `共${amountText(record.amount, { format: "real" })}元`,
  }),
  open: (record) => openDetail(record, false),
  buttons: (record) => [
    record.status !== ADJUST_STATE.audited && { label: "编辑", run: () => openDetail(record, true) },
  ],
  create: [
    "新建库存调整单",
    ({ store, adjustmentType }) => {
      const { merchantCode, merchantName } = store ?? loginInfo();
      return Application.pushForResult(Routes.stockAdjustRecordCreatePage, {
        merchantCode,
        merchantName,
        adjustmentType,
        recordType: directionOf(adjustmentType),
        isClearGoodsList: true,
      });
    },
  ],
};

export const StockAdjustRecordListPage = page<ListParams>("StockAdjustRecordListPage", (params) =>
  recordList(ADJUSTMENTS, params),
);
