import type { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import type { PurchaseOperate } from "#/model/purchase/purchase_operate_resp";
import type { PurchaseRecordBean } from "#/model/purchase/purchase_record_bean";
import { PURCHASE_STATE } from "#/model/purchase/purchase_record_list_resp";
import { page } from "#/router/page";
import { PurchaseGoodsManager as cart } from "#/services/purchase/purchase_goods_manager";
import * as StringTool from "#/utils/string_tool";
import { RecordForm } from "#/widgets/stock/record_form";
import { type Step, SubmitFlow } from "#/widgets/stock/submit_flow";
import { purchaseGoods } from "./goods/purchase_goods";
import { purchaseOperate } from "./presenter/purchase_record_presenter";
import { formTitle } from "./purchase_texts";

const head = cart.recordBean;

const steps = (saved: () => PurchaseOperate | null): Step<PurchaseOperate>[] => [
  {
    label: "保存",
    ask: ["保存确认", "是否保存该采购单"],
    send: () => purchaseOperate(head, cart.linesToSend, PURCHASE_STATE.draft),
    // Without the order's number, 提交 would make a second one. It is submitted from the list instead.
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

const checks = () => [
  StringTool.isEmpty(head.merchantCode) && "请先选择门店",
  StringTool.isEmpty(head.supplierCode) && "请先选择配送机构",
];

/** The goods of a purchase order. A new one is saved and submitted here; a stored one's lines go back to its page. */
export const PurchaseRecordSelectPage = page<{ isEdit?: boolean }, true | PurchaseRecordBean>(
  "PurchaseRecordSelectPage",
  ({ isEdit = false }, self) => {
    const flow: SubmitFlow<PurchaseOperate, PurchaseGoods> = new SubmitFlow(
      cart,
      steps(() => flow.saved),
      () => self.close(true),
    );
    // Back waits for a request. Until something has been sent, it leads to the head, and the lines stay.
    self.onLeave(() => flow.sending || self.close(flow.wasSent || undefined));
    return () => (
      <RecordForm
        title={formTitle(isEdit)}
        goods={purchaseGoods}
        checks={checks}
        alwaysSearch
        {...(isEdit ? { onConfirm: () => self.close(head) } : { flow })}
      />
    );
  },
);
