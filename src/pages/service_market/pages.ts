/*
 * Lists the routes of the service market, each with a function that imports its page on demand. A
 * page's module is therefore first loaded when its route needs it, and a new page must be entered
 * here to be reachable by route.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.electronicInvoicePage, async () => (await import("./electronic_invoice_page")).ElectronicInvoicePage),
  route(
    Routes.serviceMarketCreateOrderPage,
    async () => (await import("./service_market_create_order_page")).ServiceMarketCreateOrderPage,
  ),
  route(Routes.serviceJsPayCodePage, async () => (await import("./service_js_pay_code_page")).ServiceJsPayCodePage),
  route(
    Routes.serviceMarketOrderListPage,
    async () => (await import("./service_market_order_list_page")).ServiceMarketOrderListPage,
  ),
  route(
    Routes.serviceMarketOrderDetailPage,
    async () => (await import("./service_market_order_detail_page")).ServiceMarketOrderDetailPage,
  ),
];
