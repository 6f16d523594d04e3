import { Global, loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { PAY_NAMES, payName } from "#/resource/pay_names";
import * as DateUtil from "#/utils/date_util";
import { randomInt } from "#/utils/num_util";

/**
 * Whether an entry of a store list is the head office itself; without a store, whether the signed-in merchant is. The row that this app
 * adds for it has no id, and is known by its code.
 */
export const isHeadOfficeByCode = (store?: MerchantList | null) =>
  store
    ? store.merchantCode === String(store.merchantId) || store.merchantCode === Global.loginResp?.appId
    : Global.isHeadOffice;

/** Whether this is a SUNMI terminal, which has a built-in printer. */
export const isSUNMIPOS = () => Global.deviceBrand === "SUNMI" || Global.deviceBrand === "sunmi";

/** The current time to the millisecond, followed by a random number. */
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

/** Masks the middle of a phone number. Returns "-" if there is none. */
export const getSecureTextWithPhoneNum = (phone: string | null) =>
  phone ? phone.replace(/^(.{3,}?)\d{4}/, "$1****") : "-";

/** The name of the payment method in a push message, where `payType` is a single digit. */
export const getPushPayTypeName = (payType: string) =>
  (/^\d$/.test(payType) && PAY_NAMES.pushed[Number(payType)]) || "";
/** The voice announcement for a payment that arrives by push. */
export const getPushPlayVoice = (payType: string, amount: string) => `${getPushPayTypeName(payType)}收款${amount}元`;

/** The name of a payment method in voice announcements. Receipts and order lists use the names in pay_util.ts. */
export const getPayTypeName = (payType: string | null) => payName("collected", payType);
/** The voice announcement for a payment collected on this device. */
export const getPlayVoice = (payType: string | null, amount: string) => `${getPayTypeName(payType)}收款${amount}元`;

export const SETTLEMENTS = ["临时指定", "指定账期", "指定日期", "货到付款"];
/** The code of a supplier's settlement method; 0 for an unknown name. */
export const getSettleType = (name: string) => Math.max(0, SETTLEMENTS.indexOf(name));
