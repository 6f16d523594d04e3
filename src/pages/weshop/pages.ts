/*
 * Maps the micro-shop routes to their pages. Each page's module is imported inside its loader, so
 * this table can be read without loading the pages themselves.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

/**
 * The goods edit page lives in weshop_bill, beside the cart rules it needs.
 */
export default [
  route(Routes.weShopPage, async () => (await import("./weshop_page")).WeShopPage),
  route(Routes.weShopBindPage, async () => (await import("./weshop_bind_page")).WeShopBindPage),
  route(Routes.weShopRecordListPage, async () => (await import("./weshop_record_list_page")).WeShopRecordListPage),
  route(
    Routes.weShopRecordDetailPage,
    async () => (await import("./weshop_record_detail_page")).WeShopRecordDetailPage,
  ),
  route(
    Routes.weShopRecordCreatePage,
    async () => (await import("./weshop_record_create_page")).WeShopRecordCreatePage,
  ),
  route(Routes.weShopRecordGoodsEditPage, async () => (await import("./weshop_bill")).WeShopRecordGoodsEditPage),
];
