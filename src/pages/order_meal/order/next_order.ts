import { MerchantList } from "#/model/merchant_list_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { OrderMealManager } from "#/services/order_meal/order_meal_manager";

/** Where the next guests are served: at the tables or, where meals are collected, straight from the menu. */
export function toNextOrder(merchantCode: string | null, merchantName: string | null) {
  if (OrderMealManager.instance.isPickup)
    return Application.push(Routes.orderMealManagerPage, {}, { clearStack: true });
  const data = new MerchantList({ merchantCode, merchantName });
  return Application.push(Routes.orderSelectTablePage, { data }, { clearStack: true });
}
