import { expect, test } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { dishRefresh } from "./category_manager";

test.each([
  [1, "S2", { merchant_code: "S2" }],
  [1, "", { merchant_code: "S1" }],
  [1, undefined, { merchant_code: "S1" }],
  [0, "S2", { merchant_code: "S2" }],
  [0, "H", {}],
  [0, undefined, {}],
])("an account of role %i with the store %s asks for the dish categories of %j", async (role, merchantCode, body) => {
  signInAs({ retail: { merchantCode: "R1" }, catering: { role } });
  const data = [{ id: 12, name: "热菜", children_category: [{ id: 13, name: "汤" }] }];
  const backend = fakeBackend({ "goods/category/list": { code: 200, data } });
  const tree = await dishRefresh(merchantCode === undefined ? null : new MerchantList({ merchantCode }));
  expect(backend.requests[0]!.params).toEqual(body);
  expect(tree).toMatchObject([{ key: "12", label: "热菜", children: [{ key: "13", children: [] }] }]);
});
