import { bind } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { Global } from "#/global";
import type { PurchaseRecordBean } from "#/model/purchase/purchase_record_bean";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { PurchaseFormParams } from "#/router/routes/purchase";
import { PurchaseGoodsManager as cart } from "#/services/purchase/purchase_goods_manager";
import { HeadPage } from "#/widgets/stock/head_page";
import { ChoiceRow, OperatorRow, RemarkCard } from "#/widgets/stock/head_rows";
import { draftOf, mayGiveUp } from "#/widgets/stock/line_actions";
import { PurchaseHeadState } from "./purchase_head_state";
import { formTitle } from "./purchase_texts";

const DEPOSIT_LENGTH = 8;

/** The header form of a purchase order; its goods follow on the next page. A stored order keeps both its institutions. */
export const PurchaseRecordCreatePage = page<PurchaseFormParams, true | PurchaseRecordBean>(
  "PurchaseRecordCreatePage",
  (params, self) => {
    const { isEdit = false } = params;
    const state = new PurchaseHeadState(params);
    const { head } = state;
    const content = isEdit ? draftOf(() => [state.deposit], cart) : cart;
    self.onLeave(async () => (await mayGiveUp(content)) && self.close(true));

    const choose = async (isSupplier: boolean) => {
      const institution = await Application.pushForResult(Routes.selectSupplierPage, state.pickerFor(isSupplier));
      if (institution) await state.take(institution, isSupplier);
    };
    const gotoGoodsSelectPage = async () => {
      if (!state.confirm()) return;
      const result = await Application.pushForResult(Routes.purchaseRecordSelectPage, { isEdit });
      if (result) self.close(result);
    };

    return () => (
      <HeadPage title={formTitle(isEdit)} button="确认" cart={content} onNext={gotoGoodsSelectPage}>
        <LinearGroup>
          {Global.isHeadOffice && (
            <ChoiceRow
              label="要货机构"
              value={head.merchantName}
              placeholder="请选择要货仓库/门店"
              frozen={isEdit}
              onChoose={() => choose(false)}
            />
          )}
          <ChoiceRow
            label="配送机构"
            value={head.supplierName}
            placeholder="请选择供应商/仓"
            frozen={isEdit}
            onChoose={() => choose(true)}
          />
          <LinearLayout label="订金金额">
            <NumberField
              placeholder="请输入订金金额"
              decimals={DEPOSIT_LENGTH - 1}
              maxlength={DEPOSIT_LENGTH}
              {...bind(state, "deposit")}
            />
          </LinearLayout>
          <OperatorRow />
        </LinearGroup>
        {/* A stored order keeps its remark. */}
        {!isEdit && <RemarkCard head={head} />}
      </HeadPage>
    );
  },
);
