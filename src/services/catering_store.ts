import { codeOrOwn } from "#/api/request_data_factory";
import { cateringInfo, Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";

/**
 * The merchant code for which catering figures are asked: a store's own account always asks for itself; a brand account for the
 * chosen store or, without one, for all of them (undefined).
 */
export function merchantCodeFor(store: MerchantList | null): string | undefined {
  const { role, merchantCode, clientId } = cateringInfo();
  if (role !== 0) return merchantCode ?? undefined;
  return store && store.merchantCode !== clientId ? (store.merchantCode ?? undefined) : undefined;
}

/** What belongs to one store can be opened: a brand account has to choose one of its stores first. */
export function actsForStore(): boolean {
  const { role, merchantCode } = cateringInfo();
  const chosen = Global.selectedStore;
  return role !== 0 || (chosen !== null && chosen.merchantCode !== merchantCode);
}

/** The store that a page was given to act for or, without one, the signed-in merchant. */
export const storeCodeOf = (store?: MerchantList | null) => codeOrOwn(store?.merchantCode);
