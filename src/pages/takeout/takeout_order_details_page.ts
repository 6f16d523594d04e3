import { takeawayActions } from "#/pages/order/catering/order_actions";
import { orderDetailsPage } from "#/pages/order/catering/order_details";
import { takeoutSections } from "#/pages/order/catering/order_sections";

/** A takeaway order. */
export const TakeoutOrderDetailsPage = orderDetailsPage("TakeoutOrderDetailsPage", {
  sections: takeoutSections,
  actions: takeawayActions,
  mayRefund: () => true,
  closes: true,
});
