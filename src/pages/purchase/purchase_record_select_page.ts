import type { PurchaseOperate } from "#/model/purchase/purchase_operate_resp";
import { PURCHASE_STATE } from "#/model/purchase/purchase_record_list_resp";
import { Routes } from "#/router/routes";
import { PurchaseGoodsManager as cart } from "#/services/purchase/purchase_goods_manager";
import { cartLinesOf } from "#/services/purchase/stored_lines";
import * as StringTool from "#/utils/string_tool";
import { linesOf } from "#/widgets/stock/latest";
import { selectPage } from "#/widgets/stock/select_page";
import type { SavedReader, Step } from "#/widgets/stock/submit_flow";
import { purchaseGoods } from "./goods/purchase_goods";
import { purchaseOperate, purchaseRecordDetail } from "./presenter/purchase_record_presenter";
import { formTitle, isOpen } from "./purchase_texts";

const head = cart.recordBean;

const steps = (saved: () => PurchaseOperate | null): Step<PurchaseOperate>[] => [
  {
    label: "保存",
    ask: ["保存确认", "是否保存该采购单"],
    send: () => purchaseOperate(head, cart.linesToSend, PURCHASE_STATE.draft),
    // If the save returned no number, 提交 would create a second order. So the form closes, and it is submitted from the list.
    get closes() {
      return !saved()?.recordNo;
    },
  },
  {
    label: "提交",
    ask: ["提交确认", "是否提交该采购单"],
    after: "保存",
    closes: true,
    send: (order) => purchaseOperate(head, cart.linesToSend, PURCHASE_STATE.submitted, order?.recordNo),
  },
];

const reader: SavedReader<PurchaseOperate> = {
  key: "recordNo",
  head: () => ({
    merchantCode: head.merchantCode,
    supplierCode: head.supplierCode,
    orderMoney: head.earnestMoney ?? 0,
  }),
  async read({ recordNo }) {
    const order = await purchaseRecordDetail(head.merchantCode, recordNo);
    if (!order) return null;
    const { status, merchantCode, supplierCode, orderMoney, detailResponseList } = order;
    return {
      status,
      head: { merchantCode, supplierCode, orderMoney },
      lines: linesOf(cart, cartLinesOf(detailResponseList)),
    };
  },
  isOpen,
};

const checks = () => [
  StringTool.isEmpty(head.merchantCode) && "请先选择门店",
  StringTool.isEmpty(head.supplierCode) && "请先选择配送机构",
];

/** The goods of a purchase order. A new one is saved and submitted here; a stored one's lines go back to its page. */
export const PurchaseRecordSelectPage = selectPage("PurchaseRecordSelectPage", {
  title: formTitle,
  head,
  goods: purchaseGoods,
  list: Routes.purchaseRecordListPage,
  steps,
  reader,
  parties: () => [head.merchantCode, head.supplierCode], // not the deposit
  form: { checks, alwaysSearch: true },
});
