import { shallowReactive } from "vue";
import { bind } from "#/common/form";
import { LinearGroup, LinearLayout, RemarkColumn } from "#/common/widgets/form_rows";
import { loginInfo } from "#/global";
import { toast } from "#/overlay/toast";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { ReturnAddParams, ReturnSelectParams } from "#/router/routes/return";
import { returnCart as cart } from "#/services/return/return_cart";
import { HeadPage } from "#/widgets/stock/head_page";
import { ChoiceRow, OperatorRow } from "#/widgets/stock/head_rows";
import { draftOf, mayGiveUp } from "#/widgets/stock/line_actions";
import { tieOf } from "./helper/return_helper";
import { formTitle } from "./return_actions";

/** The header form of a return; its goods follow on the next page. */
export const ReturnAddPage = page<ReturnAddParams, true>("ReturnAddPage", ({ store = null, document }, self) => {
  cart.clear();
  self.onLeave(async () => (await mayGiveUp(content)) && self.close());
  const head = shallowReactive<ReturnSelectParams>({
    store,
    document,
    supplier: document ?? null,
    reason: document?.remark ?? "",
  });
  const given = () => [head.supplier?.supplierName, head.stockIn?.recordNo, head.reason];
  const content = document ? draftOf(given, cart) : cart;
  const { merchantName } = store ?? loginInfo();
  /** A stored return can be tied only once its supplier has been chosen anew. */
  const offersTie = () => !document || head.supplier !== document;
  /** The goods go back to whoever delivered them. */
  const isSupplierLocked = () => !!head.stockIn || tieOf(document) !== null;

  const chooseStockIn = async () => {
    const stockIn = await Application.pushForResult(Routes.returnRelationOrderPage, { data: store });
    if (!stockIn || !(await mayGiveUp(cart, "关联采购入库单后，已选商品将被清空", "关联"))) return;
    cart.clear();
    head.supplier = head.stockIn = stockIn;
    head.keepsLines = false;
  };
  const chooseSupplier = async () => {
    const supplier = await Application.pushForResult(Routes.supplierSelectedPage);
    if (supplier) head.supplier = supplier;
  };
  const start = async () => {
    if (!head.supplier) return toast("供应商不能为空！", { centered: true });
    const result = await Application.pushForResult(Routes.returnSelectPage, { ...head });
    head.keepsLines = true;
    // Once the return has been sent this form closes, or it would start a second one.
    if (result) self.close(result === true || undefined);
  };

  return () => (
    <HeadPage title={formTitle(!!document)} button="开始入库" cart={content} onNext={start}>
      <LinearGroup>
        {offersTie() && (
          <ChoiceRow
            label="关联采购入库单"
            value={head.stockIn?.recordNo}
            placeholder="请选择采购入库单，非必填"
            onChoose={chooseStockIn}
          />
        )}
        <ChoiceRow
          label="供应商"
          value={head.supplier?.supplierName}
          placeholder="请选择供应商"
          frozen={isSupplierLocked()}
          onChoose={chooseSupplier}
        />
        <LinearLayout label="仓库/门店" value={merchantName} />
        <OperatorRow />
      </LinearGroup>
      <LinearGroup>
        <RemarkColumn
          placeholder="请输入备注（选填）"
          rows={5}
          maxlength={Number.POSITIVE_INFINITY}
          {...bind(head, "reason")}
        />
      </LinearGroup>
    </HeadPage>
  );
});
