import { route } from "#/router/path";
import { Routes } from "#/router/routes";

const goods = () => import("./goods/return_goods");

export default [
  route(Routes.returnGoodsPage, async () => (await import("./return_record_page")).ReturnRecordPage),
  route(
    Routes.returnRecordDetailPage,
    async () => (await import("./return_record_detail_page")).ReturnRecordDetailPage,
  ),
  route(Routes.returnAddPage, async () => (await import("./return_add_page")).ReturnAddPage),
  route(Routes.returnSelectPage, async () => (await import("./return_select_page")).ReturnSelectPage),
  route(
    Routes.returnRelationOrderPage,
    async () => (await import("./return_relation_order_page")).ReturnRelationOrderPage,
  ),
  route(Routes.returnGoodsManagerPage, async () => (await goods()).ReturnGoodsManagerPage),
  route(Routes.returnSearchGoodsPage, async () => (await goods()).ReturnSearchGoodsPage),
  route(Routes.returnGoodsEditPage, async () => (await goods()).ReturnGoodsEditPage),
];
