import { bind } from "#/common/form";
import { Button } from "#/common/widgets/button";
import { Card } from "#/common/widgets/card";
import { NumberPad } from "#/common/widgets/number_pad";
import { PageFrame } from "#/common/widgets/page_frame";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { isHeadOfficeOperator } from "#/services/store_scope";
import { queryMerchantListAndShowBottomSheet } from "#/widgets/filter/order_filter_util";
import { StoreBar } from "#/widgets/store/account_grouping_widget";
import css from "./collection_page.module.css";
import { CollectionPageState, type Target } from "./collection_page_state";

/** The cashier keys in what is to be collected. */
export const CollectionPage = page("CollectionPage", () => {
  const state = new CollectionPageState();
  const chooseStore = async () => {
    const store = await queryMerchantListAndShowBottomSheet(state.storeCode);
    if (store) state.choose(store);
  };
  const editRemark = async () => state.takeRemark(await Application.pushForResult(Routes.remark));
  const collect = async () => {
    const model = state.canCollect && state.check();
    if (model) await Application.push(Routes.qrCodePayPage, model);
  };

  const field = (target: Target, label: string, before: string) => (
    <button
      type="button"
      class={[css.field, css[target]]}
      aria-label={label}
      aria-pressed={state.target === target}
      onClick={() => {
        state.target = target;
      }}
    >
      <span class={css.before}>{before}</span>
      <span class={css.figure}>{state.figure(target)}</span>
    </button>
  );
  const actions = () => (
    <Button plain onClick={editRemark}>
      备注
    </Button>
  );
  const bottom = () => (
    <NumberPad plus doneText="收款" doneDisabled={!state.canCollect} onDone={collect} {...bind(state, "keyed")} />
  );
  return () => (
    <PageFrame title="扫码收款" v-slots={{ actions, bottom }}>
      <StoreBar name={state.storeLabel} onChoose={isHeadOfficeOperator() ? chooseStore : undefined} />
      <Card class={css.card}>
        <p>收款金额</p>
        {field("total", "收款金额", "¥")}
        <p class={css.keyed}>{state.keyed}</p>
        {field("unDiscount", "不参与优惠金额", "不参与优惠金额")}
      </Card>
    </PageFrame>
  );
});
