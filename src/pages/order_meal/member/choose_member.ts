import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import type { OrderMealManager } from "#/services/order_meal/order_meal_manager";

/** Asks for the member whose prices apply to the cart. Going back keeps the one it has. */
export async function chooseCartMember(cart: OrderMealManager) {
  const { merchantCode } = cart.orderMenuBean;
  const memberId = cart.cateringMember?.memberId ?? null;
  const member = await Application.pushForResult(Routes.memberSelectPage, { merchantCode, memberId });
  if (member) cart.setCateringMember(member);
}
