import * as Requests from "#/api/network/requests/print";
import { createOwnRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import * as ShopOrderPrintHelper from "#/services/print/shop_order_print_helper";

export { printReceipt } from "#/services/print/print_util";

/** Fetches a new mall order. Returns a function that prints it, or null after a refusal. */
export async function fetchOrder(orderNo: string) {
  const reply = await Requests.getTakeoutOrderDetails(createOwnRequest({ orderNo }));
  const order = okOrToast(reply, ONLY_SUCCESS) ? reply.result : null;
  if (!order) return null;
  order.orderMallGoodsList = order.goodsList ?? order.orderMallGoodsList;
  return () => ShopOrderPrintHelper.orderPrint(order, { isNetWorkPrint: false });
}
