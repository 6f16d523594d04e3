import { beforeEach, expect, test, vi } from "vitest";
import { Global } from "#/global";
import { BaseResp } from "#/model/base_resp";
import { CateringLoginResp } from "#/model/catering_login_resp";
import { CategoryItem, DishGoodsResp, DishResp, GoodsMeal } from "#/model/dish/dish_goods_resp";
import { readJson, writeJson } from "#/utils/json";

const backend = vi.hoisted(() => ({
  sent: [] as string[],
  dish: {} as unknown,
  list: [] as object[],
  refuses: (_: string): boolean => false,
}));
vi.mock("#/api/network/requests/dish", () => ({
  requestDishGoods: async () => DishResp.fromJson(backend.dish),
  requestDishGoodsList: async () =>
    DishGoodsResp.fromJson({ code: 200, data: { list: [{ goods_list: backend.list }] } }),
  requestDishGoodsSave: async (body: object) => {
    backend.sent.push(writeJson(body));
    return BaseResp.fromJson(
      backend.refuses(writeJson(body)) ? { code: 400, msg: "不行" } : { code: 200, msg: "保存成功" },
    );
  },
}));
const { DishFormState } = await import("./dish_form_state");
const { DishBatchState } = await import("./dish_batch_state");

const lastBody = () => readJson(backend.sent.pop()!) as Record<string, unknown>;
const soups = new CategoryItem({ categoryId: 8, categoryName: "汤" });

beforeEach(() => {
  const data = { role: 1, merchant_code: "S1", employee_id: 7 };
  Global.cateringLoginResp = CateringLoginResp.fromJson({ code: 200, data });
  backend.sent = [];
  backend.refuses = () => false;
});

const edit = { title: "", edit: true, keepSpecs: true, details: true };
const stored = {
  goods_name: "鱼丸汤",
  goods_type: 0,
  goods_status: 0,
  goods_spu_type: 2,
  goods_category: [
    { category_id: 1, category_name: "热菜" },
    { category_id: 2, category_name: "新品" },
  ],
  goods_limit: { goods_limit_num: 0, goods_day_limit_num: 3 },
  goods_show: { goods_desc: '<img src="1.png"/><img src="2.png"/>每份3.5两' },
  goods_sku: [
    { sku_id: 1, sku_name: "旧名", sku_spec: [{ name: "份量", value: "大" }], sku_price: { sku_price: 12.05 } },
    { sku_id: 2, sku_name: "小", sku_price: { sku_price: 9 } },
  ],
};

test("a dish that was loaded goes back as it came, but for what was changed", async () => {
  backend.dish = { code: 200, data: stored };
  const state = new DishFormState(edit, null, 5);
  await state.load();
  expect([state.detailImages, state.description, state.limited]).toEqual([["1.png", "2.png"], "  每份3.5两", true]);
  expect(state.limits).toEqual({
    goodsLimitNum: { shown: 0, marked: true },
    goodsDayLimitNum: { shown: 3, marked: true },
  });
  state.setCategory(soups);
  expect(await state.save()).toBe(true);
  const body = lastBody();
  expect(body).toMatchObject({
    goods_id: "5",
    goods_spu_type: 2,
    merchant_code: "S1",
    employee_id: 7,
    goods_category_ids: [8, 2],
    goods_spec: [{ id: null, name: "规格", value_list: ["大", "小"] }],
    goods_show: { goods_desc: '<img src="1.png"/><img src="2.png"/>  每份3.5两' },
    goods_limit: { goods_limit_num: 0, goods_day_limit_num: 3 },
  });
  expect((body.goods_sku as object[])[0]).toMatchObject({ sku_spec: [{ name: "份量", value: "大" }] });
  backend.dish = { code: 200, data: { ...stored, goods_show: body.goods_show } };
  await state.load();
  expect(state.description).toBe("  每份3.5两"); // saved often, it does not move to the right
});

test("a dish that did not arrive can't be saved over", async () => {
  backend.dish = { code: 400, msg: "菜品不存在" };
  const state = new DishFormState(edit, null, 5);
  await state.load();
  expect([state.isThere, state.loading]).toEqual([false, false]);
});

test("without 限制购买 nothing limits the purchase, and its fields are empty when it comes back", async () => {
  const state = new DishFormState({ title: "", spuType: 0 }, null);
  state.setLimited(true);
  state.setLimit("goodsLimitNum", 12);
  state.setLimited(false);
  expect(state.limits.goodsLimitNum.shown).toBeNull();
  expect(state.body.goods_limit).toMatchObject({ goodsLimitNum: 0, goodsDayLimitNum: 0, goodsDiscountType: 1 });
});

test("a set meal needs a name, a category, groups and a price, and is told so one by one", async () => {
  const state = new DishFormState({ title: "", spuType: 1 }, null);
  const { dish } = state;
  expect(state.missing).toBe("请输入商品名称");
  dish.goodsName = "双人餐";
  expect(state.missing).toBe("请选择商品分类");
  state.setCategory(soups);
  expect(state.missing).toBe("请设置商品组合");
  dish.goodsMeal = [new GoodsMeal()];
  expect(state.missing).toBe("请输入售价");
  dish.goodsSku[0]!.skuPrice!.skuPrice = 0;
  expect(await state.save()).toBe(true);
  const body = lastBody();
  expect(body).toMatchObject({ goods_spu_type: 1, goods_category_ids: [8], goods_spec: [{ value_list: [null] }] });
  expect(["goods_id", "goods_attr"].some((key) => key in body)).toBe(false);
});

test("of several new dishes, those that were saved are not sent again", async () => {
  const state = new DishBatchState(null);
  for (const [i, goodsName] of ["粥", "面", "饭"].entries()) {
    state.add();
    const dish = state.items[i]!;
    Object.assign(dish, { goodsName, goodsCategory: [soups] });
    dish.goodsSku![0]!.skuPrice!.skuMemberPrice = 2;
    dish.goodsSku![0]!.skuPrice!.skuPrice = 2.5;
  }
  backend.refuses = (body) => body.includes("面");
  expect([state.check(""), await state.save(), backend.sent.length]).toEqual([true, false, 3]);
  expect(lastBody()).toMatchObject({
    goods_sku: [
      { sku_name: "饭", sku_spec: [{ name: "规格", value: "饭" }], sku_price: { sku_price: 2.5, sku_member_price: 2 } },
    ],
  });
  expect(state.items.map(({ goodsName }) => goodsName)).toEqual(["面"]);
  backend.refuses = () => false;
  expect([await state.save(), backend.sent.length]).toEqual([true, 3]);
});

test("a new dish that arrived, though its answer was lost, is not made twice", async () => {
  const state = new DishBatchState(null);
  state.add();
  const [dish] = state.items;
  Object.assign(dish!, { goodsName: "粥", goodsCategory: [soups] });
  dish!.goodsSku![0]!.skuPrice!.skuPrice = 2.5;
  backend.refuses = () => {
    throw new Error("no answer");
  };
  await expect(state.save()).rejects.toThrow("no answer");
  const cooked = (goods_id: number, sku_price: number) => ({
    goods_id,
    goods_name: "粥",
    goods_sku: [{ sku_price: { sku_price } }],
  });
  backend.list = [cooked(8, 3), cooked(9, 2.5)];
  backend.refuses = () => false;
  dish!.goodsSku![0]!.skuPrice!.skuPrice = 2.8;
  expect(await state.save()).toBe(true);
  expect(lastBody()).toMatchObject({ goods_id: "9", goods_sku: [{ sku_price: { sku_price: 2.8 } }] });
});
