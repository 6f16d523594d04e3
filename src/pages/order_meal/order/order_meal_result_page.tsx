/*
 * Shows what was received for an order and leads on to the next one. The order is queried as soon
 * as the page is set up, and the same load prints the receipt, so the view, the printout and the
 * dialog about left-out vouchers rest on one answer. The retry button repeats that whole load. The
 * timer and the leave handler share one way on, while the button goes home.
 */
import { Loaded } from "#/common/loaded";
import { Button } from "#/common/widgets/button";
import { DetailHead } from "#/common/widgets/detail_rows";
import { LoadedView } from "#/common/widgets/loaded_view";
import { Money } from "#/common/widgets/money";
import { PageFrame } from "#/common/widgets/page_frame";
import { ResultCard, ResultRow, ResultRows } from "#/common/widgets/result_card";
import { TimerView } from "#/common/widgets/timer_view";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import type { CheckoutFacts } from "#/model/print/statement_entity";
import { PAY_NAMES } from "#/resource/pay_names";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import * as OrderMealPresenter from "#/services/order_meal/order_meal_presenter";
import { print, receipt } from "#/services/order_meal/statement";
import { amountText } from "#/utils/money";
import { toNextOrder } from "./next_order";
import { tellLeftOut } from "./order_meal_pay_page_state";
import css from "./order_meal_result_page.module.css";

/**
 * Pay types that are not listed here get the scan picture in the row below.
 */
const PICTURES = new Map([
  [2, "ic_pay_member"],
  [3, "ic_pay_bank"],
  [4, "ic_pay_cash"],
  [7, "ic_pay_cash"],
] as const);

interface Params extends CheckoutFacts {
  merchantCode: string | null;
  orderNo: string;
}

/** The payment has come in: the receipt is printed, and the next guests can order. */
export const OrderMealResultPage = page<Params>("OrderMealResultPage", ({ merchantCode, orderNo, ...facts }, self) => {
  const order = new Loaded(() => OrderMealPresenter.orderQuery(merchantCode, orderNo));
  const load = async () => {
    const paid = await order.load();
    // A failed query prints nothing. Since a retry runs this function again, the receipt comes
    // with the query that succeeds.
    if (!paid) return;
    print(receipt(paid, facts));
    await tellLeftOut({ merchantCode, orderNo }, paid); // the guest may have paid at another till, while this one awaited the payer
  };
  void load();

  // This also works before the order has loaded, with null for the merchant's name.
  const goOn = () => toNextOrder(merchantCode, order.value?.merchantName ?? null);
  const goHome = () => Application.push(Routes.homeMain, {}, { clearStack: true });
  self.onLeave(goOn);

  const figures = ({ payType, orderAmt, orderMerchant }: RestaurantOrder) => {
    // With an order of 20 and a receipt of 14, 14 is shown beside a struck 20. Equal amounts are
    // shown once, and an absent receipt leaves only the struck order amount.
    const received = orderMerchant?.receiptAmt ?? null;
    return (
      <>
        <DetailHead caption="实收金额">
          <span data-testid="received">
            {received !== null && <Money value={received} format="plain" />}
            {orderAmt !== null && orderAmt !== received && <Money struck value={orderAmt} format="plain" />}
          </span>
        </DetailHead>
        <ResultRows title="收款方式">
          <ResultRow
            picture={PICTURES.get(payType as 2) ?? "ic_pay_scan"}
            title={`${PAY_NAMES.checkoutResult[payType ?? -1] ?? ""}收款`}
            text={`${amountText(received, { format: "plain", absent: "" })}元`}
          />
        </ResultRows>
      </>
    );
  };
  const noArrow = () => <span />;
  return () => (
    <PageFrame title="收款凭据" background="var(--accent-fill)" onColor v-slots={{ leading: noArrow }}>
      <ResultCard title="收款成功">
        <div class={css.figures}>
          <LoadedView loaded={order} what="收款凭据" draw={figures} onRetry={load} />
        </div>
        <TimerView label="继续点餐" onDone={goOn} />
        <Button plain look="main" onClick={goHome}>
          返回主页
        </Button>
      </ResultCard>
    </PageFrame>
  );
});
