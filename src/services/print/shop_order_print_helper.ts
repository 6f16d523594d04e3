import * as Requests from "#/api/network/requests/print";
import { createOwnRequest } from "#/api/request_data_factory";
import { loginInfo } from "#/global";
import type { ShopOrderPrintBean } from "#/model/shop/shop_order_print_bean";
import type { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { toast } from "#/overlay/toast";
import * as controller from "#/platform/bluetooth_controller";
import { isIOS } from "#/platform/device";
import * as SharedPreHelper from "#/services/sharedpre_helper";
import { printTakeoutReceive } from "./print_util";

/** Ticket titles by delivery type. */
const TITLES = new Map([
  [0, "外卖配送单(自配送)"],
  [1, "外卖自提单"],
  [2, "外卖配送单(同城配送)"],
  [5, "外卖配送单(鸥屿配送)"],
]);

/** The content of a mall order's ticket. `copyLabel` is filled in for each copy. */
export const obtainPrinterBean = (order: ShopOrderTakeout, printType: number): ShopOrderPrintBean => ({
  copyLabel: "",
  printType,
  reprintLabel: printType === 1 ? "补打" : "",
  title: printType === 2 ? "外卖退单凭证" : (TITLES.get(order.deliveryType ?? -1) ?? ""),
  expectTime: order.expectTime ?? "",
  pickupCode: order.pickupCode,
  createTime: order.createTime ?? "",
  orderRemark: order.orderRemark ?? "",
  goodsList: order.orderMallGoodsList ?? [],
  refundGoodsList: order.refundOrderMallGoodsList ?? [],
  packageFee: order.packageFee,
  deliveryFeeAmount: order.deliveryFeeAmount,
  memberTotalAmount: order.mermberTotalAmount,
  otherTotalAmount: order.otherTotalAmount,
  couponTotalAmount: order.couponTotalAmount,
  activityTotalAmount: order.activityTotalAmount,
  totalAmount: order.totalAmount,
  receiptAmount: order.receiptAmount,
  payType: order.payType ?? "",
  receiveName: order.receiveName ?? "",
  receiveTel: order.receiveTel ?? "",
  receiveAddress: order.receiveAddress ?? "",
  orderNo: order.orderNo ?? "",
  deliveryType: order.deliveryType,
  fetchCode: order.fetchCode ?? "",
  refundAmount: order.refundAmount,
});

/** Caps the copies, so that a typo in the settings does not use up the paper. */
export const MOST_COPIES = 9;

/** The copies that the print settings ask for, by their labels. */
export async function chosenCopies() {
  const settings = await SharedPreHelper.getInstance();
  return [
    settings.getBool("enable_takeout_print_business") !== false && "商家联",
    settings.getBool("enable_takeout_print_customer") !== false && "顾客联",
  ].filter((copy) => copy !== false);
}

/**
 * Prints a mall order according to the print settings: the store's copies, then the customer's. `printType` is 1 for a reprint and
 * 2 for a refund voucher. Unless `isNetWorkPrint` is false, the cloud printer prints it too.
 */
export async function orderPrint(order: ShopOrderTakeout, { isNetWorkPrint = true, printType = 0 } = {}) {
  if (isIOS) void controller.invoke("printShop", { ...order.toJson(), merchantName: loginInfo().merchantName });
  const copies = await chosenCopies();
  if (!copies.length) {
    toast("请在打印设置中打开小票开关！");
    return;
  }
  const settings = await SharedPreHelper.getInstance();
  const count = Math.min(settings.getInt("enable_takeout_print_count") ?? 1, MOST_COPIES);
  const ticket = obtainPrinterBean(order, printType);
  for (const copyLabel of copies) {
    for (let i = 0; i < count; i++) printTakeoutReceive({ ...ticket, copyLabel }, i);
  }
  if (isNetWorkPrint) void Requests.networkPrint(createOwnRequest({ orderNo: order.orderNo }));
}
