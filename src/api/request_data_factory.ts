import { loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { randomInt } from "#/utils/num_util";
import * as StringTool from "#/utils/string_tool";
import type { Params } from "./network/encrypt_util";

/** The store asked for, or else the signed-in merchant. */
export const codeOrOwn = (merchantCode?: string | null) =>
  StringTool.isEmpty(merchantCode) ? loginInfo().merchantCode : merchantCode;

/** The parameters of a request, sent in the order in which they were first put. */
export class RequestBuild {
  constructor(readonly params: Params) {}

  add(name: string, value: unknown) {
    this.params[name] = value;
    return this;
  }
  addAll(values: Params) {
    Object.assign(this.params, values);
    return this;
  }
  /** The store acted for. */
  setMerchantCode(store: MerchantList) {
    return this.add("merchantCode", store.merchantCode);
  }
  setMerchantCodeVal(merchantCode: string) {
    return this.add("merchantCode", merchantCode);
  }
}

/** For the open, retail, mall and platform backends; without a code, for the signed-in merchant. */
export function createRequest({ merchantCode }: { merchantCode?: string | null } = {}) {
  const { key, appId } = loginInfo();
  return new RequestBuild({ key, appId, merchantCode: codeOrOwn(merchantCode), random: randomInt(8) });
}

/** For the catering backend; without a code, for the signed-in merchant. */
export const createRestaurantRequestParams = ({ merchantCode }: { merchantCode?: string | null } = {}) =>
  new RequestBuild({ merchant_code: codeOrOwn(merchantCode) });
