import { takeBackFailure } from "#/api/network/network_helper";
import { withoutRepeats } from "#/overlay/toast";
import { getOrderNo22 } from "#/services/common_util";
import { unlessFailed } from "#/services/lost_answer";
import { amend, forget, isKnown, recall, recalled, remember, type Unanswered } from "#/services/unanswered";
import { SignInRefused } from "#/utils/request_failed";

/**
 * The state of a payment. refused: it was not taken (cancelled, for instance), and the user has been told why. paying: the payer
 * still has to confirm it. unknown: there is no proof either way.
 */
export type PayState = "paid" | "unpaid" | "failed" | "refused" | "paying" | "unknown";

/** Await it just before the request goes out, so that the payment is known even if the app is closed before the response. */
export type Sending = () => Promise<unknown>;

export interface Payment {
  /**
   * What is being paid for, such as an order number. If its last payment has an unknown outcome, the next one first queries it with
   * `ask`, and needs the user's consent if it is still unknown. Omit it where payments are independent of each other.
   */
  subject?: string;
  /** The cart's `meal`, for `takeOverUnsettled`. */
  meal?: string | undefined;
  /** Sends the payment. A `RequestFailed` from it means that the response was lost. */
  start: (sending: Sending) => Promise<PayState>;
  /** Queries the payment that was sent last. It must return "paying" for as long as the state may still change. */
  ask: () => Promise<PayState>;
  /** The delay before each query while the payer has to confirm, in seconds. */
  waits?: readonly number[];
  /** The delays to use instead after a lost response. */
  waitsAfterLoss?: readonly number[];
}

/** The dialogs that are shown during a payment. */
export interface PaymentView {
  /** Opens the waiting dialog. `isLost`: no response came. `left` settles when the user stops waiting. */
  wait: (isLost: boolean) => { readonly left: Promise<unknown>; end(): void };
  /** Asks the user whether to pay again, although the last payment may have succeeded. */
  again: () => Promise<boolean>;
}

/** 85 queries in about three minutes, slowing down. */
export const SLOWING: readonly number[] = [0, ...Array(20).fill(1), ...Array(24).fill(2), ...Array(40).fill(3)];
export const AFTER_LOSS = [0, 1, 2];

const PAYMENT = "payment";
interface Remembered {
  /** The user has agreed to pay again although the outcome is unknown, and need not be asked about it once more. */
  isReplaced: boolean;
  meal?: string | undefined;
}

/** Whether an earlier payment of the subject has an unknown outcome. Not to be asked before `collect` has begun. */
export const isUnsettled = (subject: string) => isKnown(PAYMENT, subject);
/** Marks a subject as having an unknown payment. */
export const markUnsettled = (subject: string, meal?: string) =>
  remember<Remembered>(PAYMENT, subject, { isReplaced: false, meal });
/** The unknown payments of one subject are now another's, as when a cart has become an order. */
export const moveUnsettled = (from: string, to: string) =>
  Promise.all(recalled(PAYMENT, from).map((one) => amend({ ...one, subject: to })));

const CART = "cart ";
/** The subject of a cart's payment while there is no order number yet. */
export const newCartKey = () => CART + getOrderNo22();

/**
 * The unknown payments for the same meal are now this cart's, so that its next payment asks the user about them. `ask` first queries those
 * that have an order of their own: one that is paid or has failed is forgotten, and any other keeps that order's number.
 */
export async function takeOverUnsettled(meal: string, cart: string, ask: (orderNo: string) => Promise<PayState>) {
  for (const one of await recall<Remembered>(PAYMENT)) {
    if (one.content.meal !== meal && one.subject !== cart) continue;
    const number = one.number ?? (one.subject.startsWith(CART) ? null : one.subject);
    const state = number && (await unlessFailed(ask(number)));
    const isOpen = state !== "paid" && state !== "failed";
    if (isOpen && number === one.subject) await markUnsettled(number); // its own bill may still be open in another window
    await (isOpen ? amend({ ...one, subject: cart, number }) : forget(one));
  }
}

/** Takes a payment and polls until it is settled or the user stops waiting. It is never sent a second time without asking. */
export async function collect(payment: Payment, view: PaymentView): Promise<PayState> {
  const { subject, meal } = payment;
  if (subject === undefined) return send(payment, view);
  const earlier = await recall<Remembered>(PAYMENT, subject);
  const doubted = earlier.filter(({ content }) => !content.isReplaced);
  if (earlier.length) {
    const last = await unlessFailed(payment.ask());
    if (last === null) return "unknown";
    if (last === "paying" || last === "unknown") {
      if (doubted.length && !(await view.again())) return "refused";
    } else {
      await forget(...earlier);
      if (last === "paid") return last;
      doubted.splice(0);
    }
  }

  const sent: Unanswered[] = [];
  const sending = async () => {
    for (const one of doubted) await amend({ ...one, content: { ...one.content, isReplaced: true } });
    sent.push(await markUnsettled(subject, meal));
  };
  const state = await send(payment, view, sending);
  if (state !== "unknown") await forget(...sent);
  if (state === "paid") await forget(...earlier);
  return state;
}

async function send(payment: Payment, view: PaymentView, sending: Sending = async () => {}): Promise<PayState> {
  const state = (await unlessFailed(payment.start(sending))) ?? "unknown";
  const isLost = state === "unknown";
  if (!isLost && state !== "paying") return state;
  const found = await withoutRepeats(() => poll(payment, view, isLost));
  if (found === "paid") takeBackFailure();
  return found;
}

/** A query for which the sign-in was not accepted ends the waiting: the further ones would tell nothing either. */
export function unknownIfSignedOut(error: unknown) {
  if (error instanceof SignInRefused) return "unknown" as const;
  throw error;
}

async function poll(payment: Payment, view: PaymentView, isLost: boolean): Promise<PayState> {
  const { ask, waits = SLOWING, waitsAfterLoss = AFTER_LOSS } = payment;
  const waiting = view.wait(isLost);
  const left = waiting.left.then(() => "unknown" as const);
  try {
    for (const seconds of isLost ? waitsAfterLoss : waits) {
      const pause = new Promise<null>((resolve) => setTimeout(() => resolve(null), seconds * 1000));
      const state =
        (await Promise.race([left, pause])) ??
        (await Promise.race([left, unlessFailed(ask().catch(unknownIfSignedOut))]));
      if (state !== null && state !== "paying") return state;
    }
    return "unknown";
  } finally {
    waiting.end();
  }
}
