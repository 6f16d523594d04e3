import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const records = () => import("./entrust_record_page");
const hotGoods = () => import("./entrust_hot_goods_page");
const orders = () => import("./entrust_order_page");
const codes = () => import("./entrust_qr_code_page");

export default [
  route(Routes.entrustPage, async () => (await import("./entrust_page")).EntrustPage),
  route(Routes.entrustTimePage, async () => (await import("./entrust_time_page")).EntrustTimePage),
  route(Routes.entrustOverPage, async () => (await import("./entrust_over_page")).EntrustOverPage),
  route(Routes.entrustReportPage, async () => (await import("./entrust_report_page")).EntrustReportPage),
  route(Routes.entrustHotGoodsPage, async () => (await hotGoods()).EntrustHotGoodsPage),
  route(Routes.entrustRecordPage, async () => (await records()).EntrustRecordPage),
  route(Routes.entrustRecordDetailsPage, async () => (await records()).EntrustRecordDetailsPage),
  route(Routes.entrustRecordHotGoodsPage, async () => (await hotGoods()).EntrustRecordHotGoodsPage),
  route(Routes.entrustOrderPage, async () => (await orders()).EntrustOrderPage),
  route(Routes.entrustOrderDetailsPage, async () => (await orders()).EntrustOrderDetailsPage),
  route(Routes.inAndOutRecordPage, async () => (await import("./in_out_record_page")).InAndOutRecordPage),
  route(
    Routes.inoutRecordDetailsPage,
    async () => (await import("./in_out_record_details_page")).InoutRecordDetailsPage,
  ),
  route(
    Routes.entrustRevisePricePage,
    async () => (await import("./entrust_revise_price_page")).EntrustRevisePricePage,
  ),
  route(
    Routes.entrustRevisePriceDetailsPage,
    async () => (await import("./entrust_revise_price_details_page")).EntrustRevisePriceDetailsPage,
  ),
  route(Routes.entrustQrCodePage, async () => (await codes()).EntrustQrCodePage),
  route(Routes.entrustQrCodeDetailsPage, async () => (await codes()).EntrustQrCodeDetailsPage),
];
