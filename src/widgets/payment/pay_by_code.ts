import type { Params } from "#/api/network/encrypt_util";
import * as Requests from "#/api/network/requests/retail_order";
import { codeOrOwn } from "#/api/request_data_factory";
import { isSuccess, ONLY_SUCCESS } from "#/common/base/base_presenter";
import { Global, loginInfo } from "#/global";
import type { PayResp } from "#/model/retail_order/pay_resp";
import { toast } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import { unlessFailed } from "#/services/lost_answer";
import { markOwnPayment } from "#/services/payment/own_payments";
import { type PayState, SLOWING } from "#/services/payment/payment_follower";
import { ownOperatorId } from "#/services/store_scope";
import { speak } from "#/services/tts/tts_manager";
import { collectPayment } from "./payment_dialog";

interface Bill {
  /** The store that collects; none or "" is the signed-in merchant. */
  merchantCode?: string | null;
  /** Makes the outTradeNo of one payment. */
  newNumber: () => string;
  /** What "pay" carries between "authCode" and "key", in its order. */
  fields: (outTradeNo: string) => Params;
  /** Called once for each payment that is made, also after its page has closed; it may close that page. `wasQueried`: a query found it. */
  onPaid: (reply: PayResp, how: { outTradeNo: string; wasQueried: boolean }) => unknown;
  /** An unknown outcome is spoken as well as shown. */
  speaksUnknown?: boolean;
}

const UNKNOWN = "支付检测失败，请与顾客确认交易结果！";
const CANCELLED = "顾客取消支付";
/** The backend has no code for a payment that the payer cancelled, only this message. */
const CANCELLED_MESSAGE = "支付失败，请撤销订单";

let bills = 0;

/**
 * Payment by the payer's code over the open API. Call it once for each scan page: the function that it returns charges a code, and
 * tells the user every outcome but "paid". After an unknown outcome, the next code is charged only if the user agrees.
 */
export function payByCode(bill: Bill): (authCode: string) => Promise<PayState> {
  const subject = `pay code ${++bills}`;
  let last: Attempt;
  return async (authCode) => {
    const state = await collectPayment({
      subject,
      start: () => {
        last = new Attempt(bill);
        return last.send(authCode);
      },
      ask: () => last.query(),
      waitsAfterLoss: SLOWING,
      texts: { unknown: UNKNOWN },
      onUnknown: () => {
        if (bill.speaksUnknown) speak(UNKNOWN);
        void last.followInBackground();
      },
    });
    // Only now, with the waiting dialog gone: `onPaid` may close the page, and a dialog that closes with it counts as giving up.
    if (state === "paid") last.reportPaid();
    return state;
  };
}

/** One code, charged under one number. */
class Attempt {
  private readonly login = loginInfo();
  private readonly merchantCode;
  private readonly outTradeNo: string;
  private outcome: "paid" | "refused" | null = null;
  private queries = 0;
  private isFollowed = false;
  /** The call of `onPaid`, from the payment's success until it has been made. */
  private report: (() => unknown) | null = null;

  constructor(private readonly bill: Bill) {
    this.merchantCode = codeOrOwn(bill.merchantCode);
    this.outTradeNo = bill.newNumber();
  }

  async send(authCode: string): Promise<PayState> {
    const { appId, key } = this.login;
    markOwnPayment(this.outTradeNo);
    const reply = await Requests.pay({
      appId,
      merchantCode: this.merchantCode,
      random: getOrderNo22(),
      authCode,
      ...this.bill.fields(this.outTradeNo),
      key,
      operatorId: ownOperatorId(),
    });
    if (isSuccess(reply, ONLY_SUCCESS)) return this.paid(reply, false);
    const state = reply.code !== "FAILED" ? "unknown" : reply.subCode === "USER_PAYING" ? "paying" : "refused";
    toast(reply.getErrMsg(), { centered: state === "refused" }); // otherwise the waiting dialog is about to stand there
    return state;
  }

  async query(): Promise<PayState> {
    if (this.outcome) return this.outcome;
    const { appId, operatorId, key } = this.login;
    const { merchantCode, outTradeNo } = this;
    this.queries++;
    const reply = await Requests.payQuery({ appId, merchantCode, operatorId, random: getOrderNo22(), outTradeNo, key });
    if (this.outcome) return this.outcome; // an overlapping query has told it
    if (this.isSignedOut) return "unknown";
    if (isSuccess(reply, ONLY_SUCCESS)) return this.paid(reply, true);
    if (reply.code !== "FAILED" || reply.getErrMsg() !== CANCELLED_MESSAGE) return "paying";
    this.outcome = "refused";
    toast(CANCELLED, { centered: true });
    speak(CANCELLED);
    return this.outcome;
  }

  /** The user has stopped waiting, but the payer may still confirm. A failed query ends it, or its toast would repeat for minutes. */
  async followInBackground() {
    if (this.isFollowed) return;
    this.isFollowed = true;
    while (this.queries < SLOWING.length) {
      await new Promise((resolve) => setTimeout(resolve, SLOWING[this.queries]! * 1000));
      if (this.isSignedOut || (await unlessFailed(this.query())) !== "paying") return;
    }
  }

  reportPaid() {
    const { report } = this;
    this.report = null;
    report?.();
  }

  private get isSignedOut() {
    return Global.loginResp !== this.login;
  }

  private paid(reply: PayResp, wasQueried: boolean) {
    this.outcome = "paid";
    this.report = () => this.bill.onPaid(reply, { outTradeNo: this.outTradeNo, wasQueried });
    if (this.isFollowed) this.reportPaid();
    return this.outcome;
  }
}
