import { codeOrOwn, type Store } from "#/api/request_data_factory";
import { cateringInfo, Global, loginInfo } from "#/global";

// Who is signed in, and which store a request is for. There are two sign-in records, catering and retail, each with its own role.
// The roles usually agree, but need not, so each check below says which one it reads. `Global.isHeadOffice` is independent of both:
// it means that the retail merchant is the head office itself, and so has a list of stores to choose from.

const CATERING_ROLE = { brand: 0, storeOperator: 1 };
const RETAIL_ROLE = { headOffice: 0, storeManager: 1, clerk: 2, otherStaff: 3 };

// These allow for a missing sign-in: a closing page may be drawn once more after the session has ended.
const cateringRole = () => Global.cateringLoginResp?.data?.role;
const retailRole = () => Global.loginResp?.role;

/** Catering role 0: acts for a chosen store. Any other role, or none, is a store's own account. */
export const isBrandAccount = () => cateringRole() === CATERING_ROLE.brand;

/** Catering role 1: runs a store, with its tables and refunds. */
export const isStoreOperator = () => cateringRole() === CATERING_ROLE.storeOperator;

/** Retail role 0: may change what all stores share, such as categories, brands and units. */
export const isHeadOfficeOperator = () => retailRole() === RETAIL_ROLE.headOffice;

/** Retail role 0 without a manager's rank: works on their own institutions and fees. */
export const isSalesman = () => isHeadOfficeOperator() && Global.loginResp?.isManager === 0;

/** Retail role 0 with a manager's rank. */
export const isHeadOfficeManager = () => isHeadOfficeOperator() && Global.loginResp?.isManager === 1;

/** Retail role 1. */
export const isStoreManager = () => retailRole() === RETAIL_ROLE.storeManager;

/** Retail role 2. */
export const isClerk = () => retailRole() === RETAIL_ROLE.clerk;

/** A store's staff (retail roles 2 and 3) collect under their own id; for others, `undefined` leaves the key out. */
export const ownOperatorId = () =>
  isClerk() || loginInfo().role === RETAIL_ROLE.otherStaff ? loginInfo().operatorId : undefined;

/** Whether choosing a store affects catering requests: there are stores to choose from, and the account is not tied to one. */
export const canChooseCateringStore = () => Global.isHeadOffice && isBrandAccount();

/** Whether functions that need a single store can be opened. A brand account has to choose one of its stores first. */
export function actsForStore(): boolean {
  const chosen = Global.selectedStore;
  return !isBrandAccount() || (chosen !== null && chosen.merchantCode !== cateringInfo().merchantCode);
}

// The rules give a merchant code; `undefined` leaves the key out of the request.
//
//                          store's own account    brand or head office, given
//                                                 a store    itself      nothing
// cateringStoreOrAll       own                    store      undefined   undefined
// cateringStoreOrOwn       own                    store      own         own
// cateringStoreAsGiven     own                    store      itself      undefined
// storeOrAll               given, else own        store      undefined   undefined
// storeOrOwn               given, else own        store      own         own

export function cateringStoreAsGiven(store: Store): string | undefined {
  return (isBrandAccount() ? store : cateringInfo())?.merchantCode ?? undefined;
}

export function cateringStoreOrAll(store: Store): string | undefined {
  const code = cateringStoreAsGiven(store);
  return isBrandAccount() && code === cateringInfo().clientId ? undefined : code;
}

export const cateringStoreOrOwn = (store: Store) => cateringStoreOrAll(store) ?? cateringInfo().merchantCode;

/** The given store, else the signed-in merchant. Uses the retail sign-in, whatever the role. */
export const storeOrOwn = (store: Store) => codeOrOwn(store?.merchantCode);

/** Like `storeOrOwn`, but undefined (all stores) for the head office itself. */
export function storeOrAll(store: Store): string | undefined {
  const code = storeOrOwn(store);
  return code === loginInfo().appId ? undefined : (code ?? undefined);
}
