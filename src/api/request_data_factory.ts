import { loginInfo } from "#/global";
import { randomInt } from "#/utils/num_util";
import * as StringTool from "#/utils/string_tool";
import type { Params } from "./network/encrypt_util";

/** The store that a page was opened for, if any. The store lists offer the head office too, for "all stores". */
export type Store = { merchantCode: string | null | undefined } | null | undefined;

/** The store asked for, or else the signed-in merchant. */
export const codeOrOwn = (merchantCode?: string | null) =>
  StringTool.isEmpty(merchantCode) ? loginInfo().merchantCode : merchantCode;

// The common parameters of requests. `appId` is the head office's merchant code. A request with a `key` is signed with it
// (`wrapParams`).

/**
 * Signed parameters for `store`, or for the signed-in merchant without one. `fields` can override a default such as `random`,
 * without changing the order of the keys.
 */
export function createRequest(store: Store, fields: object = {}): Params {
  const { key, appId } = loginInfo();
  return { key, appId, merchantCode: codeOrOwn(store?.merchantCode), random: randomInt(8), ...fields };
}

/** Signed, for the signed-in merchant. */
export const createOwnRequest = (fields: object = {}) => createRequest(null, fields);

/** Signed, naming no store. */
export function credentials(random: string | number = randomInt(8)) {
  const { appId, key } = loginInfo();
  return { appId, random, key };
}

/** Unsigned, for the head office. */
export const ofHeadOffice = (appId = loginInfo().appId) => ({ appId, superMerchantCode: appId });

/** Unsigned, for a store; without a code, for the signed-in merchant. */
export const atStore = (merchantCode?: string | null) => ({
  appId: loginInfo().appId,
  merchantCode: codeOrOwn(merchantCode),
});

/** Like `atStore`, for the endpoints that call the head office `superMerchantCode`. */
export const codesOf = (store: Store) => ({
  superMerchantCode: loginInfo().appId,
  merchantCode: codeOrOwn(store?.merchantCode),
});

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
}

/** For the catering backend; without a code, for the signed-in merchant. */
export const createRestaurantRequestParams = ({ merchantCode }: { merchantCode?: string | null } = {}) =>
  new RequestBuild({ merchant_code: codeOrOwn(merchantCode) });
