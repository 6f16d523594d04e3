import { shallowReactive } from "vue";
import type { CateringLoginResp, Data } from "#/model/catering_login_resp";
import type { LoginResp } from "#/model/login_resp";
import type { MerchantList } from "#/model/merchant_list_resp";

/** What the whole process shares. Nothing of it is stored: a restart begins at the sign-in. */
export const Global = shallowReactive({
  /** The retail sign-in. */
  loginResp: null as LoginResp | null,
  /** The catering sign-in. */
  cateringLoginResp: null as CateringLoginResp | null,
  /** The name that the operator signed in with. */
  userName: null as string | null,
  /** The store that a head office acts for; none until one is chosen. */
  selectedStore: null as MerchantList | null,
  /** The head office and its stores, as the store pickers offer them; null until they have loaded. */
  merchantList: null as MerchantList[] | null,

  appVersion: String(import.meta.env.VITE_APP_VERSION ?? ""),
  deviceNo: "",
  deviceVersion: null as string | null,
  deviceBrand: null as string | null,

  // The voice switches, as the settings keep them.
  enableReceiptSpeak: false,
  enableDeviceSpeak: false,
  enableTakeoutVoicePlay: true,

  /** The operator works for the head office itself. */
  get isHeadOffice() {
    return this.loginResp !== null && this.loginResp.merchantCode === this.loginResp.appId;
  },
});

/** The retail sign-in, for code that runs only after it. */
export function loginInfo(): LoginResp {
  if (!Global.loginResp) throw new Error("nobody is signed in");
  return Global.loginResp;
}

/** The catering employee and store, for code that runs only after the sign-in. */
export function cateringInfo(): Data {
  const data = Global.cateringLoginResp?.data;
  if (!data) throw new Error("nobody is signed in to the catering backend");
  return data;
}

const sessionEnds = new Set<() => void>();

/** Registers a callback that clears what a service keeps for the signed-in merchant (a cart, a list of stores) at sign-out. */
export const onSessionEnd = (clear: () => void) => void sessionEnds.add(clear);

/** Ends everything that belongs to the signed-in merchant: at sign-out, and when another merchant signs in. */
export function endSession() {
  for (const clear of sessionEnds) clear();
  Global.loginResp = null;
  Global.cateringLoginResp = null;
  Global.selectedStore = null;
  Global.merchantList = null;
}
