import { takeawayActions } from "./order_actions";
import { orderDetailsPage } from "./order_details";
import { takeoutSections } from "./order_sections";

/** A takeaway order. */
export const TakeoutOrderDetailsPage = orderDetailsPage("TakeoutOrderDetailsPage", {
  sections: takeoutSections,
  actions: takeawayActions,
  mayRefund: () => true,
  closes: true,
});
