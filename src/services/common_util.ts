import { Global, loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import * as DateUtil from "#/utils/date_util";
import { randomInt } from "#/utils/num_util";

/** A store of a list may be the head office itself; without one, the signed-in merchant is asked about. */
export const isHeadOfficeByCode = (store?: MerchantList | null) =>
  store ? store.merchantCode === String(store.merchantId) : Global.isHeadOffice;

/** A sales terminal with a printer of its own. */
export const isSUNMIPOS = () => Global.deviceBrand === "SUNMI" || Global.deviceBrand === "sunmi";

/** The time to the millisecond, and a random number behind it. */
function timeAndTail() {
  const now = new Date();
  const milliseconds = String(now.getMilliseconds()).padStart(3, "0");
  return `${DateUtil.formatDate(now, "yyyyMMddHHmmss")}${milliseconds}${randomInt(99_999)}`;
}
/** A new order number of at most 22 digits. */
export const getOrderNo22 = timeAndTail;
/** A new order number of at most 32 characters, which begins with the end of the merchant's code. */
export const getOrderNo32 = () => `${(loginInfo().merchantCode ?? "").slice(-10)}${timeAndTail()}`;

/** The code of a new brand or category. */
export const getCategoryCode = () => String(randomInt(9999));

/** A phone number whose middle is hidden, "-" for none. */
export const getSecureTextWithPhoneNum = (phone: string | null) =>
  phone ? phone.replace(/^(.{3,}?)\d{4}/, "$1****") : "-";

const PUSHED = ["微信", "支付宝", "会员卡", "银行卡", "现金", "云闪付", "翼支付", "组合支付"];
/** How a pushed payment was paid: its digit as text. */
export const getPushPayTypeName = (payType: string) => (/^\d$/.test(payType) && PUSHED[Number(payType)]) || "";
/** What is spoken when a payment was pushed. */
export const getPushPlayVoice = (payType: string, amount: string) => `${getPushPayTypeName(payType)}收款${amount}元`;

const COLLECTED = new Map([
  ["CASH", "现金"],
  ["BANK", "银行卡"],
  ["MPAY", "会员卡"],
  ["WXPAY", "微信"],
  ["ALIPAY", "支付宝"],
  ["UNIONPAY", "云闪付"],
]);
/** How a payment was collected; receipts and order lists use the names of PayUtil. */
export const getPayTypeName = (payType: string | null) => COLLECTED.get(payType ?? "") ?? "";
/** What is spoken when a payment was collected. */
export const getPlayVoice = (payType: string | null, amount: string) => `${getPayTypeName(payType)}收款${amount}元`;

export const SETTLEMENTS = ["临时指定", "指定账期", "指定日期", "货到付款"];
/** The code of a supplier's way to settle, 0 for any other text. */
export const getSettleType = (name: string) => Math.max(0, SETTLEMENTS.indexOf(name));
