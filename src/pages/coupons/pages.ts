import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.couponConsumeScanPage, async () => (await import("./coupon_consume_scan_page")).CouponConsumeScanPage),
  route(
    Routes.couponConsumeResultPage,
    async () => (await import("./coupon_consume_result_page")).CouponConsumeResultPage,
  ),
  route(
    Routes.tripartiteConsumeScanPage,
    async () => (await import("./tripartite_consume_scan_page")).TripartiteConsumeScanPage,
  ),
  route(
    Routes.couponTripartiteBindPage,
    async () => (await import("./coupon_tripartite_bind_page")).CouponTripartiteBindPage,
  ),
];
