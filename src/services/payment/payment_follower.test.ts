/*
 * Runs `collect` against scripted answers on a fake clock. A `payer` keeps one subject, "N1", and
 * its counters over several payments, so a payment that ends unknown affects the next one: the
 * earlier payment is looked up, then the user may be asked, and only then is the new one sent. The
 * counters for sending, queries, questions and open dialogs show which of these steps took place.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { endSession } from "#/global";
import { toast, toasts } from "#/overlay/toast";
import { RequestFailed, SignInRefused } from "#/utils/request_failed";
import { collect, isUnsettled, type PayState } from "./payment_follower";

type Answer = PayState | "lost" | "signed out" | "bug";
/**
 * Takes the answers in turn and repeats the last one for as long as it is asked. A `RequestFailed`
 * stands for a lost response, while the `TypeError` has to come through to the caller.
 */
const answer = async (answers: Answer[]): Promise<PayState> => {
  const next = answers.length > 1 ? answers.shift()! : answers[0]!;
  if (next === "lost") throw new RequestFailed("no answer");
  if (next === "signed out") throw new SignInRefused("sign in again");
  if (next === "bug") throw new TypeError("bug");
  return next;
};

/** Pays for one order again and again, as the answers come; `patience`: how many questions the user waits for. */
function payer({ again = true, patience = Number.POSITIVE_INFINITY } = {}) {
  const seen = { sent: 0, asked: 0, again: 0, waiting: 0 };
  // Does nothing until a dialog has opened, because the look-up before a payment counts towards
  // `patience` too.
  let leave = () => {};
  const pay = async (start: Answer, ...ask: Answer[]) => {
    const payment = collect(
      {
        subject: "N1",
        start: async (sending) => {
          // Records the payment before any answer, so that a lost response leaves something for
          // the next payment to look up.
          await sending();
          seen.sent += 1;
          return answer([start]);
        },
        ask: () => {
          seen.asked += 1;
          if (seen.asked >= patience) leave();
          return answer(ask);
        },
      },
      {
        again: async () => {
          seen.again += 1;
          return again;
        },
        wait: () => {
          seen.waiting += 1;
          return {
            left: new Promise<void>((resolve) => {
              leave = resolve;
            }),
            // Balances `wait`, so a count of 0 at the end of a test means that no dialog was left
            // open.
            end: () => {
              seen.waiting -= 1;
            },
          };
        },
      },
    );
    // The pauses between queries are timers, so the fake clock has to run while the payment is
    // awaited, or polling would never go on.
    return (await Promise.all([payment, vi.runAllTimersAsync()]))[0];
  };
  return { pay, seen };
}
beforeEach(() => {
  vi.useFakeTimers();
  endSession();
});

test("what the backend settles at once is asked for no further", async () => {
  const { pay, seen } = payer();
  // Each of these states settles the payment, so the next one starts without a look-up.
  for (const state of ["failed", "refused", "unpaid", "paid"] as const) expect(await pay(state, "lost")).toBe(state);
  expect(seen).toEqual({ sent: 4, asked: 0, again: 0, waiting: 0 });
});

test("a payment that the payer has to confirm is followed through lost answers to its end", async () => {
  const { pay, seen } = payer();
  expect(await pay("paying", "paying", "lost", "paying", "paid")).toBe("paid");
  // The lost answer is one of the four queries and does not stop the polling.
  expect(seen).toEqual({ sent: 1, asked: 4, again: 0, waiting: 0 });
});

test("a query for which the sign-in is not accepted ends the waiting, and proves nothing", async () => {
  const { pay, seen } = payer();
  expect(await pay("paying", "signed out")).toBe("unknown");
  expect(seen).toEqual({ sent: 1, asked: 1, again: 0, waiting: 0 });
  // The first payment is still unknown and its look-up says "paying", so the user is asked.
  await pay("paid", "paying");
  expect(seen.again).toBe(1);
});

test("a payment without an answer is looked up, and never sent again without a question", async () => {
  const { pay, seen } = payer();
  expect(await pay("lost", "lost")).toBe("unknown");
  expect(await pay("paid", "lost")).toBe("unknown"); // the look-up fails too
  // The second payment was not sent: it ended when its look-up got no answer.
  expect(seen.sent).toBe(1);
  // The look-up proves that the first payment succeeded, so its state is returned and nothing is
  // sent.
  expect(await pay("paid", "paid")).toBe("paid");
  expect(seen).toMatchObject({ sent: 1, again: 0 });

  expect(await pay("lost", "paying")).toBe("unknown");
  // Sent after the user agrees. Its failure removes its own record, but the first payment's record
  // stays, marked as replaced.
  expect(await pay("failed", "paying")).toBe("failed");
  expect(await pay("paid", "paying")).toBe("paid"); // the user has answered for the first one
  expect(seen).toMatchObject({ sent: 4, again: 1, waiting: 0 });
  expect(isUnsettled("N1")).toBe(false);

  await pay("lost", "paying");
  await pay("failed", "paying"); // instead of the first one
  expect(await pay("paid", "paid")).toBe("paid"); // which has succeeded after all
  expect(seen.sent).toBe(6);
});

test("who does not wait, and does not want to pay twice, sends nothing more", async () => {
  const { pay, seen } = payer({ again: false, patience: 3 });
  expect(await pay("paying", "paying")).toBe("unknown");
  expect(await pay("paid", "paying")).toBe("refused");
  // Three queries until the user leaves and one look-up before the second payment make four.
  expect(seen).toEqual({ sent: 1, asked: 4, again: 1, waiting: 0 });
});

test("a look-up that says failed or paying is not paid, and only proof of failure spares the question", async () => {
  const { pay, seen } = payer({ again: false });
  expect(await pay("lost", "failed")).toBe("failed");
  expect(await pay("lost", "paying")).toBe("unknown");
  expect(await pay("paid", "paying")).toBe("refused");
  // The look-up proves that the earlier payment failed, so this one is sent without a question, as
  // the third.
  expect(await pay("unpaid", "failed")).toBe("unpaid");
  expect(seen).toMatchObject({ sent: 3, again: 1 });
});

test("while the payer confirms, a lost connection is told once", async () => {
  const told = new Set<number | undefined>();
  const ask = async () => {
    toast("offline");
    told.add(toasts.current?.id);
    throw new RequestFailed("offline");
  };
  const wait = () => ({ left: new Promise(() => {}), end: () => {} });
  // Without a `subject` nothing is looked up or recorded. `left` never settles, so the queries run
  // through all 85 delays.
  const payment = collect({ start: async () => "paying", ask }, { wait, again: async () => false });
  await vi.runAllTimersAsync();
  expect(await payment).toBe("unknown");
  expect(told.size).toBe(2); // the one, and then none
});

test("a bug is not taken for a lost response", async () => {
  const { pay, seen } = payer();
  await expect(pay("bug", "paid")).rejects.toThrow("bug");
  // The payment above was recorded before its bug, so this one begins with a look-up, and the
  // error comes from that query.
  await expect(pay("paying", "bug")).rejects.toThrow("bug");
  expect(seen.waiting).toBe(0);
});
