import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { sendOrLookUp } from "#/services/lost_answer";

// Other tills act on the same orders. So an order is read again just before anything is sent for it.

/** The state of an order: what is compared, such as the backend's code, and its name on screen. */
export interface OrderState {
  code: number | string | null;
  name: string;
}

/** What has become of an order since the user saw it, as a text; null while its state is the same. A missing code tells nothing. */
export function changeOfState(seen: OrderState, now: OrderState) {
  if (now.code === null || seen.code === null || now.code === seen.code) return null;
  return now.name ? `该订单现在是“${now.name}”` : "该订单的状态已有变化";
}

export async function tellOrderChanged(change: string, notDone = "本次操作没有执行") {
  const content = `${change}，${notDone}。请核对后再操作。`;
  await showAgreeDialog({ title: "订单有变化", content, okButton: "知道了", cancelButton: null });
}

interface Step<O> {
  /** The order as the user has seen it. */
  order: O;
  /** Reads it again. Resolves to null after a refusal that has been shown. */
  read(): Promise<O | null>;
  stateOf(order: O): OrderState;
  /** See `sendOrLookUp`. */
  what: string | null;
  advice?: string;
  send(): Promise<boolean>;
}

/**
 * Moves an order on, unless it is no longer in the state that the user has seen. Whatever the outcome, a refusal too, the caller then
 * reads anew what it shows.
 */
export async function moveOrder<O>({ order, read, stateOf, ...step }: Step<O>) {
  const now = await read();
  const change = now && changeOfState(stateOf(order), stateOf(now));
  if (change) await tellOrderChanged(change);
  return now && !change ? (await sendOrLookUp(step)).state : "changed";
}
