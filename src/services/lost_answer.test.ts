import { beforeEach, expect, test, vi } from "vitest";
import { postChange } from "#/api/network/network_helper";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { BaseResp } from "#/model/base_resp";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { isActingSince, nextMoment } from "#/utils/guarded";
import { RequestFailed } from "#/utils/request_failed";
import { sendOrLookUp } from "./lost_answer";

vi.mock("#/common/widgets/comm_dialog");
beforeEach(() => void vi.mocked(showAgreeDialog).mockClear());

const gives = (value: string | null | false) => async () => value;
const lost = () => Promise.reject(new RequestFailed("网络连接失败"));
const bug = () => Promise.reject(new TypeError("bug"));

test.each([
  ["accepted", gives(""), bug, { state: "done", value: "" }],
  ["refused", gives(null), bug, { state: "refused" }],
  ["refused by a judge", gives(false), bug, { state: "refused" }],
  ["lost, then proved", lost, gives("N1"), { state: "done", value: "N1" }],
  ["lost, and not found", lost, gives(null), { state: "unknown" }],
  ["lost, and so is the look-up", lost, lost, { state: "unknown" }],
  ["lost, without a look-up", lost, undefined, { state: "unknown" }],
])("%s", async (_, send, lookUp, outcome) => {
  expect(await sendOrLookUp({ what: "退款", send, lookUp })).toEqual(outcome);
  const told = vi.mocked(showAgreeDialog).mock.calls.map(([{ title }]) => title);
  expect(told).toEqual(outcome.state === "unknown" ? ["退款结果未知"] : []);
});

test("the look-up holds the page, and the network error goes from the screen once the change is proved", async () => {
  fakeBackend({ refund: NO_ANSWER });
  const opened = nextMoment();
  const lookUp = async () => ({ isHeld: isActingSince(opened), told: toasts.current?.text });
  const outcome = await sendOrLookUp<object>({ what: "退款", send: () => postChange(BaseResp, "refund", {}), lookUp });
  expect(outcome).toEqual({ state: "done", value: { isHeld: true, told: "网络连接失败，请检查网络" } });
  expect(toasts.current).toBeNull();
});

test("a bug is not taken for a lost response", async () => {
  await expect(sendOrLookUp({ what: "退款", send: bug, lookUp: gives("N1") })).rejects.toThrow("bug");
  await expect(sendOrLookUp({ what: "退款", send: lost, lookUp: bug })).rejects.toThrow("bug");
});

test("a change that would count twice is asked about while an equal one has no response, also after a restart", async () => {
  signInAs();
  const sent = vi.fn(lost);
  const press = (content: unknown, send: () => Promise<string | null | false> = sent) =>
    sendOrLookUp({ what: null, send, once: { name: "拼桌", subject: "share table 8", content } });
  await press({ diners: 2 });
  await press({ diners: 3 });
  signInAs(); // what the app keeps in memory goes with the session
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  expect(await press({ diners: 2 })).toEqual({ state: "refused" });
  expect(sent).toHaveBeenCalledTimes(2);
  const accepted = vi.fn(gives("N1"));
  await press({ diners: 2 }, accepted);
  await press({ diners: 2 }, accepted);
  expect([accepted.mock.calls.length, vi.mocked(confirm).mock.calls.length]).toEqual([2, 2]);
});
