import { cateringInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { merchantCodeFor } from "#/services/catering_store";

/** Whose categories are shown and changed: the chosen store's, else those of whoever is signed in. */
export const categoryStore = (store: MerchantList | null) => merchantCodeFor(store) ?? cateringInfo().merchantCode;
