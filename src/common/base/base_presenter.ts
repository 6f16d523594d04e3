import type { Codes, Reply } from "#/model/base_resp";
import { tellOutcome, toast } from "#/overlay/toast";
import type { Amount } from "#/utils/money";
import { isEmpty } from "#/utils/string_tool";

// Checks of a reply's code. Each returns true when the reply's code is among `codes`; they differ in what they show.

export { ANY_SUCCESS, ONLY_0, ONLY_200, ONLY_S, ONLY_SUCCESS } from "#/model/base_resp";

type Look = { centered: boolean; lasts?: boolean };

type Told = Pick<Reply, "code" | "msg"> & { subMsg?: string };

/** The word of a success: the reply's message, or `done` where it came without one. An empty toast would tell nothing. */
export const successOf = ({ msg, subMsg }: Told, done = "操作成功") =>
  [msg, subMsg].find((text) => !isEmpty(text)) ?? done;

const wordsOf = (reply: Told, ok: boolean) => successOf(reply, ok ? undefined : "服务器暂时无法处理，请稍后重试");

/** Why a reply is a refusal: its detailed message (subMsg, else msg). */
export const refusalOf = (reply: Reply) => wordsOf({ code: reply.code, msg: reply.getErrMsg() }, false);

/** Shows nothing. */
export const isSuccess = (reply: Pick<Reply, "code">, codes: Codes) => codes.includes(reply.code);

/** Shows the message of a refusal. */
export function okOrToast(reply: Told, codes: Codes, look?: Look) {
  const ok = isSuccess(reply, codes);
  if (!ok) toast(wordsOf(reply, ok), look);
  return ok;
}

/** Shows the detailed message of a refusal (subMsg, else msg). Used for goods and stock requests. */
export const okOrToastDetail = (reply: Reply, codes: Codes, look?: Look) =>
  okOrToast({ code: reply.code, msg: reply.getErrMsg() }, codes, look);

/** Tells the refusal of a payment or refund, with the amount that did not move. */
export function okOrNotMoved(reply: Told, codes: Codes, amount: Amount) {
  const ok = isSuccess(reply, codes);
  if (!ok) tellOutcome("failed", wordsOf(reply, ok), amount);
  return ok;
}

/** Shows the reply's message after a success too. The toast is centred by default. */
export function toastEitherWay(reply: Told, codes: Codes, look: Look = { centered: true }) {
  const ok = isSuccess(reply, codes);
  toast(wordsOf(reply, ok), look);
  return ok;
}
