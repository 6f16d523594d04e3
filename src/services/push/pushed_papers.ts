import * as Requests from "#/api/network/requests/print";
import { createOwnRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { toast } from "#/overlay/toast";
import * as ShopOrderPrintHelper from "#/services/print/shop_order_print_helper";

export { printReceipt } from "#/services/print/print_util";

/** Fetches a new mall order. Returns a function that prints it, or null after the user has been told why there is none. */
export async function fetchOrder(orderNo: string) {
  const reply = await Requests.getTakeoutOrderDetails(createOwnRequest({ orderNo }));
  if (!okOrToast(reply, ONLY_SUCCESS)) return null;
  const order = reply.result;
  if (!order) {
    toast("未查到新订单，小票没有打印");
    return null;
  }
  order.orderMallGoodsList = order.goodsList ?? order.orderMallGoodsList;
  return () => ShopOrderPrintHelper.orderPrint(order, { isNetWorkPrint: false });
}
