import { cateringInfo } from "#/global";
import { kitchenActions } from "./order_actions";
import { orderDetailsPage } from "./order_details";
import { cashierSections } from "./order_sections";

/** Only a store's own staff works on its orders. */
const isStaff = () => cateringInfo().role === 1;

/** An order taken in the store. */
export const CashierOrderDetailsPage = orderDetailsPage("CashierOrderDetailsPage", {
  sections: cashierSections,
  actions: (order) => (isStaff() && order.orderRefundStatus !== 1 ? kitchenActions(order) : []),
  mayRefund: isStaff,
});
