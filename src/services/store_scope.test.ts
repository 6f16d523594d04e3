import { expect, test } from "vitest";
import { Global } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import * as Scope from "./store_scope";

const ACCOUNTS = {
  store: {},
  "store without a role": { catering: { role: null } },
  "head office": HEAD_OFFICE,
  "brand with a client id of its own": { ...HEAD_OFFICE, catering: { ...HEAD_OFFICE.catering, client_id: "C" } },
};
const none = undefined;

test.each([
  // catering: or all, or own, as given; retail: or all, or own
  ["store", null, ["S1", "S1", "S1", "S1", "S1"]],
  ["store", "S2", ["S1", "S1", "S1", "S2", "S2"]],
  ["store without a role", "S2", ["S1", "S1", "S1", "S2", "S2"]],
  ["head office", null, [none, "H", none, none, "H"]],
  ["head office", "H", [none, "H", "H", none, "H"]],
  ["head office", "S2", ["S2", "S2", "S2", "S2", "S2"]],
  ["brand with a client id of its own", "H", ["H", "H", "H", none, "H"]],
] as const)("%s, given %s, asks for %j", (account, merchantCode, codes) => {
  signInAs(ACCOUNTS[account]);
  const { cateringStoreOrAll, cateringStoreOrOwn, cateringStoreAsGiven, storeOrAll, storeOrOwn } = Scope;
  const rules = [cateringStoreOrAll, cateringStoreOrOwn, cateringStoreAsGiven, storeOrAll, storeOrOwn];
  expect(rules.map((rule) => rule(merchantCode && { merchantCode }))).toEqual(codes);
});

test.each([
  ["store", null, true],
  ["head office", null, false],
  ["head office", "H", false],
  ["head office", "S2", true],
] as const)("%s, having chosen %s, acts for a store: %s", (account, merchantCode, acts) => {
  signInAs(ACCOUNTS[account]);
  Global.selectedStore = merchantCode && new MerchantList({ merchantCode });
  expect(Scope.actsForStore()).toBe(acts);
});
