import * as Requests from "#/api/network/requests/print";
import { createOwnRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { PrintFactory } from "#/services/print/custom_bluetooth_print";
import * as ShopOrderPrintHelper from "#/services/print/shop_order_print_helper";
import { tellUnprinted } from "#/services/print/unprinted";
import { RequestFailed } from "#/utils/request_failed";

export { printReceipt } from "#/services/print/print_util";

const isPrintedHere = async () => PrintFactory.isInUse() && (await ShopOrderPrintHelper.chosenCopies()).length > 0;

const nothing = () => {};

/**
 * Fetches a new mall order, and returns what prints it. It rejects with `RequestFailed` when the order does not come; asking again is
 * quiet, and done only where it would be printed.
 */
export async function fetchOrder(orderNo: string, isRepeated: boolean): Promise<() => unknown> {
  const request = createOwnRequest({ orderNo });
  if (isRepeated && !(await isPrintedHere())) return nothing;
  const reply = await Requests.getTakeoutOrderDetails(request, { quiet: isRepeated });
  if (!okOrToast(reply, ONLY_SUCCESS)) {
    if (await isPrintedHere()) void tellUnprinted(orderNo);
    return nothing;
  }
  const order = reply.result;
  if (!order) throw new RequestFailed(`no order ${orderNo}`);
  order.orderMallGoodsList = order.goodsList ?? order.orderMallGoodsList;
  return () => ShopOrderPrintHelper.orderPrint(order, { isNetWorkPrint: false });
}
