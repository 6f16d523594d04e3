import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { toast } from "#/overlay/toast";
import { getNoRoundNumByValueDouble } from "#/utils/num_util";

// What the services of the stock documents share.

interface Store {
  merchantCode?: string | null;
  merchantName?: string | null;
  isEdit?: boolean;
}

/** In a new document the head office's own code is no store: its operator has to choose one. A stored document keeps what it has. */
export const documentStore = ({ merchantCode, merchantName, isEdit }: Store) =>
  !isEdit && merchantCode === loginInfo().appId
    ? { merchantCode: "", merchantName: "" }
    : { merchantCode: merchantCode ?? "", merchantName: merchantName ?? "" };

/** Orders and deliveries cut their counts and amounts to four decimals. */
export const cut4 = (value: number) => getNoRoundNumByValueDouble(value, 4) ?? 0;

/** Shows a toast when the change was accepted, and returns whether it was. */
export function announced(accepted: boolean, message: string) {
  if (accepted) toast(message);
  return accepted;
}

/**
 * For a row's button, once the document has been fetched: whether another till has closed it since the list was loaded. The user is
 * told, and nothing must be sent, since that could book it twice.
 */
export function wasClosedMeanwhile<D extends { status: number | null }>(document: D, isOpen: (document: D) => boolean) {
  return announced(document.status !== null && !isOpen(document), "单据状态已变化，列表已刷新");
}

/** Gives stored lines, converted for the cart, their stored amounts: a line that nobody changes goes back as it came. */
export function withStoredAmounts(lines: Goods[], stored: readonly { amount: number | null }[] | null) {
  for (const [i, line] of lines.entries()) line.stockInAmount = stored?.[i]?.amount ?? line.stockInAmount;
  return lines;
}
