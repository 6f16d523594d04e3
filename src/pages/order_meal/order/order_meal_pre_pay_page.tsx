/*
 * Draws the bill of the cart and sends the cashier on once that cart has become an order. Mounting
 * lets the state take over what an earlier bill left behind. A press of the button collects the
 * money, and the outcome picks the result page or the order's own checkout.
 */
import { onMounted } from "vue";
import { Card } from "#/common/widgets/card";
import * as Application from "#/router/application";
import { page } from "#/router/page";
import { Routes } from "#/router/routes";
import { guarded } from "#/utils/guarded";
import { Amounts, CheckoutView } from "./checkout_view";
import { OrderLine, shownInCart } from "./order_line";
import { OrderMealPrePayPageState } from "./order_meal_pre_pay_page_state";
import { Summary } from "./order_parts";

/** The checkout of a cart in pay-first mode. Once the backend has the order, paid or not, another page replaces this one. */
export const OrderMealPrePayPage = page("OrderMealPrePayPage", () => {
  const state = new OrderMealPrePayPageState();
  const { cart } = state;
  onMounted(() => state.open());
  const pay = guarded(async () => {
    const placed = await state.pay();
    // Null means that no order is known, so the cart stays as it is for the next attempt.
    if (!placed) return;
    const { order, isPaid, facts, granted, sentOff, meal } = placed;
    const how = { clearStack: true };
    try {
      if (isPaid) await Application.push(Routes.orderMealResultPage, { ...order, ...facts }, how);
      else await Application.push(Routes.orderMealPayPage, { ...order, granted, sentOff, meal, businessType: 1 }, how);
    } finally {
      // Emptied even when the navigation throws: the order exists by now, and a full cart could
      // become a second one.
      cart.clearAll();
    }
  });
  return () => (
    <CheckoutView state={state} isReady={cart.goodsList.length > 0} onPay={pay}>
      <Summary amount={cart.amount} count={cart.totalCount} />
      <Card rows>
        <ul>
          {cart.goodsList.map((line) => (
            <OrderLine key={line.identity} line={shownInCart(line)} withAttributes />
          ))}
        </ul>
      </Card>
      <Amounts state={state} />
    </CheckoutView>
  );
});
