import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.orderSelectTablePage, async () => (await import("./order_select_table_page")).OrderSelectTablePage),
  route(
    Routes.orderMealManagerPage,
    async () => (await import("./goods/order_meal_manager_page")).OrderMealManagerPage,
  ),
  route(Routes.orderMealSearchPage, async () => (await import("./goods/order_meal_search_page")).OrderMealSearchPage),
  route(Routes.orderMealBookPage, async () => (await import("./order/order_meal_book_page")).OrderMealBookPage),
  route(Routes.orderMealDetailPage, async () => (await import("./order/order_meal_detail_page")).OrderMealDetailPage),
  route(Routes.orderMealPayPage, async () => (await import("./order/order_meal_pay_page")).OrderMealPayPage),
  route(Routes.orderMealPrePayPage, async () => (await import("./order/order_meal_pre_pay_page")).OrderMealPrePayPage),
  route(Routes.orderMealResultPage, async () => (await import("./order/order_meal_result_page")).OrderMealResultPage),
  route(
    Routes.orderCouponScanPage,
    async () => (await import("./verification/order_coupon_scan_page")).OrderCouponScanPage,
  ),
  route(Routes.memberSelectPage, async () => (await import("./member/member_select_page")).MemberSelectPage),
];
