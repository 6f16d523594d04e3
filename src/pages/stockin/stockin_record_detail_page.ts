import type { Id } from "#/model/record";
import type { StockInRecordDetail } from "#/model/stockin/stockin_record_detail_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import * as GoodsManager from "#/services/goods/goods_manager";
import { withStoredAmounts } from "#/services/stock/documents";
import * as StockInRecordPresenter from "#/services/stockin/stockin_record_presenter";
import { pick } from "#/utils/pick";
import { recordDetailPage } from "#/widgets/stock/record_detail";
import { storedGoods } from "./goods/stockin_goods";
import { deleteButton, isOpen, stateText, stockInButton } from "./stockin_actions";

const openForm = ({ merchantCode, merchantName, supplierId, supplierName }: StockInRecordDetail, isEdit: boolean) =>
  Application.pushForResult(Routes.stockInRecordCreatePage, {
    merchantCode,
    merchantName,
    supplierId,
    supplierName,
    isEdit,
  });

export const StockInRecordDetailPage = recordDetailPage("StockInRecordDetailPage", {
  title: "采购订单详情",
  list: Routes.stockInRecordListPage,
  load: ({ recordId }: { recordId: Id; editable?: boolean }) => StockInRecordPresenter.stockInRecordDetail(recordId),
  head: (detail) => ({
    no: detail.recordNo,
    status: detail.status,
    state: stateText(detail.status),
  }),
  compared: (document) => pick(document, "merchantName", "supplierName", "createTime", "operatorName"),
  rows: (head) => [
    { label: "仓库/门店", value: head.merchantName },
    { label: "供应商", value: head.supplierName },
    { label: "制单时间", value: head.createTime },
    { label: "制单人", value: head.operatorName },
  ],
  lines: ({ stockInRecordDetailList: lines }) => withStoredAmounts(GoodsManager.stockInGoods2GoodsList(lines), lines),
  goods: storedGoods,
  changes: (detail, editable) => (editable && isOpen(detail) ? "lines" : "nothing"),
  async change(detail) {
    const head = await openForm(detail, true);
    if (typeof head !== "object") return false;
    const { merchantCode, merchantName, supplierId, supplierName } = head;
    Object.assign(detail, { merchantCode, merchantName, supplierId, supplierName });
    return true;
  },
  again: ["再次采购", (detail) => openForm(detail, false)],
  buttons(detail, cart, editable) {
    if (!isOpen(detail)) return [];
    const checks = () => [cart.linesToSend.length === 0 && "入库商品不能为空"];
    return [
      deleteButton(detail),
      editable && {
        label: "提交",
        checks,
        ask: ["修改确认", `是否修改${detail.recordNo}入库单`],
        run: () => StockInRecordPresenter.stockInRecordUpdate(detail, cart.linesToSend),
      },
      { ...stockInButton(detail), checks, booksStored: true },
    ];
  },
});
