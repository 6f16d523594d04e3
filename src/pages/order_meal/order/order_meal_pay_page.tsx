import { Card } from "#/common/widgets/card";
import { confirm } from "#/common/widgets/comm_dialog";
import { LoadedView } from "#/common/widgets/loaded_view";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { stack } from "#/overlay/stack";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import type { OrderPayParams } from "#/router/routes/order_meal";
import { isSUNMIPOS } from "#/services/common_util";
import { closeBill } from "#/services/order_meal/order_meal_manager";
import { guarded } from "#/utils/guarded";
import { Amounts, CheckoutView } from "./checkout_view";
import css from "./checkout_view.module.css";
import { toNextOrder } from "./next_order";
import { OrderMealPayPageState } from "./order_meal_pay_page_state";
import { OrderedDishes } from "./order_parts";

const LOSES_COUPONS = "该订单还未支付，已核销的优惠券不能恢复，退出后也不能再用于收款。确定退出吗？";

/** The bill of an order that was placed before. */
export const OrderMealPayPage = page<OrderPayParams>("OrderMealPayPage", (params, self) => {
  const state = new OrderMealPayPageState(params);
  void state.read();
  const pay = guarded(async () => {
    const paid = await state.pay();
    if (paid) await Application.push(Routes.orderMealResultPage, paid, { clearStack: true });
  });
  const printPreStatement = guarded(() => state.printPreStatement());
  self.onLeave(async () => {
    if (stack[0] !== self) return self.close();
    // After a failed pay-first payment the cart is gone, so there is no page to go back to.
    if (state.losesCoupons && !(await confirm(LOSES_COUPONS, { okButton: "退出", danger: true }))) return;
    await closeBill(params.orderNo);
    await toNextOrder(params.merchantCode, state.order?.merchantName ?? null);
  });

  const bill = (order: RestaurantOrder) => (
    <div class={css.bill}>
      {isSUNMIPOS() && !state.isPaid && (
        <Card rows>
          <button type="button" class={css.print} onClick={printPreStatement}>
            打印预结单<span>点击打印</span>
          </button>
        </Card>
      )}
      <Amounts state={state} withAmount />
      <OrderedDishes order={order} title="菜品详情" withAttributes />
    </div>
  );
  return () => (
    <CheckoutView state={state} isReady={state.order !== null} isPaid={state.isPaid} onPay={pay}>
      <LoadedView loaded={state.loaded} what="订单" draw={bill} onRetry={() => state.read()} />
    </CheckoutView>
  );
});
