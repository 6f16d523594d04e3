import { bind } from "#/common/form";
import { LinearGroup, LinearLayout } from "#/common/widgets/form_rows";
import { NumberField } from "#/common/widgets/number_field";
import { loginInfo } from "#/global";
import type { FranchiseBean } from "#/model/franchise/franchise_fee";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { FeeFormParams } from "#/router/routes/service_market";
import { moneyText } from "#/utils/money";
import { selectIntroduce } from "#/widgets/filter/introducer_picker";
import * as OrderFilterUtil from "#/widgets/filter/order_filter_util";
import { FormHeading, FormPage } from "#/widgets/form/form_page";
import { COMMISSION, FranchiseCreateState, MANAGEMENT_FEE } from "./franchise_create_page_state";

const fixed = (amount: number) => moneyText(amount, { format: "plain", sign: "¥" });

export const FranchiseCreatePage = page<FeeFormParams, true>("FranchiseCreatePage", ({ onChanged }, self) => {
  const state = new FranchiseCreateState();

  const chooseSalesman = async () => {
    const { salesman } = state;
    const chosen = await OrderFilterUtil.queryEmployeeListWithShowBottomSheet(
      loginInfo().merchantCode,
      salesman?.operatorId,
    );
    if (chosen) state.salesman = chosen;
  };
  const chooseInstitution = async () => {
    const chosen = await OrderFilterUtil.queryMerchantListWithShowBottomSheet(state.institution?.merchantCode);
    if (chosen) state.institution = chosen;
  };
  const chooseIntroducer = async () => {
    const chosen = await selectIntroduce(state.introducer?.merchantCode);
    if (chosen) state.introducer = chosen;
  };

  // Once the order exists the form closes, paid or not, or the next 收款 would make a second order for the same fee.
  const collect = async (order: FranchiseBean) => {
    const isPaid = await Application.pushForResult(Routes.franchiseQRCodePayPage, order);
    if (!self.isOpen) return;
    self.close(true);
    if (isPaid) return;
    if (await Application.pushForResult(Routes.franchiseDetailPage, { orderNo: order.orderNo })) await onChanged?.();
  };
  const save = async () => {
    const outcome = await state.save();
    if (outcome?.state === "done") await collect(outcome.value);
    return outcome;
  };

  return () => (
    <FormPage title="管理费" button={`收款${moneyText(state.totalAmount)}`} onSave={save}>
      <FormHeading text="基本信息" />
      <LinearGroup>
        <LinearLayout
          label="选择业务员："
          value={state.salesman?.operatorName}
          placeholder="请选择"
          arrow={!state.isSalesmanFixed}
          onClick={state.isSalesmanFixed ? undefined : chooseSalesman}
        />
        <LinearLayout
          label="选择机构："
          value={state.institution?.merchantName}
          placeholder="请选择"
          arrow
          onClick={chooseInstitution}
        />
        <LinearLayout
          label="选择介绍人："
          value={state.introducer?.merchantName}
          placeholder="请选择"
          arrow
          onClick={chooseIntroducer}
        />
      </LinearGroup>
      <FormHeading text="缴费信息" />
      <LinearGroup>
        <LinearLayout label="介绍人返佣：" value={fixed(COMMISSION)} />
        <LinearLayout label="总部管理费：" value={fixed(MANAGEMENT_FEE)} />
        <LinearLayout label="采购货款：">
          <NumberField digits={9} decimals={2} placeholder="最小采购货款2000元" {...bind(state, "purchaseAmount")} />
        </LinearLayout>
      </LinearGroup>
    </FormPage>
  );
});
