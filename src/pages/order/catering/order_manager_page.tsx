import { FloatingBar } from "#/common/widgets/floating_bar";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { TakeoutOrderList } from "#/pages/takeout/takeout_order_list";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import type { StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { CASHIER, TAKEAWAY } from "#/services/order/order_provider";
import { CashierOrderList } from "./cashier_order_list";
import { SearchButton, SourceButton } from "./order_bar";
import { managedTakeawayCard } from "./order_card_text";
import { showOrderFilterDrawer } from "./order_filter_drawer";
import css from "./order_manager_page.module.css";
import { OrderManagerState } from "./order_manager_state";
import { showOrderTypes, titleOfKind } from "./order_type_select_dialog";
import type { Source } from "./sources";

/** The orders of a store: those taken in it, or the takeaway orders. */
export const OrderManagerPage = page<StoreParams>("OrderManagerPage", ({ data: store = null }) => {
  const state = new OrderManagerState(store);
  const chooseKind = async () => {
    const kind = await showOrderTypes();
    if (kind !== undefined) state.showKind(kind);
  };
  const choosePeriod = async () => {
    const period = await Application.pushForResult(Routes.otherDatePage);
    if (period) await state.showPeriod(period);
  };
  const sift = async () => {
    const filters = await showOrderFilterDrawer(store);
    if (filters) await state.cashier.filter(filters);
  };
  const title = () => (
    <button type="button" class={css.title} onClick={chooseKind}>
      {titleOfKind(state.kind)}
      <Picture name="ic_order_arrow_bottom" size={16} />
    </button>
  );
  const actions = () => (
    <>
      {state.kind === TAKEAWAY && (
        <SourceButton source={state.source} onChange={(source: Source) => state.showSource(source)} />
      )}
      <SearchButton orders={state.shown} />
    </>
  );
  return () => (
    <PageFrame backText="首页" v-slots={{ title, actions }}>
      <FloatingBar items={[{ label: state.periodText, arrow: true, onClick: choosePeriod }]}>
        {state.kind === CASHIER ? (
          <CashierOrderList orders={state.cashier} onSift={sift} />
        ) : (
          <TakeoutOrderList orders={state.takeout} text={managedTakeawayCard} />
        )}
      </FloatingBar>
    </PageFrame>
  );
});
