import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const goods = () => import("./goods/stocktransfer_goods");

export default [
  route(
    Routes.stockTransferRecordListPage,
    async () => (await import("./stocktransfer_record_list_page")).StockTransferRecordListPage,
  ),
  route(
    Routes.stockTransferRecordCreatePage,
    async () => (await import("./stocktransfer_record_create_page")).StockTransferRecordCreatePage,
  ),
  route(
    Routes.stockTransferRecordDetailPage,
    async () => (await import("./stocktransfer_record_detail_page")).StockTransferRecordDetailPage,
  ),
  route(
    Routes.stockTransferRecordGoodsEditPage,
    async () => (await import("./goods/stocktransfer_record_goods")).StockTransferRecordGoodsEditPage,
  ),
  route(Routes.stockTransferGoodsManagerPage, async () => (await goods()).StockTransferGoodsManagerPage),
  route(Routes.stockTransferGoodsSearchPage, async () => (await goods()).StockTransferGoodsSearchPage),
  route(Routes.stockTransferGoodsEditPage, async () => (await goods()).StockTransferGoodsEditPage),
];
