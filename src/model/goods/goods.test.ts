import { expect, test } from "vitest";
import { Goods, GoodsResp } from "./goods_list_resp";

test.each([
  [{}, 0],
  [{ goodsCostPrice: 3.5 }, 3.5],
  [{ goodsCostPrice: 12, stockInPrice: 2 }, 2],
])("a document buys goods at their cost unless it says otherwise: %o", (json, price) => {
  const goods = Goods.fromJson(json);
  expect(goods).toMatchObject({ stockInPrice: price, stockInCnt: 0, stockInAmount: 0, selected: false });
  expect(Goods.fromJson(goods.toJson())).toEqual(goods);
});

test("a page of goods takes whole prices and refuses a price that is no number", () => {
  const page = (goodsPrice: unknown) => GoodsResp.fromJson({ code: "SUCCESS", result: { items: [{ goodsPrice }] } });
  expect(page(12).result?.items?.[0]?.goodsPrice).toBe(12);
  expect(() => page("12")).toThrow("Goods.goodsPrice");
});
