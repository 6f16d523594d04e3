import { beforeEach, expect, test } from "vitest";
import { masked } from "#/overlay/loading_mask";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import * as DishManager from "./dish_manager";

beforeEach(() => signInAs());

const dish = (goods_id: number, goods_discount_type?: number) => ({
  goods_id,
  ...(goods_discount_type !== undefined && { goods_limit: { goods_discount_type } }),
});
const order = (orderAmt: number) => ({
  orderAmt,
  orderGoods: [
    { goodsId: 1, goodsCnt: 2, goodsPrice: 30 },
    { goodsId: 2, goodsCnt: 2, goodsPrice: 20 },
    { goodsId: 3, goodsCnt: 0, goodsPrice: 99 },
  ],
});
const split = (rate: number, orderAmt = 100) => {
  const { discountAmt, unDiscountAmt } = DishManager.calculateUnDiscount(order(orderAmt), rate);
  return [discountAmt, unDiscountAmt];
};

test("a discount leaves out the store's dishes that take none, and keeps to what is to be paid", async () => {
  expect(split(0)).toEqual([100, 0]);

  const list = [{ goods_list: [dish(2, 0), dish(4)], children_category: [{ goods_list: [dish(1, 1), dish(3, 1)] }] }];
  const { replies } = fakeBackend({ "goods/list": { code: 200, data: { list } } });
  await DishManager.refreshUnDiscountGoods("S1");
  expect([0, 8, 10].map((rate) => split(rate))).toEqual([
    [40, 60],
    [8, 60],
    [0, 60],
  ]);
  expect(split(0, 36)).toEqual([36, 0]);
  expect(DishManager.getUnDiscountGoods(order(100)).map(({ goodsId }) => goodsId)).toEqual([1, 3]);

  replies["goods/list"] = { code: 500, msg: "" };
  await DishManager.refreshUnDiscountGoods("S1");
  expect(split(0)).toEqual([40, 60]);
  await DishManager.refreshUnDiscountGoods("S2");
  expect(split(0)).toEqual([100, 0]);
});

test("only a discount waits for the dishes that take none", async () => {
  fakeBackend({ "goods/list": { code: 200, data: { list: [{ goods_list: [dish(1, 1)] }] } } });
  void DishManager.refreshUnDiscountGoods("S1");
  expect([masked.value, split(0)]).toEqual([0, [100, 0]]);
  await DishManager.unDiscountGoodsLoaded();
  expect(split(0)).toEqual([40, 60]);
});

test("after a lost request they are asked for again, and no discount is offered without them", async () => {
  const { replies } = fakeBackend({ "goods/list": NO_ANSWER });
  await DishManager.refreshUnDiscountGoods("S1");
  expect(await DishManager.unDiscountGoodsLoaded()).toBe(false);
  replies["goods/list"] = { code: 200, data: { list: [{ goods_list: [dish(1, 1)] }] } };
  expect([await DishManager.unDiscountGoodsLoaded(), split(0)]).toEqual([true, [40, 60]]);
});

test("what a query does not ask for is sent as null", async () => {
  const backend = fakeBackend({ "goods/list": { code: 200 } });
  await DishManager.queryDishList("S1", 2);
  expect(JSON.stringify(backend.sent("goods/list")[0])).toBe(
    '{"merchant_code":"S1","goods_category_id":null,"page":2,"limit":20,"goods_name":null,"goods_status":null,' +
      '"sell_out":null,"goods_weight_show":null,"goods_channel":null,"discount":null}',
  );
});

test("a category goes on until an empty page, whatever total_page says", async () => {
  fakeBackend({
    "goods/list": ({ page }) => ({
      code: 200,
      data: { total_page: 0, list: page < 3 ? [{ goods_list: [dish(page)] }] : [] },
    }),
  });
  const pages = await Promise.all([1, 2, 3].map((page) => DishManager.queryDishPage("S1", page, { categoryId: 8 })));
  expect(pages.map((page) => page?.more)).toEqual([true, true, false]);
});
