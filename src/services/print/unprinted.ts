import { showAgreeDialog } from "#/common/widgets/comm_dialog";

const orders = new Set<string>();
let isTelling = false;

/** Names orders whose tickets will not be printed any more. It is a dialog, since nobody may be looking when it happens. */
export async function tellUnprinted(...orderNos: string[]) {
  for (const orderNo of orderNos) orders.add(orderNo);
  if (isTelling) return;
  isTelling = true;
  while (orders.size) {
    const named = [...orders];
    const content = `以下订单的小票没有打印，请核对后在订单中补打：${named.join("、")}`;
    const isSeen = await showAgreeDialog({ title: "小票没有打印", content, okButton: "知道了", cancelButton: null });
    // It also closes with the page below, unseen, and is then shown again.
    if (isSeen) for (const orderNo of named) orders.delete(orderNo);
  }
  isTelling = false;
}
