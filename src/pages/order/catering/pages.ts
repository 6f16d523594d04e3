import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.orderManagerPage, async () => (await import("./order_manager_page")).OrderManagerPage),
  route(Routes.cateringOrderListPage, async () => (await import("./catering_order_list_page")).CateringOrderListPage),
  route(Routes.orderSearchPage, async () => (await import("./order_search_page")).OrderSearchPage),
  route(
    Routes.cashierOrderDetailsPage,
    async () => (await import("./cashier_order_details_page")).CashierOrderDetailsPage,
  ),
];
