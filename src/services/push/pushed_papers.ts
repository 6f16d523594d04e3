import * as Requests from "#/api/network/requests/print";
import { createOwnRequest } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { Global } from "#/global";
import { unlessFailed } from "#/services/lost_answer";
import { PrintFactory } from "#/services/print/custom_bluetooth_print";
import * as ShopOrderPrintHelper from "#/services/print/shop_order_print_helper";
import { PATIENCE } from "#/services/print/ticket_queue";
import { pause } from "#/utils/pause";

export { printReceipt } from "#/services/print/print_util";

/** How long an order that is slow to come holds up those after it, in ms. */
const TURN = 5000;
/** Details that were lost are asked for again this often, in ms. */
const INTERVAL = 10_000;

let last: Promise<unknown> = Promise.resolve();
/** The orders on their way, since a push can come again before its order is printed. */
const awaited = new Set<string>();

/**
 * Fetches a new mall order, and prints it after those whose messages came before. `isExpected` if the printer was in use when the message
 * came: the order is then asked for again, and named if it cannot be printed.
 */
export function printOrder(orderNo: string, merchantCode: string | null, isExpected: boolean) {
  if (awaited.has(orderNo)) return;
  awaited.add(orderNo);
  const printed = fetchAndPrint(orderNo, merchantCode, isExpected)
    .catch((error) => void Promise.reject(error)) // the next one still prints
    .finally(() => awaited.delete(orderNo));
  last = Promise.race([printed, pause(TURN)]);
}

async function fetchAndPrint(orderNo: string, merchantCode: string | null, isExpected: boolean) {
  const before = last;
  const start = Date.now();
  for (let isRepeated = false; !isRepeated || (isExpected && Date.now() - start < PATIENCE); isRepeated = true) {
    if (isRepeated) await pause(INTERVAL);
    const login = Global.loginResp;
    if (!login) continue; // the next cashier is about to sign in
    if (login.merchantCode !== merchantCode) return;
    const request = Requests.getTakeoutOrderDetails(createOwnRequest({ orderNo }), { quiet: isRepeated });
    const reply = await unlessFailed(request);
    await before;
    if (Global.loginResp !== login) continue;
    if (isExpected && !PrintFactory.isInUse()) break; // the user does without the printer
    if (reply && !okOrToast(reply, ONLY_SUCCESS)) break;
    const order = reply?.result;
    if (!order) continue;
    order.orderNo ??= orderNo;
    order.orderMallGoodsList = order.goodsList ?? order.orderMallGoodsList;
    return ShopOrderPrintHelper.orderPrint(order, { isNetWorkPrint: false });
  }
  if (isExpected && (await ShopOrderPrintHelper.chosenCopies()).length) PrintFactory.tickets.lose(orderNo);
}
