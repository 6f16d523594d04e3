import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const goods = () => import("./goods/stockin_goods");

export default [
  route(Routes.stockInRecordListPage, async () => (await import("./stockin_record_list_page")).StockInRecordListPage),
  route(
    Routes.stockInRecordCreatePage,
    async () => (await import("./stockin_record_create_page")).StockInRecordCreatePage,
  ),
  route(
    Routes.stockInRecordSelectPage,
    async () => (await import("./stockin_record_select_page")).StockInRecordSelectPage,
  ),
  route(
    Routes.stockInRecordDetailPage,
    async () => (await import("./stockin_record_detail_page")).StockInRecordDetailPage,
  ),
  route(Routes.stockInRecordGoodsEditPage, async () => (await goods()).StockInRecordGoodsEditPage),
  route(Routes.stockInGoodsManagerPage, async () => (await goods()).StockInGoodsManagerPage),
  route(Routes.stockInGoodsSearchPage, async () => (await goods()).StockInGoodsSearchPage),
  route(Routes.stockInGoodsEditPage, async () => (await goods()).StockInGoodsEditPage),
];
