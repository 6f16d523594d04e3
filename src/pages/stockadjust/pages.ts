import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const goods = () => import("./goods/stockadjust_goods");

export default [
  route(
    Routes.stockAdjustRecordListPage,
    async () => (await import("./stockadjust_record_list_page")).StockAdjustRecordListPage,
  ),
  route(
    Routes.stockAdjustRecordCreatePage,
    async () => (await import("./stockadjust_record_create_page")).StockAdjustRecordCreatePage,
  ),
  route(
    Routes.stockAdjustRecordDetailPage,
    async () => (await import("./stockadjust_record_detail_page")).StockAdjustRecordDetailPage,
  ),
  route(Routes.stockAdjustRecordGoodsEditPage, async () => (await goods()).StockAdjustRecordGoodsEditPage),
  route(Routes.stockAdjustGoodsManagerPage, async () => (await goods()).StockAdjustGoodsManagerPage),
  route(Routes.stockAdjustGoodsSearchPage, async () => (await goods()).StockAdjustGoodsSearchPage),
  route(Routes.stockAdjustGoodsEditPage, async () => (await goods()).StockAdjustGoodsEditPage),
];
