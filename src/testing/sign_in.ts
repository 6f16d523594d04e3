import { endSession, Global } from "#/global";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { LoginResp } from "#/model/login_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import { toasts } from "#/overlay/toast";

/** Keys of the two sign-in replies, as the backends spell them. */
interface Account {
  retail?: object;
  catering?: object;
}

/** For unit tests: starts a session as the store "S1" of the head office "H". The given keys override the defaults. */
export function signInAs({ retail, catering }: Account = {}) {
  endSession();
  toasts.current = null;
  Global.loginResp = LoginResp.fromJson({
    code: "SUCCESS",
    key: "key",
    appId: "H",
    merchantCode: "S1",
    merchantName: "一号店",
    operatorId: "7",
    role: 2,
    ...retail,
  });
  Global.cateringLoginResp = CateringLoginResp.fromJson({
    code: 200,
    data: {
      client_id: "H",
      client_key: "client-key",
      merchant_code: "S1",
      merchant_name: "一号店",
      employee_id: 7,
      role: 1,
      ...catering,
    },
  });
}

/** The head office "H" itself. */
export const HEAD_OFFICE: Account = {
  retail: { merchantCode: "H", merchantName: "总部", role: 0 },
  catering: { merchant_code: "H", merchant_name: "总部", role: 0 },
};

/** For the head office to act for. A test of the signed-in store cannot tell "the chosen store" from "its own". */
export const CHOSEN_STORE = new MerchantList({ merchantCode: "S2", merchantName: "二号店" });
