import type { Params } from "#/api/network/encrypt_util";
import * as Requests from "#/api/network/requests/franchise";
import { ofHeadOffice } from "#/api/request_data_factory";
import { ANY_SUCCESS, isSuccess, ONLY_SUCCESS, okOrNotMoved, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { FranchiseBean } from "#/model/franchise/franchise_fee";
import { tellOutcome } from "#/overlay/toast";
import { isUnsettled, type PayState, type Sending } from "#/services/payment/payment_follower";
import { storeOrAll } from "#/services/store_scope";
import { forget, isKnown, recall, recalled, remember } from "#/services/unanswered";
import { amountText } from "#/utils/money";
import { collectPayment } from "#/widgets/payment/payment_dialog";
import type { ListQuery } from "#/widgets/record_list/declaration";

/** The seconds before each of the 20 queries of a payment. */
const WAITS: readonly number[] = [0, ...Array(19).fill(3)];

/** The orders that this device has seen paid. Their detail can lag behind. */
const PAID = "paid fee";
/** Orders whose queried trade may belong to an earlier attempt. A query returns an order's latest trade, but not its pay code. */
const UNCONFIRMED = "unconfirmed fee";

export const wasPaidHere = async (orderNo: string | null) => (await recall(PAID, String(orderNo))).length > 0;

export async function queryRecordList({ store, text, startDate, endDate }: ListQuery, currentPage: number) {
  const reply = await Requests.shopManageFeeList({
    ...ofHeadOffice(),
    merchantCode: storeOrAll(store),
    orderNo: text,
    startTime: startDate,
    endTime: endDate,
    currentPage,
    pageSize: 20,
  });
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.result?.items) : null;
}

export async function queryOrderDetail(orderNo: string | null) {
  const reply = await Requests.shopManageFeeDetail({ ...ofHeadOffice(), orderNo });
  return okOrToast(reply, ONLY_SUCCESS) ? reply.result : null;
}

export async function saveShopManageFee(fee: Params) {
  const reply = await Requests.shopManageFeeSave({ ...ofHeadOffice(), ...fee });
  return okOrToast(reply, ANY_SUCCESS) && reply;
}

const askForTrade = (orderNo: string | null) =>
  Requests.manageFeePayQuery({ coreMerchantNo: loginInfo().appId, orderNo });

/** Has the backend check an order's payment; true when the order is worth reloading. */
export const onceManageFeePayQuery = async (orderNo: string | null) =>
  isSuccess(await askForTrade(orderNo), ANY_SUCCESS);

/** Charges a pay code and follows the trade. The user is told every outcome but "paid"; `amount` is then what was received. */
export async function manageFeePay(
  { orderNo, merchantCode, totalAmount }: FranchiseBean,
  authCode: string,
  onSend?: () => void,
) {
  let amount = amountText(totalAmount, { format: "plain", absent: "" });
  const subject = `fee ${orderNo}`;
  const isUnconfirmed = () => isKnown(UNCONFIRMED, subject);
  const confirm = () => forget(...recalled(UNCONFIRMED, subject));
  let hasEarlier = true;

  async function start(sending: Sending): Promise<PayState> {
    hasEarlier = isUnsettled(subject);
    if (!isUnconfirmed()) await remember(UNCONFIRMED, subject, null);
    await sending();
    onSend?.();
    const reply = await Requests.manageFeePay({
      coreMerchantNo: loginInfo().appId,
      shopNo: merchantCode,
      payAmount: totalAmount,
      authCode,
      orderNo,
    });
    if (!okOrNotMoved(reply, ANY_SUCCESS, totalAmount)) return "refused";
    if (reply.trade?.isSuccess === "F") {
      tellOutcome("failed", reply.result?.returnMessage || "支付失败", totalAmount);
      return "refused";
    }
    await confirm();
    return "paying";
  }

  async function ask(): Promise<PayState> {
    const reply = await askForTrade(orderNo);
    const { trade } = reply;
    // A query that fails says nothing about the money.
    if (!isSuccess(reply, ANY_SUCCESS) || trade?.isSuccess !== "S" || !trade.tradeStatus) return "unknown";
    if (trade.tradeStatus === "paying") {
      // A trade in progress is this attempt's, unless an earlier attempt is still unsettled.
      if (!hasEarlier) await confirm();
      return "paying";
    }
    if (trade.tradeStatus !== "success") return isUnconfirmed() ? "paying" : "unpaid";
    if (isUnconfirmed() && (await wasPaidHere(orderNo))) return "unknown";
    amount = trade.totalAmount || amount;
    return "paid";
  }

  const state = await collectPayment({
    subject,
    amount: totalAmount,
    start,
    ask,
    waits: WAITS,
    waitsAfterLoss: WAITS,
    texts: {
      unpaid: "顾客未完成支付，请重新扫码",
      unknown: "没有收到支付结果，顾客可能已经付款。请在订单详情中核对，不要直接重复收款。",
    },
  });
  if (state === "paid") await remember(PAID, String(orderNo), null);
  return { state, amount };
}
