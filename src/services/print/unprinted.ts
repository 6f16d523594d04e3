import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { isActingSince } from "#/utils/guarded";
import { pause } from "#/utils/pause";

/** A cashier who has not touched the till for so long, in ms, is in the middle of neither an order nor a payment. */
const QUIET = 10_000;

const orders = new Set<string>();
let isTelling = false;

/**
 * Names orders whose tickets will not be printed any more, once the cashier has a moment. It is a dialog, since nobody may be looking
 * when it happens.
 */
export async function tellUnprinted(...orderNos: string[]) {
  for (const orderNo of orderNos) orders.add(orderNo);
  if (isTelling) return;
  isTelling = true;
  while (orders.size) {
    await untilQuiet();
    const named = [...orders];
    const content = `以下订单的小票没有打印，请核对后在订单中补打：${named.join("、")}`;
    const isSeen = await showAgreeDialog({ title: "小票没有打印", content, okButton: "知道了", cancelButton: null });
    // It also closes with the page below, unseen, and is then shown again.
    if (isSeen) for (const orderNo of named) orders.delete(orderNo);
  }
  isTelling = false;
}

async function untilQuiet() {
  let busyAt = performance.now();
  const noteBusy = () => {
    busyAt = performance.now();
  };
  for (const press of ["pointerdown", "keydown"]) addEventListener(press, noteBusy, true);
  while (performance.now() - busyAt < QUIET) {
    await pause(100);
    if (isActingSince(0)) noteBusy();
  }
  for (const press of ["pointerdown", "keydown"]) removeEventListener(press, noteBusy, true);
}
