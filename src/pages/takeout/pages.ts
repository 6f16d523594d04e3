import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.takeoutOrderPage, async () => (await import("./takeout_order_page")).TakeoutOrderPage),
  route(
    Routes.takeoutOrderDetailsPage,
    async () => (await import("./takeout_order_details_page")).TakeoutOrderDetailsPage,
  ),
];
