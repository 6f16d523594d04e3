/*
 * Runs refundOnce against a fake till, to show that money goes out at most once even when
 * responses are lost. The helper below makes one attempt: it hands out numbers R1, R2 and so on,
 * records each number that is sent, and answers with success, a refusal or a lost response. What
 * refundOnce remembers of an unanswered refund carries over from one attempt to the next within a
 * test, so the order of the calls is what each test is about. The recorded numbers then tell a
 * retry, which repeats a number, from a new refund, which takes the next one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { postChange } from "#/api/network/network_helper";
import { confirm } from "#/common/widgets/comm_dialog";
import { BaseResp } from "#/model/base_resp";
import { fakeBackend, SIGNED_OUT } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { RequestFailed } from "#/utils/request_failed";
import { refundOnce } from "./refund_once";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));

let sent: (string | null)[];
/** The numbers that a look-up finds. */
let made: (string | null)[];
let numbers: number;
beforeEach(() => {
  signInAs();
  [sent, made, numbers] = [[], [], 0];
  // The user says no unless a test sets otherwise, so a refund that needs consent ends as
  // "refused". The reset also clears the recorded calls, on which the checks that nobody was asked
  // depend.
  vi.mocked(confirm).mockReset().mockResolvedValue(false);
});

/** Each refund comes after a restart, which must make no difference. */
async function refund(amount: number, reply: boolean | "lost", more: object = {}) {
  signInAs();
  const { state } = await refundOnce({
    subject: "order 1",
    content: amount,
    newNumber: () => `R${++numbers}`,
    send: async (number) => {
      sent.push(number);
      // Only a thrown RequestFailed stands for a lost response; returning false is an answer, and
      // settles the refund.
      if (reply === "lost") throw new RequestFailed("offline");
      return reply;
    },
    lookUp: async (number) => made.includes(number),
    ...more,
  });
  return state;
}

test("the number stays until it is answered, and belongs to its own subject", async () => {
  expect(await refund(10, false)).toBe("refused");
  expect(await refund(10, "lost")).toBe("unknown");
  expect(await refund(10, true, { subject: "order 2" })).toBe("done");
  expect(await refund(10, "lost")).toBe("unknown");
  expect(await refund(10, true)).toBe("done");
  expect(await refund(10, true)).toBe("done");
  // R1 was refused and so forgotten. R2 was lost twice and went out until it succeeded, while
  // order 2 took R3 in between. With R2 settled, the same content is a new refund, R4.
  expect(sent).toEqual(["R1", "R2", "R3", "R2", "R2", "R4"]);
  expect(confirm).not.toHaveBeenCalled();
});

test("a retry that only the sign-in stopped keeps the number", async () => {
  const { replies } = fakeBackend({ refund: SIGNED_OUT });
  const send = async (number: string | null) => {
    sent.push(number);
    return (await postChange(BaseResp, "refund", {})).code === "SUCCESS";
  };
  await refund(10, "lost");
  // An ordinary refusal of a retry would mark R1 as spent, and the next attempt would need
  // consent. Here wasSignInRefused keeps it usable.
  expect(await refund(10, false, { send })).toBe("refused");
  replies.refund = { code: "SUCCESS" };
  expect(await refund(10, true, { send })).toBe("done");
  expect(sent).toEqual(["R1", "R1", "R1"]);
  expect(confirm).not.toHaveBeenCalled();
});

test("an order that another till has refunded is refunded only once it has been seen so", async () => {
  let refunded: number | null = 0;
  // The array keeps a null sum apart from a null reply, which would mean that the order could not
  // be read. flat() lets refundsOf take both the bare number and the array.
  const from = (seen: number | null) => ({
    from: { order: seen, read: async () => [refunded], refundsOf: (order: unknown) => [order].flat() },
  });
  expect(await refund(10, "lost", from(0))).toBe("unknown");
  refunded = 40;
  // The content still matches R1, but the order read just before sending shows 40 instead of 0, so
  // nothing is sent.
  expect(await refund(10, true, from(0))).toBe("changed");
  expect(sent).toEqual(["R1"]);
  vi.mocked(confirm).mockResolvedValue(true);
  expect(await refund(10, true, from(40))).toBe("done"); // a new refund, under a new number
  refunded = null;
  // A null sum agrees with any other, here 50, so it does not count as a change.
  expect(await refund(10, true, from(50))).toBe("done");
  expect(await refund(10, true, { from: { ...from(50).from, read: async () => null } })).toBe("refused");
  expect(sent).toEqual(["R1", "R2", "R3"]);
});

test("a lost refund that turns out to have been made stops the next attempt, once", async () => {
  await refund(10, "lost");
  made = ["R1"];
  // The look-up comes before the search for a retry, so even equal content is not sent again.
  expect(await refund(10, true)).toBe("earlier");
  expect(await refund(10, true)).toBe("done");
  expect(sent).toEqual(["R1", "R2"]);
});

test.each([
  ["another amount", () => refund(10, "lost"), 20, {}],
  ["a refused retry", () => refund(10, "lost").then(() => refund(10, false)), 10, {}],
  ["no look-up", () => refund(10, "lost"), 20, { lookUp: undefined }],
  [
    "a look-up that fails",
    () => refund(10, "lost"),
    20,
    { lookUp: () => Promise.reject(new RequestFailed("offline")) },
  ],
  ["no number", () => refund(10, "lost", { newNumber: undefined }), 10, { newNumber: undefined }],
])("while a refund is unknown, a new one needs the user's consent: %s", async (_, before, amount, more) => {
  await before();
  sent = [];
  expect(await refund(amount, true, more)).toBe("refused");
  expect(sent).toEqual([]);
  vi.mocked(confirm).mockResolvedValue(true);
  expect(await refund(amount, true, more)).toBe("done");
  expect(sent).toHaveLength(1);
  // The case without a number sends null, so the check is on what must not be reused.
  expect(sent).not.toContain("R1");
});
