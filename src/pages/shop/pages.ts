/*
 * Ties the shop's routes to their page components. Each component sits behind a dynamic import, so
 * its module is loaded when the route's function is called and not together with this table.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

/**
 * This module and the next two hold two pages each, and their routes share one import function.
 * Repeated calls yield the same module, which is evaluated once.
 */
const settings = () => import("./shop_setting_pages");
const hours = () => import("./management/shop_management_time_pages");
const categories = () => import("./goods/category_pages");

/**
 * Each function picks a named export, so renaming a page component means changing its entry here
 * as well.
 */
export default [
  route(Routes.shopMain, async () => (await import("./shop_main_page")).ShopMainPage),
  route(Routes.shopOrderRefundPage, async () => (await import("./order/shop_order_refund_page")).ShopOrderRefundPage),
  route(Routes.shopSetting, async () => (await settings()).ShopSettingPage),
  route(Routes.shopOrderPrintPage, async () => (await settings()).ShopOrderPrintPage),
  route(Routes.shopBuyCode, async () => (await import("./shop_buy_code_page")).ShopBuyCodePage),
  route(Routes.shopManagement, async () => (await import("./management/shop_management_page")).ShopManagementPage),
  route(Routes.shopManagementTimePage, async () => (await hours()).ShopManagementTimePage),
  route(Routes.shopManagementTimeSelectPage, async () => (await hours()).ShopManagementTimeSelectPage),
  route(Routes.goodsPage, async () => (await import("./goods/goods_page")).GoodsPage),
  route(Routes.addGoodsPage, async () => (await import("./goods/add_goods_page")).AddGoodsPage),
  route(
    Routes.updateGoodsSpecsPage,
    async () => (await import("./goods/update_goods_specs_page")).UpdateGoodsSpecsPage,
  ),
  route(Routes.classificationManagerPage, async () => (await categories()).ClassificationManagerPage),
  route(Routes.selectCateGoryPage, async () => (await categories()).SelectCateGoryPage),
];
