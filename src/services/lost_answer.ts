import { takeBackFailure } from "#/api/network/network_helper";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { forget, recall, remember, timeOf } from "#/services/unanswered";
import { holding } from "#/utils/guarded";
import { writeJson } from "#/utils/json";
import { RequestFailed } from "#/utils/request_failed";

/** What became of a change. refused: the backend said no. unknown: it may or may not have been made. */
export type Outcome<T> = { state: "done"; value: T } | { state: "refused" } | { state: "unknown" };

interface Change<T> {
  /** Its name in the "outcome unknown" dialog, such as "退款". null: the caller tells the user, or reads anew what is on screen. */
  what: string | null;
  /** What the user should do about an unknown outcome, in place of the general advice. */
  advice?: string;
  /** Sends the request. Resolves to the result, or to null or false after a refusal that has been shown. */
  send: () => Promise<T | null | false>;
  /**
   * Queries the backend after a lost response. Other tills work on the same data, so return a result only on proof: our own number,
   * or a new record that equals what was sent. If nothing is found the outcome stays unknown, since the request may still arrive.
   */
  lookUp?: () => Promise<T | null | false>;
  /** For a change that would count twice, such as a new record: after a lost response, an equal one is sent only if the user insists. */
  once?: Once;
}

export interface Once {
  /** Its name in the question. */
  name: string;
  /** What the change is made to. It must be unique across features: `share table 8`. */
  subject: string;
  /** Its details as JSON values, without any secret: they are stored until the response comes. */
  content: unknown;
}

/**
 * Sends a change whose response can be lost, and keeps the page from closing meanwhile. It never sends twice. Errors other than
 * `RequestFailed` are rethrown.
 */
export const sendOrLookUp = <T extends {}>(change: Change<T>) =>
  holding(() => (change.once ? onceOf(change, change.once) : outcomeOf(change)));

async function onceOf<T extends {}>(change: Change<T>, { name, subject, content }: Once): Promise<Outcome<T>> {
  const equal = (await recall("change", subject)).filter((one) => writeJson(one.content) === writeJson(content));
  const last = equal[equal.length - 1];
  if (last) {
    const question = `${timeOf(last)}的${name}没有收到结果，可能已经成功。请先核对，确定再次${name}吗？`;
    if (!(await confirm(question, { title: `上一次${name}结果未知`, okButton: `再次${name}` })))
      return { state: "refused" };
    await forget(...equal);
  }
  const sent = await remember("change", subject, content);
  const outcome = await outcomeOf(change);
  if (outcome.state !== "unknown") await forget(sent);
  return outcome;
}

async function outcomeOf<T extends {}>({ what, advice, send, lookUp }: Change<T>): Promise<Outcome<T>> {
  const sent = await send().catch(onlyFailedRequest);
  if (!(sent instanceof RequestFailed)) return isResult(sent) ? { state: "done", value: sent } : { state: "refused" };

  const found = lookUp ? await unlessFailed(lookUp()) : null;
  if (isResult(found)) {
    takeBackFailure();
    return { state: "done", value: found };
  }
  if (what !== null) void tellUnknown(what, advice);
  return { state: "unknown" };
}

/**
 * Saves a stored record, which does no harm if it is repeated. True only if it is known to be saved: otherwise the form should stay,
 * with what was typed.
 */
export const isSaved = async (send: () => Promise<boolean>) =>
  (await sendOrLookUp({ what: "保存", advice: "请检查网络后再保存一次。", send })).state === "done";

/** Sends a change, and returns false only if it was refused. Otherwise the caller closes its sheet or reloads, to show the outcome. */
export const mayBeDone = async (what: string, send: () => Promise<boolean>) =>
  (await sendOrLookUp({ what, send })).state !== "refused";

/**
 * The result of a request that only reads, or null when it failed, which the client has shown. Use it in place of `.catch(() => null)`,
 * which hides bugs. A change goes through `sendOrLookUp`, which tells a refusal from a lost response.
 */
export async function unlessFailed<T>(request: Promise<T>): Promise<T | null> {
  const result = await request.catch(onlyFailedRequest);
  return result instanceof RequestFailed ? null : result;
}

/** Tells the user that an outcome is unknown. It is a dialog because a user who misses a toast would repeat the action. */
export const tellUnknown = (what: string, advice = "可能已经成功，请先核对，不要直接重复操作。") =>
  showUnknown(what, `没有收到${what}结果，${advice}`);

/** The "outcome unknown" dialog with a custom text. */
export async function showUnknown(what: string, content: string) {
  await showAgreeDialog({ title: `${what}结果未知`, content, okButton: "知道了", cancelButton: null, canCancel: true });
}

const isResult = <T>(value: T | null | false): value is T => value !== null && value !== false;

function onlyFailedRequest(error: unknown): RequestFailed {
  if (error instanceof RequestFailed) return error;
  throw error;
}
