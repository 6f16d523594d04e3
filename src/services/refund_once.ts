import { wasSignInRefused } from "#/api/network/network_helper";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { holding } from "#/utils/guarded";
import { readJson, writeJson } from "#/utils/json";
import * as LogUtil from "#/utils/log_util";
import { sendOrLookUp, unlessFailed } from "./lost_answer";
import { changeOfState, type OrderState, tellOrderChanged } from "./order/order_state";
import { amend, forget, recall, remember, timeOf, type Unanswered } from "./unanswered";

type Refunds = readonly (string | number | null)[];

/** The order from which a refund is taken. Other tills refund it too, so it is read again just before sending. */
interface Refunded<O> {
  /** The order as the user has seen it. */
  order: O;
  /** Reads it again. Resolves to null after a refusal that has been shown. */
  read(): Promise<O | null>;
  /** What tells of a refund, such as the sum refunded so far. A null, as of a key that a reply lacks, tells nothing. */
  refundsOf(order: O): Refunds;
  /** The state on which the refund rests, unless `refundsOf` tells it. */
  stateOf?(order: O): OrderState;
  /** Takes the order in which another till's refund, or another state, was found. */
  onChanged?(order: O): void;
}

interface Refund<O, P> {
  /** Its name in the dialogs; "退款" by default. */
  what?: string;
  /** What the money is taken from. It must be unique across features: `catering ${orderNo}`, `withdrawal ${merchantCode}`. */
  subject: string;
  /** Leave it out only where nothing can be read, as for a withdrawal. */
  from?: Refunded<O>;
  /**
   * The refund's details, such as amount and goods, as JSON values. A retry with equal content counts as the same refund, unless the
   * order has had another one since.
   */
  content: unknown;
  /** Makes the refund number. Leave it out where the request has none: the backend then cannot recognise a retry. */
  newNumber?: () => string | null;
  /** Sends the refund. Resolves to true, or to false after a refusal that has been shown. */
  send: (number: string | null) => Promise<boolean>;
  /** What `lookUp` must know of the order as it is just before sending, as JSON values. */
  proof?: () => P;
  /**
   * True only on proof that this very refund was made. It is also called for the subject's earlier refund, perhaps after a restart, so
   * it must rely on what it is given and on nothing that this refund was made from.
   */
  lookUp?: (number: string | null, proof: P) => Promise<boolean>;
  /** The caller shows the "outcome unknown" dialog itself, because it has more to do once the user has closed it. */
  tellsUnknown?: boolean;
}

/**
 * refused: the backend or the user said no. earlier: the previous refund, whose response was lost, turned out to have been made, so
 * this one was not sent. changed: neither was it, since another till has refunded the order, or moved it on. The user has been told in
 * every case but "done".
 */
export type RefundOutcome =
  { state: "done"; number: string | null } | { state: "refused" | "unknown" | "earlier" | "changed" };

/** What is remembered of a refund until its response comes, under its number. */
interface Sent<P> {
  content: string;
  proof?: P;
  /** The backend has refused a retry, and would refuse every further one under this number. */
  isNumberSpent?: boolean;
}
const REFUND = "refund";

/**
 * Sends money out at most once. After a lost response the next attempt first looks the earlier one up. Without proof, the same refund
 * goes out again under the same number, which the backend counts once; anything else is sent only if the user insists.
 */
export const refundOnce = <O, P>(refund: Refund<O, P>) => holding(() => attemptRefund(refund));

async function attemptRefund<O, P>(refund: Refund<O, P>): Promise<RefundOutcome> {
  const { what = "退款", subject, from, send, lookUp } = refund;
  // The same goods after other refunds are a new refund: under the old number the backend would count the two as one.
  const refunds = from?.refundsOf(from.order);
  const content = writeJson([refund.content, refunds]);
  const earlier: Unanswered<Sent<P>>[] = [];
  for (const one of await recall<Sent<P>>(REFUND, subject)) {
    if (!(await unlessFailed(wasMade(one)))) {
      earlier.push(one);
      continue;
    }
    await forget(one);
    if (isOnScreen(one)) continue;
    await showAgreeDialog({
      content: `${nameOf(what, one)}已成功，本次没有${what}`,
      okButton: "知道了",
      cancelButton: null,
    });
    return { state: "earlier" };
  }
  const retry = earlier.find((one) => one.content.content === content && one.number && !one.content.isNumberSpent);
  const last = earlier[earlier.length - 1];
  if (last && !retry && !(await insists(what, last))) return { state: "refused" };
  const isUnchanged = !from || (await isAsSeen(from, what));
  if (!isUnchanged) return { state: isUnchanged === null ? "refused" : "changed" };

  const sent =
    retry ??
    (await remember<Sent<P>>(REFUND, subject, { content, proof: refund.proof?.() }, refund.newNumber?.() ?? null));
  const { number } = sent;
  const { state } = await sendOrLookUp({
    what: refund.tellsUnknown ? null : what,
    advice: number === null ? undefined : `请先核对。原样重试不会重复${what}。`,
    send: () => send(number),
    lookUp: () => wasMade(sent),
  });

  // A refusal uses the number up, but says nothing about an earlier request: that one stays unknown.
  if (state === "refused") {
    if (!retry) await forget(sent);
    else if (!wasSignInRefused()) await amend({ ...retry, content: { ...retry.content, isNumberSpent: true } });
  } else await forget(...earlier.filter((one) => one !== retry), ...(state === "done" ? [sent] : []));
  return state === "done" ? { state, number } : { state };

  /** The user has chosen this refund on an order that already shows that one. If the two are equal, this may be a second try. */
  function isOnScreen(one: Unanswered<Sent<P>>) {
    const [chosen, seen] = readJson(one.content.content) as [unknown, Refunds | null];
    return refunds && seen && !agree(refunds, seen) && writeJson(chosen) !== writeJson(refund.content);
  }
  async function wasMade(one: Unanswered<Sent<P>>) {
    return (await lookUp?.(one.number, one.content.proof as P)) ?? false;
  }
}

const agree = (some: Refunds, others: Refunds) =>
  some.every((value, i) => value === null || others[i] === null || value === others[i]);

/** Null if the order could not be read. */
async function isAsSeen<O>({ order, read, refundsOf, stateOf, onChanged }: Refunded<O>, what: string) {
  const now = await unlessFailed(read());
  if (!now) return null;
  const [refunds, seen] = [refundsOf(now), refundsOf(order)];
  const isSame = agree(refunds, seen);
  if (!isSame) LogUtil.log("refunded by another till", () => `${writeJson(seen)} is now ${writeJson(refunds)}`);
  // The state comes first: it also tells that another till has rejected the refund.
  const change = (stateOf && changeOfState(stateOf(order), stateOf(now))) ?? (isSame ? null : "该订单已有新的退款");
  if (!change) return true;
  onChanged?.(now);
  await tellOrderChanged(change, `本次没有${what}`);
  return false;
}

const nameOf = (what: string, one: Unanswered) => `上一笔${what}（${timeOf(one)}）`;

const insists = (what: string, last: Unanswered) =>
  confirm(`${nameOf(what, last)}可能已经成功，请先核对。继续将发起一笔新的${what}。`, {
    title: `上一笔${what}结果未知`,
    okButton: `继续${what}`,
  });
