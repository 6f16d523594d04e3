import { isRefunded } from "#/services/order/order_provider";
import { isStoreOperator } from "#/services/store_scope";
import { kitchenActions } from "./order_actions";
import { orderDetailsPage } from "./order_details";
import { cashierSections } from "./order_sections";

/** An order taken in the store. Only the store's own operator may change it. */
export const CashierOrderDetailsPage = orderDetailsPage("CashierOrderDetailsPage", {
  sections: cashierSections,
  actions: (order) => (isStoreOperator() && !isRefunded(order) ? kitchenActions(order) : []),
  mayRefund: isStoreOperator,
});
