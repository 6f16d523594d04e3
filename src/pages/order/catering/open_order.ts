import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { TAKEAWAY } from "#/services/order/order_provider";

/** Opens an order's page: true when the order was changed there. */
export async function openOrder({ orderNo, orderType }: RestaurantOrder, merchantCode: string | null) {
  const path = orderType === TAKEAWAY ? Routes.takeoutOrderDetailsPage : Routes.cashierOrderDetailsPage;
  return (await Application.pushForResult(path, { orderNo: orderNo ?? "", merchantCode })) === true;
}
