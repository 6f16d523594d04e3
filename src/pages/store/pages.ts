/*
 * Ties the store code routes to their pages, importing each page's module when its route is
 * loaded.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.storeCodeList, async () => (await import("./store_list_page")).StoreCodeListPage),
  route(Routes.qrCodePage, async () => (await import("./qrcode_page")).QRCodePage),
  route(Routes.qrCodeDetailPage, async () => (await import("./paycode_detail_page")).PayCodeDetailPage),
];
