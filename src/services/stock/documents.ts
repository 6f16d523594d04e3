import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { toast } from "#/overlay/toast";
import { getNoRoundNumByValueDouble } from "#/utils/num_util";
import { isEmpty } from "#/utils/string_tool";
import { madeFrom } from "./stored_lines";

// What the services of the stock documents share.

interface Store {
  merchantCode?: string | null;
  merchantName?: string | null;
  isEdit?: boolean;
}

/**
 * The store for a document's header. In a new document the head office's own code is cleared, so that the operator has to choose a
 * store. A stored document keeps its code.
 */
export const documentStore = ({ merchantCode, merchantName, isEdit }: Store) =>
  !isEdit && merchantCode === loginInfo().appId
    ? { merchantCode: "", merchantName: "" }
    : { merchantCode: merchantCode ?? "", merchantName: merchantName ?? "" };

/** Orders and deliveries cut their counts and amounts to four decimals. */
export const cut4 = (value: number) => getNoRoundNumByValueDouble(value, 4) ?? 0;

/** Shows a toast when the change was accepted, and returns whether it was. A backend's own `message` may be empty. */
export function announced(accepted: boolean, message: string) {
  if (accepted) toast(isEmpty(message) ? "操作成功" : message);
  return accepted;
}

/**
 * Whether another till has closed the freshly fetched document since the list was loaded. If so, it shows a toast, and the caller
 * must send nothing, since that could book the document twice.
 */
export function wasClosedMeanwhile<D extends { status: number | null }>(document: D, isOpen: (document: D) => boolean) {
  return announced(document.status !== null && !isOpen(document), "单据状态已变化，列表已刷新");
}

/** A document that came without its own number or id has those it was opened by. Without them, a change would make a second document. */
export function openedBy<D extends object>(document: D | null, own: Partial<D>) {
  for (const key of Object.keys(own) as (keyof D)[])
    if (document && (document[key] ?? "") === "") document[key] = own[key] as D[typeof key];
  return document;
}

/** Copies the stored amounts onto the converted cart lines, so that an unchanged line is sent back as it was received. */
export function withStoredAmounts(lines: Goods[], stored: readonly { amount: number | null }[] | null) {
  for (const [i, line] of lines.entries()) line.stockInAmount = stored?.[i]?.amount ?? line.stockInAmount;
  return madeFrom(lines, stored);
}
