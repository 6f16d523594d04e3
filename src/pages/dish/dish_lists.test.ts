import { beforeEach, expect, test } from "vitest";
import { CategoryModel } from "#/model/dish/dish_category_list_resp";
import { GoodsModel, MealGoods } from "#/model/dish/dish_goods_resp";
import { MerchantList } from "#/model/merchant_list_resp";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { DishCategoryEditPageState } from "./category/dish_category_edit_page_state";
import { DishManagerPageState } from "./dish_manager_page_state";
import { DishesInventoryPageState, StockOption, soldOutMark } from "./inventory/dishes_inventory_page_state";
import { skuList } from "./inventory/sku_list";
import { skuSearch } from "./inventory/sku_search";
import { offered, PickedDishes } from "./package/picked_dishes";

beforeEach(() => signInAs(HEAD_OFFICE));

test("a new order counts for the whole category, and sorting goes on until it is saved", async () => {
  const backend = fakeBackend({ "goods/sort": { code: 500 } });
  const state = new DishManagerPageState(new MerchantList({ merchantCode: "S1" }));
  state.dishes.choose(new CategoryModel({ id: 3 }));
  state.dishes.list!.setRows([1, 2, 3, 4].map((goodsId) => new GoodsModel({ goodsId })));
  await state.toggleSorting();
  state.sort(["3", "1", "2"]); // the fourth was not drawn yet
  await state.toggleSorting();
  expect(state.sorting).toBe(true);
  backend.replies["goods/sort"] = { code: 200 };
  await state.toggleSorting();
  expect(state.sorting).toBe(false);
  expect(backend.sent("goods/sort").pop()).toEqual({
    category_id: 3,
    employee_id: 7,
    goods_ids: [3, 1, 2, 4],
    merchant_code: "S1",
  });

  await state.toggleSorting();
  state.dishes.choose(new CategoryModel({ id: 4 })); // whose order would be saved in place of the one that was changed
  expect(state.sorting).toBe(false);
});

test("a category that gets a new name keeps its place, and is not saved before it is there", async () => {
  const backend = fakeBackend({ "goods/category": { code: 500 }, "goods/category/save": { code: 200 } });
  const state = new DishCategoryEditPageState(null, 21);
  await state.category.load();
  expect(state.category.value).toBeNull();
  backend.replies["goods/category"] = { code: 200, data: { id: 21, name: "奶茶", parent_id: 2 } };
  await state.category.load();
  state.name = `鲜${state.name}`;
  expect(await state.save()).toBe(true);
  expect(backend.sent("goods/category/save")).toEqual([{ name: "鲜奶茶", merchant_code: "H", id: "21", parent_id: 2 }]);
});

test("the SKU search of a head office without a store sends an empty merchant_code, also when it saves", async () => {
  const list = [{ goods_list: [{ goods_id: 1, goods_sku: [{ sku_id: 11 }] }] }];
  const backend = fakeBackend({ "goods/store/list": { code: 200, data: { list } }, "goods/sku/save": { code: 200 } });
  const { state, change } = skuSearch(null);
  await state.list.load();
  await change(state.list.rows[0]!, 2);
  expect(backend.requests.map(({ params }) => params.merchant_code)).toEqual(["", "", ""]);
});

test("when a sold-out mark and the read after it are lost, the old dishes offer no action", async () => {
  const list = [{ goods_list: [{ goods_id: 1 }] }];
  const { replies } = fakeBackend({ "goods/list": { code: 200, data: { list } }, "goods/stock/option": NO_ANSWER });
  const state = new DishesInventoryPageState(null);
  state.dishes.choose(new CategoryModel({ id: 3 }));
  await state.dishes.list!.load();
  expect(state.isUnread).toBe(false);
  replies["goods/list"] = NO_ANSWER;
  await state.setAll(StockOption.soldOut);
  expect([state.dishes.list!.rows, state.isUnread]).toEqual([[], true]);
});

test("the SKU list and its search keep to the top-level categories", async () => {
  const dish = (id: number) => ({ goods_id: id, goods_sku: [{ sku_id: id }] });
  const children_category = [{ category_id: 21, category_name: "奶茶", goods_list: [dish(3)] }];
  const list = [
    { category_id: 1, category_name: "热菜", goods_list: [dish(1)] },
    { category_id: 2, category_name: "饮品", goods_list: [dish(2)], children_category },
  ];
  const reply = { code: 200, data: { list, total_page: 1 } };
  fakeBackend({ "goods/list": reply, "goods/store/list": reply });
  const state = skuList(null);
  await state.reload();
  const shown = [];
  for (const { label, data } of state.nodes.value!) {
    state.choose(data);
    await state.list!.load();
    shown.push(`${label} ${state.list!.rows.map(({ sku }) => sku.skuId)}`);
  }
  expect(shown).toEqual(["全部 1,2", "热菜 1", "饮品 2"]);

  const found = skuSearch(null).state.list;
  await found.load();
  expect(found.rows.map(({ sku }) => sku.skuId)).toEqual([1, 2]);
});

test.each([
  [2, [2, 2], "已沽清"],
  [0, [2, 0], "部分沽清"],
  [0, [2], undefined],
  [0, [2, 1], undefined],
  [1, [2, 0], undefined],
])("a dish of status %i with SKUs of the statuses %j is marked %s", (goods_status, statuses, mark) => {
  const goods_sku = statuses.map((sku_status) => ({ sku_status }));
  expect(soldOutMark(GoodsModel.fromJson({ goods_status, goods_sku }))).toBe(mark);
});

test("a set meal is made of SKUs, each picked once, and whoever gave the picks keeps theirs", () => {
  const sku = (sku_id: number, sku_name: string, sku_price: number) => ({ sku_id, sku_name, sku_price: { sku_price } });
  const rows = offered([
    GoodsModel.fromJson({ goods_id: 1, goods_name: "奶茶", goods_sku: [sku(11, "中杯", 12), sku(12, "大杯", 15)] }),
    GoodsModel.fromJson({ goods_id: 2, goods_name: "套餐", goods_spu_type: 1, goods_sku: [sku(21, "", 30)] }),
  ]);
  expect(rows.map(({ goodsName, skuName }) => `${goodsName}${skuName}`)).toEqual(["奶茶中杯", "奶茶大杯"]);

  const given = [new MealGoods({ skuId: 12, goodsCnt: 2 }), new MealGoods({ skuId: 99, goodsCnt: 1 })];
  const picked = new PickedDishes(given);
  const [medium, large] = rows as [MealGoods, MealGoods];
  picked.pick(large, picked.countOf(large) + 1);
  picked.pick(medium, 1);
  picked.pick(medium, 0);
  expect(picked.list.map(({ skuId, goodsCnt, goodsPrice }) => [skuId, goodsCnt, goodsPrice])).toEqual([
    [99, 1, null],
    [12, 3, 15],
  ]);
  expect(given.map(({ goodsCnt }) => goodsCnt)).toEqual([2, 1]);
});
