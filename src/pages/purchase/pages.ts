import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const goods = () => import("./goods/purchase_goods_pages");

export default [
  route(
    Routes.purchaseRecordListPage,
    async () => (await import("./purchase_record_list_page")).PurchaseRecordListPage,
  ),
  route(
    Routes.purchaseRecordCreatePage,
    async () => (await import("./purchase_record_create_page")).PurchaseRecordCreatePage,
  ),
  route(
    Routes.purchaseRecordSelectPage,
    async () => (await import("./purchase_record_select_page")).PurchaseRecordSelectPage,
  ),
  route(
    Routes.purchaseRecordDetailPage,
    async () => (await import("./purchase_record_detail_page")).PurchaseRecordDetailPage,
  ),
  route(Routes.selectSupplierPage, async () => (await import("./select_supplier_page")).SelectSupplierPage),
  route(Routes.purchaseGoodsManagerPage, async () => (await goods()).PurchaseGoodsManagerPage),
  route(Routes.purchaseGoodsSearchPage, async () => (await goods()).PurchaseGoodsSearchPage),
  route(Routes.purchaseGoodsEditPage, async () => (await goods()).PurchaseGoodsEditPage),
  route(Routes.purchaseRecordGoodsEditPage, async () => (await goods()).PurchaseGoodsEditPage),
];
