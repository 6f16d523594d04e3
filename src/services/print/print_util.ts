import * as Requests from "#/api/network/requests/print";
import { loginInfo } from "#/global";
import { LineText } from "#/model/device/line_text";
import type { OrderGoods } from "#/model/retail_order/order_goods";
import type { ShopOrderPrintBean } from "#/model/shop/shop_order_print_bean";
import { getGoodsSpecVal, type ShopOrderGoods } from "#/model/shop/shop_order_takeout";
import * as controller from "#/platform/bluetooth_controller";
import { isIOS } from "#/platform/device";
import { payName } from "#/resource/pay_names";
import { getPayTypeName } from "#/services/pay_util";
import { getNowDateStr, yMdHmsToDateStr } from "#/utils/date_util";
import { type Amount, moneyText } from "#/utils/money";
import { randomInt, realText } from "#/utils/num_util";
import { isEmpty } from "#/utils/string_tool";
import { PrintFactory } from "./custom_bluetooth_print";
import { createDashedLine, createGoodsLine, createGoodsTitle, createSpace, fitRow } from "./print_format_helper";

const price = (amount: Amount) => moneyText(amount, { format: "real" });

const label = (content: string) => new LineText({ content });
const centred = (content: string) => new LineText({ content, align: 1 });
const title = (content: string) => new LineText({ content, align: 1, weight: 1, width: 1, height: 1 });
const spacer = () => centred("");
const rule = () => centred("-".repeat(31));

/** A line, or an empty value that is skipped. */
type Line = LineText | false | 0 | null | undefined;

/**
 * Prints a ticket on the Bluetooth printer, if one is in use. It is laid out when its turn has come, with the time of that moment. The
 * same `paper` of an order waits for the printer only once.
 */
const print = (orderNo: string, paper: unknown, lines: () => Line[]) =>
  PrintFactory.isInUse() &&
  PrintFactory.printReceipt(orderNo, paper, () => ({
    config: {},
    data: lines()
      .filter((line): line is LineText => line instanceof LineText)
      .map((line) => line.toJson()),
  }));

/** Has the cloud printer print its own ticket for an order or a refund. */
function printCloudTicket(order: { refundNo?: string; orderNo: string; refundAmount?: number }) {
  const { appId, merchantCode, key } = loginInfo();
  return Requests.feiePrintTicket({ appId, merchantCode, random: randomInt(10_000), ...order, key });
}

const goodsTable = (goods?: OrderGoods[] | null) =>
  goods?.length
    ? [
        label(createGoodsTitle()),
        centred(createDashedLine()),
        ...goods.map((one) =>
          label(
            createGoodsLine(
              realText(one.getReceiptAmount()),
              String(one.quantity ?? 0),
              one.goodsName ?? "",
              one.price === null ? null : realText(one.price),
            ),
          ),
        ),
      ]
    : [];

interface Details {
  /** The raw order, for iOS, which does its own layout. */
  json?: Record<string, unknown>;
  orderGoodsList?: OrderGoods[] | null;
  /** When it was paid or refunded. Defaults to now. */
  payTime?: string | null;
  remark?: string | null;
}

/** Prints the receipt of a payment. A `reprint` is also sent to the cloud printer. */
export function printReceipt(
  amount: number,
  payType: string,
  orderNo: string,
  {
    json,
    orderGoodsList,
    payTime,
    remark,
    discountAmount,
    refundAmount,
    reprint = false,
  }: Details & { discountAmount?: number | null; refundAmount?: number | null; reprint?: boolean } = {},
) {
  if (reprint) void printCloudTicket({ orderNo });
  const { merchantName, operatorName } = loginInfo();
  if (isIOS) {
    if (json) void controller.invoke("againPrintNomarlOrder", { ...json, merchantName });
    return;
  }
  const now = getNowDateStr();
  print(orderNo, `${orderNo} ${amount}`, () => [
    title(reprint ? "收款单据补打" : "收款单据"),
    spacer(),
    title(merchantName ?? ""),
    spacer(),
    label(`订单号：${orderNo}`),
    label(`付款时间：${payTime ?? now}`),
    label(`打印时间：${getNowDateStr()}`),
    label(`门店：${merchantName ?? ""}`),
    label(`操作员：${operatorName ?? ""}`),
    rule(),
    ...goodsTable(orderGoodsList),
    label(`订单金额：${realText(amount)}`),
    label(`${getPayTypeName(payType)}支付：${realText(amount)}`),
    discountAmount && label(`优惠金额：${realText(discountAmount)}`),
    refundAmount && label(`退款金额：${realText(Math.abs(refundAmount))}`),
    rule(),
    label(`备注：${remark ?? ""}`),
    rule(),
    centred("谢谢惠顾"),
  ]);
}

/** Reprints the receipt of a refund, on the cloud printer too. The amount may be negative. */
export function printRefundReceipt(
  refundAmount: number,
  payType: string,
  refundNo: string,
  orderNo: string,
  { json, orderGoodsList, payTime, remark }: Details = {},
) {
  void printCloudTicket({ refundNo, orderNo, refundAmount });
  const { merchantName, operatorName } = loginInfo();
  if (isIOS) void controller.invoke("againPrintRefundOrder", { ...json, merchantName, payType });
  const now = getNowDateStr();
  print(refundNo, refundNo, () => [
    title("退款单据补打"),
    spacer(),
    title(merchantName ?? ""),
    spacer(),
    label(`退款单号：${refundNo}`),
    label(`原收款单号：${orderNo}`),
    label(`退款时间：${payTime ?? now}`),
    label(`打印时间：${getNowDateStr()}`),
    label(`门店：${merchantName ?? ""}`),
    label(`操作员：${operatorName ?? ""}`),
    rule(),
    ...goodsTable(orderGoodsList),
    label(`${getPayTypeName(payType)}退款：${realText(Math.abs(refundAmount))}`),
    rule(),
    label(`备注：${remark ?? ""}`),
    rule(),
    centred("谢谢惠顾"),
  ]);
}

const REFUND_VOUCHER = 2;
// How a mall order reaches its customer.
const FETCHED = 1;
const BY_CITY_COURIER = 2;

/** A line's specification: without it, two bowls of one dish in two sizes read alike. */
const specOf = ({ spec }: ShopOrderGoods) =>
  isEmpty(spec) ? "" : getGoodsSpecVal(spec.trim()).replace(/^【\s*|\s*】$/g, "");
const discountOf = ({ discountAmount, goodsPrice }: ShopOrderGoods) =>
  discountAmount !== null && discountAmount > 0
    ? `优惠${realText(discountAmount)}元${goodsPrice === null ? "" : `,原价${realText(goodsPrice)}元`}`
    : "";

const orderedNote = (goods: ShopOrderGoods) => {
  const notes = [discountOf(goods), specOf(goods)].filter(Boolean);
  return notes.length ? `[${notes.join("，")}]` : "";
};
const refundedNote = (goods: ShopOrderGoods) => specOf(goods) && `(${specOf(goods)})`;

const goodsBlock = (heading: string, goods: ShopOrderGoods[], noteOf: (goods: ShopOrderGoods) => string) =>
  goods.length
    ? [
        label(heading),
        ...goods.flatMap((one) => [
          label((one.goodsName ?? "") + noteOf(one)),
          label(
            fitRow(
              `${createSpace(18)}*${one.goodsQuantity ?? 0}${one.goodsPrice === null ? "" : `${createSpace(4)}${price(one.goodsPrice)}`}`,
            ),
          ),
        ]),
        rule(),
      ]
    : [];

/** One copy of a mall order's ticket, or of its refund voucher. `copy` counts those with the same label. */
export function printTakeoutReceive(order: ShopOrderPrintBean, copy = 0) {
  const { copyLabel, reprintLabel, deliveryType, deliveryFeeAmount, receiptAmount } = order;
  const { merchantName } = loginInfo();
  const isVoucher = order.printType === REFUND_VOUCHER;
  const amount = (name: string, value: number | null) =>
    value !== null && value > 0 && label(`${name}:${price(value)}`);
  // Two refunds of one order can be alike.
  const paper = isVoucher ? order : `${order.orderNo} ${copyLabel} ${copy}`;
  print(order.orderNo, paper, () => [
    (copyLabel || reprintLabel) !== "" && title(`${reprintLabel}(${copyLabel})`),
    title(order.title),
    title(merchantName ?? ""),
    spacer(),
    deliveryType === FETCHED && label(`自提时间:${order.expectTime}`),
    deliveryType === FETCHED && label(`取货码:${order.fetchCode}`),
    deliveryType === BY_CITY_COURIER && label(`取货码:${order.pickupCode || "--"}`),
    label(`下单时间:${yMdHmsToDateStr(order.createTime)}`),
    label(`备注:${order.orderRemark || "无"}`),
    rule(),
    ...(isVoucher ? [] : goodsBlock("商品名称          数量    单价", order.goodsList, orderedNote)),
    ...goodsBlock("退款商品名称        数量    单价", order.refundGoodsList, refundedNote),
    label(`包装费:${price(order.packageFee)}`),
    deliveryType !== FETCHED && deliveryFeeAmount !== null && label(`配送费:${price(deliveryFeeAmount)}`),
    amount("退款金额", order.refundAmount),
    label(`总计:${price(order.totalAmount)}`),
    amount("优惠券优惠", order.couponTotalAmount),
    amount("活动优惠", order.activityTotalAmount),
    amount("会员优惠", order.memberTotalAmount),
    amount("其他优惠", order.otherTotalAmount),
    rule(),
    ...(isVoucher || receiptAmount === null
      ? []
      : [label(`(${payName("mallTicket", order.payType)})${realText(receiptAmount)}元`), rule()]),
    label(`姓名：${order.receiveName}`),
    label(`电话：${order.receiveTel}`),
    label(`地址：${order.receiveAddress}`),
    rule(),
    label(`单号：${order.orderNo}`),
    label(`打印日期:${getNowDateStr()}`),
    centred("谢谢惠顾"),
  ]);
}
