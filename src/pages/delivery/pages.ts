/*
 * Ties the delivery routes to their pages. Each page is imported only when its loader is called,
 * so listing the routes here loads none of them.
 */
import { route } from "#/router/path";
import { Routes } from "#/router/routes";

/**
 * Shared by the last two routes, which open the same page for editing a line. A change to it
 * therefore reaches both.
 */
const linePage = async () => (await import("./goods/delivery_goods")).DeliveryGoodsEditPage;

export default [
  route(
    Routes.deliveryRecordListPage,
    async () => (await import("./delivery_record_list_page")).DeliveryRecordListPage,
  ),
  route(
    Routes.deliveryRecordCreatePage,
    async () => (await import("./delivery_record_create_page")).DeliveryRecordCreatePage,
  ),
  route(
    Routes.deliveryRelationOrderPage,
    async () => (await import("./delivery_relation_order_page")).DeliveryRelationOrderPage,
  ),
  route(
    Routes.deliveryRecordSelectPage,
    async () => (await import("./delivery_record_select_page")).DeliveryRecordSelectPage,
  ),
  route(
    Routes.deliveryRecordDetailPage,
    async () => (await import("./delivery_record_detail_page")).DeliveryRecordDetailPage,
  ),
  route(Routes.deliveryGoodsEditPage, linePage),
  route(Routes.deliveryRecordGoodsEditPage, linePage),
];
