import { wasSignInRefused } from "#/api/network/network_helper";
import * as Requests from "#/api/network/requests/retail_order";
import { isSuccess, ONLY_SUCCESS } from "#/common/base/base_presenter";
import { confirm } from "#/common/widgets/comm_dialog";
import { Global, loginInfo, onSessionEnd } from "#/global";
import type { PayResp } from "#/model/retail_order/pay_resp";
import { withMask } from "#/overlay/loading_mask";
import { tellOutcome } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import { unlessFailed } from "#/services/lost_answer";
import { type PayState, unknownIfSignedOut } from "#/services/payment/payment_follower";
import { speak } from "#/services/tts/tts_manager";
import { amend, forget, recall, remember, timeOf, type Unanswered } from "#/services/unanswered";
import { countChange } from "#/utils/changes";
import { holding } from "#/utils/guarded";
import { cents, moneyText } from "#/utils/money";
import { pause } from "#/utils/pause";
import { collectPayment } from "./payment_dialog";

export interface Paid {
  reply: PayResp;
  outTradeNo: string;
  /** The success came from a status query, not from the reply to the payment itself. */
  wasQueried: boolean;
}

/** An amount that a page wants paid over the open API. */
export interface Bill {
  /** What the dialogs call this kind of payment. */
  what: "收款" | "充值" | "扣减";
  /** The key under which unsettled payments are grouped: `collection ${merchantCode}` or `member ${memberId}`. */
  subject: string;
  amount: number;
  merchantCode: string | null;
  /** Makes the outTradeNo of one payment. */
  newNumber: () => string;
  /** Whether the page that started the payment is still waiting for it. */
  isOpen: () => boolean;
  /** Announces the payment by voice or prints it. Called once, however late the success is discovered. */
  announce?: (paid: Paid) => void;
  successText: (paid: Paid) => string;
  /** Called when the bill is paid, so that the page can finish. */
  onPaid: () => unknown;
  /** Called when the payment turns out to have succeeded after its page has closed. */
  onPaidLater?: () => unknown;
  /** Also announces an unknown outcome by voice. */
  speaksUnknown?: boolean;
}

/** A payment method: how the request is sent, and how often its status is polled. */
export interface Way {
  /** Sends the payment. Resolves to the reply on success; otherwise it shows the backend's message and resolves to the state. */
  send: (outTradeNo: string) => Promise<PayResp | PayState>;
  /** The delay before each status query, in seconds. */
  waits: readonly number[];
  /** A retry reuses the unanswered payment's number, so the backend counts it once. Not possible with pay codes, which change. */
  keepsNumber?: boolean;
}

const UNKNOWN = "支付检测失败，请与顾客确认交易结果！";
const CANCELLED = "顾客取消支付";
/** The backend has no code for a payment that the payer cancelled, only this message. */
const CANCELLED_MESSAGE = "支付失败，请撤销订单";
/** How long a new payment waits for the status queries of earlier ones, in ms. */
const PATIENCE = 5000;
/** How long an equal payment counts as a retry, in ms. Under the old number, a new one would not be booked. */
const RETRY = 30 * 60 * 1000;

/** What is remembered of a payment until its outcome is known and the user has been told. */
interface Sent extends Pick<Bill, "what" | "amount" | "merchantCode">, Pick<Way, "keepsNumber"> {
  /** The backend has refused a retry under its number, and would refuse every further one. */
  isNumberSpent?: true;
  /** The user has agreed to pay again although its outcome is unknown, so no later payment asks about it. */
  isReplaced?: true;
}
const TRADE = "trade";

/** The remembered payments of this session, by their entries' keys. Their pages may still be open, and hear of a late success. */
const followed = new Map<string, Attempt>();
/** The payment that the user is making now. */
let current: Attempt | null = null;
onSessionEnd(() => {
  followed.clear();
  current = null;
});

/**
 * Takes a payment and shows its outcome. Unsettled payments of the same subject are queried first. If one has succeeded, the user
 * is told, and the same amount is charged again only if they agree. Resolves to "earlier" if they accept the earlier payment
 * instead.
 */
export const payOnce = (bill: Bill, way: Way): Promise<PayState | "earlier"> =>
  holding(async () => {
    const { what, amount, merchantCode } = bill;
    current = new Attempt({ what, amount, merchantCode, keepsNumber: way.keepsNumber }, bill);
    try {
      return await pay(current, bill, way);
    } finally {
      current = null;
    }
  });

async function pay(attempt: Attempt, bill: Bill, way: Way): Promise<PayState | "earlier"> {
  const remembered = await recall<Sent>(TRADE, bill.subject);
  const earlier = remembered.map((entry) => followed.get(entry.key) ?? new Attempt(entry.content, null, entry));
  const open = earlier.filter((one) => one.outcome === null);
  if (open.length) await withMask(() => Promise.race([Promise.all(open.map((one) => one.query())), pause(PATIENCE)]));

  const doubted: Attempt[] = [];
  for (const one of earlier) {
    const isSame = one.sent.what === bill.what && cents(one.sent.amount) === cents(bill.amount);
    if (one.outcome === null && isSame && !one.sent.isReplaced) doubted.push(one);
    if (one.outcome !== "paid") continue;
    const goesOn = await askAfterPaid(one, bill, isSame);
    await one.settle();
    if (goesOn) continue;
    if (!isSame) return "refused";
    one.announce(bill);
    bill.onPaid();
    return "earlier";
  }
  const last = doubted[doubted.length - 1];
  if (last && !(await askAfterUnknown(last, bill))) return "refused";
  // An earlier payment may have succeeded while the dialog was open. The user did not agree to pay twice, so start over.
  if (doubted.some((one) => one.outcome === "paid")) return pay(attempt, bill, way);

  const retried = way.keepsNumber ? doubted.find((one) => one.canBeRetried) : undefined;
  // The user has answered for these. They are still queried, and told if they succeed after all.
  for (const one of doubted) if (one !== retried) await one.note({ isReplaced: true });
  const state = await collectPayment({
    amount: bill.amount,
    start: () => attempt.send(bill, way, retried),
    ask: () => attempt.query(),
    waits: way.waits,
    waitsAfterLoss: way.waits,
    texts: { unknown: UNKNOWN },
    onUnknown: () => {
      if (bill.speaksUnknown) speak(UNKNOWN);
      void attempt.followInBackground(way.waits);
    },
  });
  // This must wait until the waiting dialog has closed: `onPaid` may close the page, which would close that dialog as if the user
  // had given up.
  attempt.tell();
  if (state === "paid") for (const one of doubted) if (one.outcome === null) await one.settle();
  return state;
}

function askAfterPaid({ name, sent: { what } }: Attempt, next: Bill, isSame: boolean) {
  const amount = moneyText(next.amount);
  return confirm(
    `${name}已成功。${isSame ? `还要再${next.what} ${amount} 吗？` : `本次${next.what} ${amount} 尚未发起。`}`,
    {
      title: `上一笔${what}已成功`,
      okButton: `${isSame ? "再次" : "继续"}${next.what}`,
      cancelButton: isSame ? `不再${next.what}` : "取消",
      danger: isSame,
      canCancel: false,
    },
  );
}

const askAfterUnknown = ({ name, sent: { what } }: Attempt, next: Bill) =>
  confirm(`${name}没有收到结果，可能已经成功。请先与顾客核对，确定重新${what} ${moneyText(next.amount)} 吗？`, {
    title: `上一笔${what}结果未知`,
    okButton: `重新${what}`,
    danger: true,
  });

/** One payment, sent under one number. */
class Attempt {
  outcome: "paid" | "refused" | null = null;
  private readonly login = loginInfo();
  private queries = 0;
  private isFollowed = false;
  /** It is no longer remembered. */
  private isSettled = false;
  /** A successful payment that has not been shown to the user yet. */
  private untold: Paid | null = null;

  /** `bill` is null for a payment from before the sign-in, whose page is gone. */
  constructor(
    public sent: Sent,
    private readonly bill: Bill | null,
    private entry: Unanswered | null = null,
  ) {}

  /** How messages refer to this payment once the user has moved on. */
  get name() {
    const { what, amount } = this.sent;
    return `上一笔${what} ${moneyText(amount)}（${this.entry && timeOf(this.entry)}）`;
  }

  /** Whether the same payment can go out again under its number. */
  get canBeRetried() {
    const isRecent = Date.now() - (this.entry?.time ?? 0) < RETRY;
    return !!this.sent.keepsNumber && !this.sent.isNumberSpent && isRecent;
  }

  async send(bill: Bill, way: Way, retried?: Attempt): Promise<PayState> {
    const outTradeNo = retried?.outTradeNo ?? bill.newNumber();
    await this.remember(bill.subject, outTradeNo);
    const reply = await way.send(outTradeNo).catch((error) => {
      retried?.giveWay();
      throw error;
    });
    // A refusal says nothing about the earlier request under this number: that one stays unknown.
    if (reply === "refused") {
      await this.settle();
      if (!wasSignInRefused()) await retried?.note({ isNumberSpent: true });
    } else retried?.giveWay();
    return typeof reply === "string" ? reply : this.paid(reply, false);
  }

  /** Queries the payment's status. It stays "paying" until the backend confirms an outcome, also when the query fails. */
  async query(): Promise<PayState> {
    if (this.outcome) return this.outcome;
    const { appId, operatorId, key } = this.login;
    const { outTradeNo } = this;
    const { merchantCode } = this.sent;
    this.queries++;
    const reply = await unlessFailed(
      Requests.payQuery({ appId, merchantCode, operatorId, random: getOrderNo22(), outTradeNo, key }).catch(
        unknownIfSignedOut,
      ),
    );
    if (this.outcome) return this.outcome; // an overlapping query has already settled it
    if (this.isSignedOut || reply === "unknown") return "unknown";
    if (reply && isSuccess(reply, ONLY_SUCCESS)) return this.paid(reply, true);
    if (reply?.code !== "FAILED" || reply.getErrMsg() !== CANCELLED_MESSAGE) return "paying";
    this.outcome = "refused";
    void this.settle();
    if (this.isEarlier) tellOutcome("failed", `${this.name}未支付，${CANCELLED}`);
    else {
      tellOutcome("failed", CANCELLED, this.sent.amount);
      speak(CANCELLED);
    }
    return this.outcome;
  }

  /** Keeps polling after the user has stopped waiting, since the payer may still confirm. */
  async followInBackground(waits: Way["waits"]) {
    this.isFollowed = true;
    while (this.queries < waits.length) {
      await pause(waits[this.queries]! * 1000);
      if (this.isSignedOut || (await this.query()) !== "paying") return;
    }
  }

  /**
   * Reports a successful payment, once. If the user has moved on, it stays remembered: a toast can be missed, so the next
   * payment mentions it again in a dialog.
   */
  tell() {
    const { untold: paid, bill } = this;
    if (!paid || !bill) return;
    this.announce(bill);
    if (!this.isEarlier) {
      void this.settle();
      tellOutcome("done", bill.successText(paid), bill.amount);
      bill.onPaid();
      return;
    }
    if (this.isSettled) void this.remember(bill.subject, this.outTradeNo);
    tellOutcome("done", `${this.name}已成功`);
    if (!bill.isOpen()) bill.onPaidLater?.();
  }

  /** Announces the payment as the given page does it, unless that has been done. */
  announce(bill: Bill) {
    if (this.untold) bill.announce?.(this.untold);
    this.untold = null;
  }

  /** Adds to what is remembered, so that it outlives a restart. */
  async note(more: Pick<Sent, "isNumberSpent" | "isReplaced">) {
    this.sent = { ...this.sent, ...more };
    if (!this.entry || this.isSettled) return;
    this.entry = { ...this.entry, content: this.sent };
    await amend(this.entry);
  }

  async settle() {
    if (!this.entry || this.isSettled) return;
    this.isSettled = true;
    followed.delete(this.entry.key);
    await forget(this.entry);
  }

  private async remember(subject: string, outTradeNo: string) {
    this.entry = await remember(TRADE, subject, this.sent, outTradeNo);
    this.isSettled = false;
    followed.set(this.entry.key, this);
  }

  /** Retires this attempt, because a retry with the same number has replaced it. */
  private giveWay() {
    this.outcome ??= "refused";
    void this.settle();
  }

  private get outTradeNo() {
    return this.entry?.number ?? "";
  }

  /** The user has moved on, to another page or another payment. */
  private get isEarlier() {
    return current !== this && (current !== null || !this.bill?.isOpen());
  }

  private get isSignedOut() {
    return Global.loginResp !== this.login;
  }

  private paid(reply: PayResp, wasQueried: boolean) {
    this.outcome = "paid";
    this.untold = { reply, outTradeNo: this.outTradeNo, wasQueried };
    countChange();
    if (this.isFollowed) this.tell();
    return this.outcome;
  }
}
