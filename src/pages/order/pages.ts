import { route } from "#/router/path";
import { Routes } from "#/router/routes";

export default [
  route(Routes.order, async () => (await import("./order_page")).OrderPage),
  route(Routes.orderFilter, async () => (await import("./order_filter_page")).OrderFilterPage),
  route(Routes.orderDetail, async () => (await import("./order_detail_page")).OrderDetailPage),
  route(Routes.orderRefund, async () => (await import("./order_refund_page")).OrderRefundPage),
  route(Routes.orderRefundGoods, async () => (await import("./order_refund_goods_page")).OrderRefundGoodsPage),
  route(Routes.orderRefundMoney, async () => (await import("./order_refund_money_page")).OrderRefundMoneyPage),
  route(Routes.orderRefundConfirm, async () => (await import("./order_refund_confirm_page")).OrderRefundConfirmPage),
  route(Routes.orderRefundDetail, async () => (await import("./order_refund_detail_page")).OrderRefundDetailPage),
  route(Routes.scanCodeRefund, async () => (await import("./scan_code_refund_page")).ScanCodeRefundPage),
];
