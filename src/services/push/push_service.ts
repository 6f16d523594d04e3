import { cateringInfo, Global, loginInfo } from "#/global";
import { CYPushResp, PushResp } from "#/model/push/push_resp";
import { isIOS } from "#/platform/device";
import * as notifications from "#/platform/notifications";
import * as push from "#/platform/push";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { getPushPlayVoice } from "#/services/common_util";
import { isFirstTime } from "#/services/payment/own_payments";
import { PrintFactory } from "#/services/print/custom_bluetooth_print";
import * as TtsManager from "#/services/tts/tts_manager";
import { readJson } from "#/utils/json";
import { realText } from "#/utils/num_util";

/** Starts the push service. Called once, at start-up. */
export function initPush() {
  void push.start(receive);
  void notifications.onTap((payload) => void selectNotification(payload));
}

const aliasOf = (merchantCode: string | null) => (merchantCode ?? "").replaceAll("_", "");

/** Subscribes this device to the pushes of the signed-in catering merchant. */
export const setupCateringGeTuiWithType = () => void push.bindAlias(aliasOf(cateringInfo().merchantCode));
/** Subscribes this device to the pushes of the signed-in retail merchant. */
export const setupGeTuiWithType = () => void push.bindAlias(aliasOf(loginInfo().merchantCode));
/** Unsubscribes this device from all merchants' pushes. */
export const unbindAlias = () => void push.bindAlias(null);

/** 0: signed in, 1: signed out. */
export const setPushMode = (mode: number) => void push.setMode(mode);
export const resetBadge = () => void push.resetBadge();

/** The catering editions whose push messages have the catering format. All others use the retail format. */
const CATERING_VERSIONS = new Set(["4", "16", "3", "11", "15"]);

/** A push is dropped while signed out, and when it can't be read. */
function receive({ kind, payload }: push.Push) {
  if (!Global.loginResp) return;
  const catering = Global.cateringLoginResp?.data;
  if (kind === "message" && !catering) return;
  if (kind === "message" && CATERING_VERSIONS.has(catering?.version ?? "")) {
    const info = readable(() => CYPushResp.fromJson(readJson(payload)));
    if (info?.orderNo) handleCateringPushInfo(info);
  } else {
    const info = readable(() => PushResp.fromJson(readJson(payload)));
    // A catering order's notification would be read as a payment of 0.
    if (info?.orderNo) handlePushInfo(info);
  }
}

function readable<T>(read: () => T): T | null {
  try {
    return read();
  } catch {
    return null;
  }
}

const REFUND = "您有一笔退款订单，请及时处理";
const NEW_TAKEAWAY = "您有一笔新的外卖订单，请及时处理";
const NEW_DINE_IN = "您有一笔新的堂食订单，请及时处理";
const NEW_MALL = "您有一笔新的商城订单，请及时处理";

const isRefund = (orderNo: string | null) => orderNo?.startsWith("SHTR") ?? false;

/** Maps a push's payment method to the code that receipts use. */
const PAY_TYPES: Record<number, string> = { 0: "WXPAY", 1: "ALIPAY", 2: "MPAY", 5: "UNIONPAY" };

/** A message of the retail or the mall backend: a takeaway order of the mall, its refund, or a payment. */
export function handlePushInfo({ orderNo, orderSource, orderType, payType, totalAmount, tradeTime }: PushResp) {
  const { merchantCode } = loginInfo();
  const isExpected = PrintFactory.isInUse();
  if (orderSource === 2 && [4, 5, 6].includes(orderType)) {
    if (isRefund(orderNo)) {
      if (Global.enableTakeoutVoicePlay) TtsManager.speak(REFUND);
      showNotificationWithNoSound(REFUND);
      return;
    }
    if (Global.enableTakeoutVoicePlay) showNotificationCustomSound(NEW_TAKEAWAY);
    else showNotificationWithNoSound(NEW_TAKEAWAY);
    print(orderNo!, ({ printOrder }) => printOrder(orderNo!, merchantCode, isExpected));
    return;
  }
  const text = getPushPlayVoice(String(payType), realText(totalAmount));
  showNotificationWithNoSound(text);
  if (Global.enableReceiptSpeak && isFirstTime(orderNo, "spoken")) TtsManager.speak(text);
  if (isIOS) return; // iOS can print only from a full order record
  if (!isFirstTime(orderNo, "printed")) return;
  print(orderNo!, ({ printReceipt }) => {
    if (Global.loginResp?.merchantCode !== merchantCode) return; // signed out meanwhile
    printReceipt(totalAmount, PAY_TYPES[payType] ?? "", orderNo!, { payTime: tradeTime });
  });
}

let last: Promise<unknown> = Promise.resolve();

/** What prints is loaded when first needed, and called in the order of the pushes. If it does not come, the order is named instead. */
function print(orderNo: string, work: (papers: typeof import("./pushed_papers")) => void) {
  last = last
    .then(() => import("./pushed_papers"))
    .then(work, () => PrintFactory.isInUse() && PrintFactory.tickets.lose(orderNo));
}

/** A message of the catering backend: an order, its refund, or a payment. */
export function handleCateringPushInfo({ orderNo, orderType, payType, orderAmt }: CYPushResp) {
  const announce = [
    showNotificationDineInSound,
    showNotificationTakeawaySound,
    () => showNotificationCustomSound(NEW_MALL),
  ][orderType];
  if (!announce) {
    const text = getPushPlayVoice(String(payType), realText(orderAmt));
    showNotificationWithNoSound(text);
    if (isFirstTime(orderNo, "spoken")) TtsManager.speak(text);
  } else if (!isRefund(orderNo)) {
    announce();
  } else if (Global.enableTakeoutVoicePlay) {
    TtsManager.speak(REFUND);
  }
}

/** The payload of notifications with a sound, which a tap passes to `selectNotification`. */
const CLICK = "click";
const NAME = "your channel name";

const show = (channel: notifications.Channel, title: string, payload: string | null = CLICK) =>
  void notifications.show(channel, title, payload).catch(() => {}); // the user may have blocked notifications

export const showNotificationDineInSound = () =>
  show({ id: "1001", name: NAME, sound: "dining_list_order", iosSound: "前奏堂食单.wav" }, NEW_DINE_IN);
export const showNotificationTakeawaySound = () =>
  show({ id: "1002", name: NAME, sound: "delivery_order", iosSound: "前奏外卖单.wav" }, NEW_TAKEAWAY);
export const showNotificationCustomSound = (title: string) =>
  show({ id: "1003", name: NAME, sound: "takeaway", iosSound: "takeaway.wav" }, title);
export const showNotificationWithNoSound = (title: string) =>
  show({ id: "silent channel id", name: "silent channel name" }, title, null);

/** A notification was tapped. */
export async function selectNotification(payload: string | null) {
  if (payload === CLICK && Global.loginResp) await Application.push(Routes.shopMain);
}
