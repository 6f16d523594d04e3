import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.cateringHomeMain, async () => (await import("./catering_home_page")).CateringHomePage),
  route(Routes.cateringWebPage, async () => (await import("./catering_web_page")).CateringWebPage),
  route(Routes.orderH5, async () => (await import("./catering_order_page")).CateringOrderPage),
  route(
    Routes.goodsStatisticsSalesPage,
    async () => (await import("./goods_statistics_sales_page")).GoodsStatisticsSalesPage,
  ),
  route(Routes.otherDatePage, async () => (await import("./other_date_selected_page")).OtherDateSelectedPage),
];
