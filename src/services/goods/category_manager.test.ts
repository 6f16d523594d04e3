import { expect, test, vi } from "vitest";
import { Global } from "#/global";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { DishCategoryResp } from "#/model/dish/dish_category_list_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import { writeJson } from "#/utils/json";

const asked = vi.hoisted(() => [] as string[]);
vi.mock("#/api/network/requests/dish", () => ({
  requestDishCategoryList: async (body: object) => {
    asked.push(writeJson(body));
    const data = [{ id: 12, name: "热菜", children_category: [{ id: 13, name: "汤" }] }];
    return DishCategoryResp.fromJson({ code: 200, data });
  },
}));
const { dishRefresh } = await import("./category_manager");

test.each([
  [1, "S2", '{"merchant_code":"S2"}'],
  [1, "", '{"merchant_code":"S1"}'],
  [1, undefined, '{"merchant_code":"S1"}'],
  [0, "S2", '{"merchant_code":"S2"}'],
  [0, "BRAND", "{}"],
  [0, undefined, "{}"],
])("an account of role %i with the store %s asks for the dish categories of %s", async (role, merchantCode, body) => {
  Global.cateringLoginResp = CateringLoginResp.fromJson({
    code: 200,
    data: { role, merchant_code: "S1", client_id: "BRAND" },
  });
  const tree = await dishRefresh(merchantCode === undefined ? null : new MerchantList({ merchantCode }));
  expect(asked.pop()).toBe(body);
  expect(tree).toMatchObject([{ key: "12", label: "热菜", children: [{ key: "13", children: [] }] }]);
});
