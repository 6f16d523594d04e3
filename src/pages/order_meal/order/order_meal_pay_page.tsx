import type { Granted } from "#/model/catering_order/reduction";
import { stack } from "#/overlay/stack";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { isSUNMIPOS } from "#/services/common_util";
import { guarded } from "#/utils/guarded";
import { Amounts, CheckoutView } from "./checkout_view";
import css from "./checkout_view.module.css";
import { toNextOrder } from "./next_order";
import { OrderMealPayPageState } from "./order_meal_pay_page_state";
import { Caption, LoadAgain, OrderedDishes } from "./order_parts";

interface Params {
  merchantCode: string | null;
  orderNo: string;
  granted?: Granted;
  businessType?: 0 | 1;
}

/** The bill of an order that was placed before. */
export const OrderMealPayPage = page<Params>("OrderMealPayPage", (params, self) => {
  const state = new OrderMealPayPageState(params);
  const load = () => state.load();
  void load();
  const pay = guarded(async () => {
    const paid = await state.pay();
    if (paid) await Application.push(Routes.orderMealResultPage, paid, { clearStack: true });
  });
  /** The cart that it came from is over: there is no way back to it. */
  const leave = () =>
    stack[0] === self ? toNextOrder(params.merchantCode, state.order?.merchantName ?? null) : self.close();
  return () => {
    const { order } = state;
    return (
      <CheckoutView state={state} isReady={order !== null} isPaid={state.isPaid} onPay={pay} onLeave={leave}>
        {state.hasFailed && <LoadAgain onClick={load} />}
        {order && (
          <>
            {isSUNMIPOS() && !state.isPaid && (
              <button type="button" class={css.print} onClick={() => state.printPreStatement()}>
                打印预结单<span>点击打印</span>
              </button>
            )}
            <div class={css.first}>
              <Amounts state={state} withAmount />
            </div>
            <Caption>菜品详情</Caption>
            <OrderedDishes order={order} />
          </>
        )}
      </CheckoutView>
    );
  };
});
