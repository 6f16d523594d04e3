import { Global } from "#/global";
import { payName } from "#/resource/pay_names";
import * as DateUtil from "#/utils/date_util";
import { writeJson } from "#/utils/json";
import { randomInt } from "#/utils/num_util";

/** A new trade number of 31 or 32 characters: time, end of the merchant's code, five digits. null when nobody is signed in. */
export function createOrderNo() {
  const code = Global.loginResp?.merchantCode;
  if (code == null) return null;
  const merchant = code.length > 10 ? code.slice(-10) : code.slice(4);
  const digits = String(randomInt(100_000)).padStart(5, "0");
  return `${DateUtil.formatDate(new Date(), "yyyyMMddHHmmssSSS")}${merchant}${digits}`;
}

/** Tells the open API which device and app a payment or refund comes from. */
export const appMarks = () => ({
  appExtNo: Global.deviceNo,
  appVersion: Global.appVersion,
  appSource: "601",
  appType: "6",
  orderSource: "12",
});

/** How a retail order was paid. */
export const getPayTypeName = (payType: string | null) => payName("retailOrder", payType);

/** Formats a "yyyyMMddHHmmss" time for display. Any other text is returned unchanged. */
export const getFormatPayTime = (payTime: string | null) => DateUtil.yMdHmsToDateStr(payTime) || payTime;

export const isRefundOrder = (refundType: unknown) => String(refundType) === "1";

const STATES = new Map([
  ["NOTPAY", "订单未支付"],
  ["REFUND", "订单已退款"],
  ["CLOSED", "订单已关闭"],
  ["REVOKED", "订单已撤销"],
]);
const stateText = (isRefund: boolean, state: string | null, paid: string) =>
  state === "SUCCESS" ? (isRefund ? "退款成功" : paid) : (STATES.get(state ?? "") ?? "");
/** A retail order's state, as worded on its detail page. */
export const getOrderStatus = (isRefund: boolean, state: string | null) =>
  stateText(isRefund, state, "订单已确认，交易完成");
/** A retail order's state, in the shorter wording of lists. */
export const getOrderListStatus = (isRefund: boolean, state: string | null) => stateText(isRefund, state, "已支付");

/** Indexed by order type, then by order source. */
const SOURCES: Record<number, string>[] = [
  ["支付码牌", "收款插件", "APP", "接口", "银行卡", "小程序", "押金 "],
  ["线上充值", "预存开卡", "手动充值", "营销赠送"],
  ["付费卡", "付费等级"],
  ["优惠券", "次卡", "礼品卡"],
  { 0: "商城", 1: "外卖", 2: "堂食", 3: "扫码购", 4: "拼团", 5: "秒杀", 12: "堂食" },
  ["线上支付"],
  ["码牌", "插件", "APP", "接口", "银行卡", "小程序"],
];
/** Where a retail order came from. */
export const getNewSiOrderSourceName = (orderType: number | null, orderSource: number | null) =>
  SOURCES[orderType ?? -1]?.[orderSource ?? -1] ?? "";

/** What a refund needs to know of an order's line. */
interface GoodsLine {
  goodsId: string | null;
  goodsName: string | null;
  quantity: number | null;
  goodsWeight: string | null;
  price: number | null;
  discountAmount: number | null;
  goodsType: number | null;
}
const WEIGHED = 3;

/** The `chosen` lines as the JSON text of a refund request; null if either list is missing or empty. */
export function getGoodsDetail(chosen: readonly boolean[] | null, lines: readonly GoodsLine[] | null) {
  if (!chosen?.length || !lines?.length) return null;
  return writeJson(
    lines
      .filter((_, i) => chosen[i])
      .map(({ goodsId, goodsName, quantity, goodsWeight, price, discountAmount, goodsType }) => ({
        goodsId,
        goodsName,
        quantity: goodsType === WEIGHED ? null : quantity,
        goodsWeight: goodsType === WEIGHED ? goodsWeight : null,
        price,
        discountAmount,
        coupons: null,
        goodsType,
        refundCnt: 0,
        refundAmt: 0,
      })),
  );
}
