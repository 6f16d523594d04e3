import type { Params } from "#/api/network/encrypt_util";
import * as Requests from "#/api/network/requests/retail_order";
import { isSuccess, ONLY_SUCCESS, refusalOf } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import { tellOutcome, toast } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import { markOwnPayment } from "#/services/payment/own_payments";
import { SLOWING } from "#/services/payment/payment_follower";
import { ownOperatorId } from "#/services/store_scope";
import { type Bill, payOnce } from "./pay_once";

export interface CodeBill extends Bill {
  /** The caller's own fields of the "pay" request. They are sent in this order, between "authCode" and "key". */
  fields: (outTradeNo: string) => Params;
  /** Called just before the code goes out. */
  onSend?: () => void;
}

/** Charges the payer's code over the open API, and shows the outcome to the user. */
export const payByCode = (bill: CodeBill, authCode: string) =>
  payOnce(bill, {
    waits: SLOWING,
    async send(outTradeNo) {
      const { appId, key } = loginInfo();
      markOwnPayment(outTradeNo);
      bill.onSend?.();
      const reply = await Requests.pay({
        appId,
        merchantCode: bill.merchantCode,
        random: getOrderNo22(),
        authCode,
        ...bill.fields(outTradeNo),
        key,
        operatorId: ownOperatorId(),
      });
      if (isSuccess(reply, ONLY_SUCCESS)) return reply;
      const state = reply.code !== "FAILED" ? "unknown" : reply.subCode === "USER_PAYING" ? "paying" : "refused";
      if (state === "refused") tellOutcome("failed", refusalOf(reply), bill.amount);
      else toast(reply.getErrMsg());
      return state;
    },
  });
