import { onSessionEnd } from "#/global";

/**
 * How a payment stands. refused: the backend did not take it, and the user has been told why. paying: the payer still has to confirm it.
 * unknown: nobody can tell.
 */
export type PayState = "paid" | "unpaid" | "failed" | "refused" | "paying" | "unknown";

export interface Payment {
  /**
   * What is paid for. A second payment for the same first learns what became of the one before. It is asked anew at the end: what was
   * placed with its payment may have got its number only then.
   */
  subject: () => string;
  /** Sends it. It is called once; what it throws means that no answer came. */
  start: () => Promise<PayState>;
  /** Asks how it stands: "paying" as long as that may change. */
  ask: () => Promise<PayState>;
  /** The seconds before each question while the payer has to confirm. */
  waits?: readonly number[];
}

/** What the user sees of it. */
export interface PaymentView {
  /** It has to be waited for; `isLost`: because no answer came. `left` settles when nobody waits any more. */
  wait: (isLost: boolean) => { readonly left: Promise<unknown>; end(): void };
  /** Whether to pay again, although the payment before may have been made. */
  again: () => Promise<boolean>;
}

/** Each question comes a little later than the one before. */
const SLOWING = [0, ...Array(20).fill(1), ...Array(24).fill(2), ...Array(40).fill(3)];
/** After an answer that did not come, the next ones soon show what happened. */
const AFTER_LOSS = [0, 1, 2];

/** What may have been paid without anybody knowing. */
const unsettled = new Set<string>();
onSessionEnd(() => unsettled.clear());

/** Takes a payment and follows it until it is settled, or nobody waits any more. Nothing is ever sent a second time unasked. */
export async function collect(payment: Payment, view: PaymentView): Promise<PayState> {
  const subject = payment.subject();
  const state = await settle(payment, view, unsettled.has(subject));
  if (state === "paid") unsettled.delete(subject);
  if (state === "unknown") unsettled.add(payment.subject());
  return state;
}

async function settle(payment: Payment, view: PaymentView, isRepeated: boolean): Promise<PayState> {
  if (isRepeated) {
    const before = await payment.ask().catch(() => null);
    if (before === null) return "unknown";
    if (before === "paid") return before;
    if (!(await view.again())) return "refused";
  }
  const answer = await payment.start().catch(() => "unknown" as const);
  const isLost = answer === "unknown";
  return isLost || answer === "paying" ? follow(payment, view, isLost) : answer;
}

async function follow({ ask, waits = SLOWING }: Payment, view: PaymentView, isLost: boolean): Promise<PayState> {
  const waiting = view.wait(isLost);
  const left = waiting.left.then(() => "unknown" as const);
  try {
    for (const seconds of isLost ? AFTER_LOSS : waits) {
      const pause = new Promise((resolve) => setTimeout(resolve, seconds * 1000));
      const state = await Promise.race([left, pause.then(ask).catch(() => "paying" as const)]);
      if (state !== "paying") return state;
    }
    return "unknown";
  } finally {
    waiting.end();
  }
}
