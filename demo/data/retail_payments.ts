import type { Question } from "../answer";
import type { Member } from "./members";
import type { Bill, Takings } from "./retail_orders";

/** A "pay" request that has passed the common checks. */
export interface CodePayment extends Question {
  takings: Takings;
  /** Whose member code was shown. The amount leaves that balance by itself when the payment is made. */
  payer: Member | undefined;
}

/**
 * What "pay" does for an `orderType` other than a plain sale; a feature adds its own. Each gives the reason for a refusal, or the
 * function that books the payment when the money moves.
 */
export const PAY_PURPOSES = new Map<string, (payment: CodePayment) => string | (() => Bill)>();
