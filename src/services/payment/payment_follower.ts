import { takeBackFailure } from "#/api/network/network_helper";
import { onSessionEnd } from "#/global";
import { unlessFailed } from "#/services/lost_answer";

/**
 * The state of a payment. refused: it was not taken (cancelled, for instance), and the user has been told why. paying: the payer
 * still has to confirm it. unknown: there is no proof either way.
 */
export type PayState = "paid" | "unpaid" | "failed" | "refused" | "paying" | "unknown";

export interface Payment {
  /**
   * What is being paid for, such as an order number. If its last payment has an unknown outcome, the next one first queries it with
   * `ask`, and needs the user's consent if it is still unknown. Omit it where payments are independent of each other.
   */
  subject?: string;
  /** Sends the payment. A `RequestFailed` from it means that the response was lost. */
  start: () => Promise<PayState>;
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

/** The subjects whose last payment has an unknown outcome. */
const unsettled = new Set<string>();
onSessionEnd(() => unsettled.clear());

export const isUnsettled = (subject: string) => unsettled.has(subject);
/** Marks a subject as having an unknown payment, as when a cart with one has become an order. */
export const markUnsettled = (subject: string) => void unsettled.add(subject);

/** Takes a payment and polls until it is settled or the user stops waiting. It is never sent a second time without asking. */
export async function collect(payment: Payment, view: PaymentView): Promise<PayState> {
  const { subject } = payment;
  if (subject === undefined) return send(payment, view);
  const state = (isUnsettled(subject) && (await settleLast(subject, payment, view))) || (await send(payment, view));
  if (state === "paid") unsettled.delete(subject);
  if (state === "unknown") unsettled.add(subject);
  return state;
}

/** Checks the subject's unknown last payment. Returns the final outcome, or null if a new payment may be sent. */
async function settleLast(subject: string, { ask }: Payment, view: PaymentView): Promise<PayState | null> {
  const last = await unlessFailed(ask());
  if (last === null) return "unknown";
  if (last === "paid") return last;
  if (last === "paying" || last === "unknown") return (await view.again()) ? null : "refused";
  unsettled.delete(subject);
  return null;
}

async function send(payment: Payment, view: PaymentView): Promise<PayState> {
  const state = (await unlessFailed(payment.start())) ?? "unknown";
  const isLost = state === "unknown";
  if (!isLost && state !== "paying") return state;
  const found = await poll(payment, view, isLost);
  if (found === "paid") takeBackFailure();
  return found;
}

async function poll(payment: Payment, view: PaymentView, isLost: boolean): Promise<PayState> {
  const { ask, waits = SLOWING, waitsAfterLoss = AFTER_LOSS } = payment;
  const waiting = view.wait(isLost);
  const left = waiting.left.then(() => "unknown" as const);
  try {
    for (const seconds of isLost ? waitsAfterLoss : waits) {
      const pause = new Promise<null>((resolve) => setTimeout(() => resolve(null), seconds * 1000));
      const state = (await Promise.race([left, pause])) ?? (await Promise.race([left, unlessFailed(ask())]));
      if (state !== null && state !== "paying") return state;
    }
    return "unknown";
  } finally {
    waiting.end();
  }
}
