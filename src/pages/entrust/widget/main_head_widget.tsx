import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import type { ZqStatistics } from "#/model/report/zq_statistics_resp";
import type { EntrustPageState } from "#/pages/entrust/entrust_page_state";
import * as Application from "#/router/application";
import type { Path, StoreParams } from "#/router/path";
import { Routes } from "#/router/routes";
import { type Figure, Figures } from "#/widgets/report/figures";
import { StoreTitle, showMerchantBottomDialog } from "#/widgets/store/account_grouping_widget";
import { showOpenEntrustDialog } from "./entrust_radio";
import { amountFigure } from "./figures";
import css from "./main_head_widget.module.css";

/** The store, its mode with the button that switches it, and today's figures. */
export const MainHeadWidget = defineComponent(({ state }: { state: EntrustPageState }) => {
  const chooseStore = async () => {
    const store = await showMerchantBottomDialog(state.store);
    if (store) await state.show(store);
  };
  const operate = async () => {
    if (state.isModeUnknown) return state.reload();
    if (state.unattended) return state.close();
    const mode = state.timed ? "timed" : await showOpenEntrustDialog();
    if (mode) await (mode === "manual" ? state.start() : state.openSlots());
  };

  const opening = (path: Path<StoreParams>) => ({ onOpen: () => Application.push(path, { data: state.store }) });
  const figures: Figure<ZqStatistics>[] = [
    [
      "托管订单/金额(元)",
      (day) => `${day.statementOrderNumber}/${amountFigure(day.statementOrderAmount)}`,
      String,
      opening(Routes.entrustOrderPage),
    ],
    [
      "托管手续费/结算(元)",
      (day) => `${amountFigure(day.statementHandlingFee)}/${amountFigure(day.settleAmountStatement)}`,
      String,
      opening(Routes.propertyPage),
    ],
    [
      "退款单数/金额(元)",
      (day) => `${day.statementOrderRefundNumber}/${amountFigure(day.statementOrderRefundAmount)}`,
      String,
    ],
    ["补缴单数/金额(元)", (day) => `${day.transferReceiptNumber}/${amountFigure(day.transferReceiptAmt)}`, String],
  ];

  return () => (
    <section class={css.head}>
      <div class={css.store}>
        <StoreTitle store={state.store} onChoose={chooseStore} />
      </div>
      {!state.isHeadOffice && (
        <div class={css.mode}>
          <p>
            {state.today}
            <span>{state.mode.text}</span>
          </p>
          <Button small look="second" onClick={operate}>
            {state.mode.button}
          </Button>
        </div>
      )}
      <Figures class={css.figures} of={state.statement.shown} figures={figures} columns={2} />
    </section>
  );
});
