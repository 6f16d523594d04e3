import type { Id } from "#/model/record";
import type { StockAdjustRecordDetail } from "#/model/stockadjust/stockadjust_record_detail_resp";
import { ADJUST_STATE } from "#/model/stockadjust/stockadjust_record_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import * as GoodsManager from "#/services/goods/goods_manager";
import { withStoredAmounts } from "#/services/stock/documents";
import { pick } from "#/utils/pick";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { storedGoods } from "./goods/stockadjust_goods";
import * as StockAdjustRecordPresenter from "./presenter/stockadjust_record_presenter";
import { isOpen, stateText, typeText } from "./stockadjust_texts";

function openForm({ data }: StockAdjustRecordDetail, isEdit: boolean) {
  const { merchantCode, merchantName, adjustmentType, recordType } = data;
  return Application.pushForResult(Routes.stockAdjustRecordCreatePage, {
    merchantCode,
    merchantName,
    adjustmentType,
    recordType,
    isEdit,
  });
}

export const StockAdjustRecordDetailPage = recordDetailPage("StockAdjustRecordDetailPage", {
  title: "调整单详情",
  list: Routes.stockAdjustRecordListPage,
  load: ({ recordNo, recordId = null }: { recordNo: string | null; recordId?: Id; editable?: boolean }) =>
    StockAdjustRecordPresenter.stockAdjustRecordDetail(recordNo, recordId),
  head: ({ data }) => ({
    no: data.recordNo,
    status: data.status,
    state: stateText(data.status),
  }),
  compared: ({ data }) => pick(data, "merchantName", "adjustmentType", "recordType", "createTime", "operatorName"),
  rows: (head) => [
    { label: "仓库/门店", value: head.merchantName },
    { label: "调整类型", value: typeText(head.adjustmentType) },
    { label: "制单时间", value: head.createTime },
    { label: "制单人", value: head.operatorName },
  ],
  lines: ({ items }) => withStoredAmounts(GoodsManager.stockAdjustGoods2GoodsList(items), items),
  goods: storedGoods,
  changes: (detail, editable) => (editable && isOpen(detail.data) ? "lines" : "nothing"),
  async change(detail) {
    const head = await openForm(detail, true);
    if (typeof head !== "object") return false;
    const { merchantCode, merchantName, adjustmentType, recordType } = head;
    Object.assign(detail.data, { merchantCode, merchantName, adjustmentType, recordType });
    return true;
  },
  again: ["再次调整", (detail) => openForm(detail, false)],
  buttons(detail, cart, editable) {
    if (!isOpen(detail.data)) return [];
    const { data } = detail;
    const no = data.recordNo ?? "";
    const checks = () => [cart.linesToSend.length === 0 && "库存调整商品不能为空"];
    return [
      {
        label: "删除",
        removes: true,
        ask: ["删除确认", `是否删除${no}库存调整单，删除后无法恢复`],
        run: () => StockAdjustRecordPresenter.stockAdjustRecordDelete(data, cart.linesToSend),
      },
      editable && {
        label: "提交",
        checks,
        ask: ["修改确认", `是否修改${no}库存调整单`],
        run: () => StockAdjustRecordPresenter.stockInRecordUpdate(data, cart.linesToSend),
      },
      data.status === ADJUST_STATE.submitted && {
        label: "审核",
        booksStored: true,
        checks,
        ask: ["库存调整确认", "审核库存调整单后，此调整单将无法更改"],
        run: () => StockAdjustRecordPresenter.stockAdjustRecordAudit(data, cart.linesToSend),
      },
    ];
  },
});
