import { loginInfo } from "#/global";
import type { Goods } from "#/model/goods/goods_list_resp";
import { toast } from "#/overlay/toast";
import { getNoRoundNumByValueDouble } from "#/utils/num_util";

// What the services of the stock documents share.

interface Store {
  merchantCode?: string | null;
  merchantName?: string | null;
}

/** The store of a new document. The head office's own code is none: its operator has to choose one. */
export const documentStore = ({ merchantCode, merchantName }: Store) =>
  merchantCode === loginInfo().appId
    ? { merchantCode: "", merchantName: "" }
    : { merchantCode: merchantCode ?? "", merchantName: merchantName ?? "" };

/** Orders and deliveries cut their counts and amounts to four decimals. */
export const cut4 = (value: number) => getNoRoundNumByValueDouble(value, 4) ?? 0;

/** Announces a change that was accepted, and passes the verdict on. */
export function announced(accepted: boolean, message: string) {
  if (accepted) toast(message);
  return accepted;
}

/** Gives stored lines, converted for the cart, their stored amounts: a line that nobody changes goes back as it came. */
export function withStoredAmounts(lines: Goods[], stored: readonly { amount: number | null }[] | null) {
  for (const [i, line] of lines.entries()) line.stockInAmount = stored?.[i]?.amount ?? line.stockInAmount;
  return lines;
}
