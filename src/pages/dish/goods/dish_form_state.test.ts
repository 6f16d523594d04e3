// @vitest-environment happy-dom
import { beforeEach, expect, test } from "vitest";
import { toRaw } from "vue";
import { CategoryItem, GoodsMeal, GoodsModel, GoodsSku } from "#/model/dish/dish_goods_resp";
import { stack } from "#/overlay/stack";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { CHOSEN_STORE, HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { DishBatchState } from "./dish_batch_state";
import { DishFormState } from "./dish_form_state";

const SAVED = { code: 200, msg: "保存成功" };
const REFUSED = { code: 400, msg: "不行" };
const listOf = (...goods_list: object[]) => ({ code: 200, data: { list: [{ goods_list }] } });
const soups = new CategoryItem({ categoryId: 8, categoryName: "汤" });

let backend: ReturnType<typeof fakeBackend>;
const saves = () => backend.sent("goods/save");
const lastBody = () => saves().pop()!;

beforeEach(() => {
  signInAs();
  backend = fakeBackend({ "goods/list": listOf(), "goods/save": SAVED });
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
  signInAs(HEAD_OFFICE);
  backend.replies.goods = { code: 200, data: stored };
  const state = new DishFormState(edit, CHOSEN_STORE, 5);
  await state.loaded.load();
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
    merchant_code: "S2",
    employee_id: 7,
    goods_category_ids: [8, 2],
    goods_spec: [{ id: null, name: "规格", value_list: ["大", "小"] }],
    goods_show: { goods_desc: '<img src="1.png"/><img src="2.png"/>  每份3.5两' },
    goods_limit: { goods_limit_num: 0, goods_day_limit_num: 3 },
  });
  expect((body.goods_sku as object[])[0]).toMatchObject({ sku_spec: [{ name: "份量", value: "大" }] });
  backend.replies.goods = { code: 200, data: { ...stored, goods_show: body.goods_show } };
  await state.loaded.load();
  expect(state.description).toBe("  每份3.5两"); // repeated saves add no more leading spaces
  state.setCategory(new CategoryItem({ categoryId: 2 })); // which it is in already
  expect(state.body.goods_category_ids).toEqual([2]);
});

test("saving a description leaves a dish sold out, at another till's price and with what is left of it", async () => {
  const sku = (sku_status: number, left: number, sku_price: number) => ({
    ...stored,
    goods_status: sku_status,
    goods_sku: [{ sku_id: 1, sku_status, sku_stock: { sku_stock: left }, sku_price: { sku_price, sku_cost_price: 3 } }],
  });
  backend.replies.goods = { code: 200, data: sku(0, 50, 12) };
  const state = new DishFormState(edit, null, 5);
  await state.loaded.load();
  state.description = "现做";
  state.dish.goodsSku[0]!.skuPrice!.skuCostPrice = 4;
  backend.replies.goods = { code: 200, data: sku(2, 0, 13) };
  expect(await state.save()).toBe(true);
  expect(lastBody()).toMatchObject({
    goods_status: 2,
    goods_show: { goods_desc: '<img src="1.png"/><img src="2.png"/>现做' },
    goods_sku: [{ sku_status: 2, sku_stock: { sku_stock: 0 }, sku_price: { sku_price: 13, sku_cost_price: 4 } }],
  });

  backend.replies.goods = { code: 200, data: stored }; // another till has made two sizes of it
  expect([await state.save(), saves().length, state.description]).toEqual([false, 1, "现做"]);
  // A save of the same two sizes, whose response was lost, may be repeated.
  state.dish.goodsSku.push(new GoodsSku({ skuName: "小" }));
  expect(await state.save()).toBe(true);
  expect(lastBody()).toMatchObject({ goods_sku: [{ sku_id: 1 }, { sku_id: 2, sku_price: { sku_price: 9 } }] });
});

test("a save takes every member from the dish, but for these", () => {
  const unsent = new Set(Object.keys(new GoodsModel()));
  for (const spuType of [0, 1]) {
    const state = new DishFormState({ title: "", spuType }, null);
    state.dish = new Proxy(toRaw(state.dish), {
      get(dish, name: string) {
        unsent.delete(name);
        return Reflect.get(dish, name);
      },
    });
    void state.body;
  }
  const notEdited = ["goodsPlus", "goodsBarcode", "goodsCode", "goodsPrice", "goodsSpecType", "goodsUnitType"];
  const workedOut = ["goodsId", "goodsSpec", "goodsSpuType"];
  const notStored = ["msg", "code", "selectCount", "buyCnt"];
  expect(unsent).toEqual(new Set([...notEdited, ...workedOut, ...notStored]));
});

test("a dish that did not arrive can't be saved over", async () => {
  backend.replies.goods = { code: 400, msg: "菜品不存在" };
  const state = new DishFormState(edit, null, 5);
  await state.loaded.load();
  expect([state.loaded.value, state.loaded.status]).toEqual([null, "failed"]);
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
  const told = async () => (await state.save()) ?? toasts.current?.text;
  expect(await told()).toBe("请输入商品名称");
  dish.goodsName = "双人餐";
  expect(await told()).toBe("请选择商品分类");
  state.setCategory(soups);
  expect(await told()).toBe("请设置商品组合");
  dish.goodsMeal = [new GoodsMeal()];
  expect(await told()).toBe("请输入售价");
  dish.goodsSku[0]!.skuPrice!.skuPrice = 0;
  expect(await Promise.all([state.save(), state.save()])).toEqual([true, undefined]);
  expect(saves()).toHaveLength(1);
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
  backend.replies["goods/save"] = ({ goods_name }) => (goods_name === "面" ? REFUSED : SAVED);
  expect([state.check(""), await state.save(), saves().length]).toEqual([true, false, 3]);
  expect(lastBody()).toMatchObject({
    goods_sku: [
      { sku_name: "饭", sku_spec: [{ name: "规格", value: "饭" }], sku_price: { sku_price: 2.5, sku_member_price: 2 } },
    ],
  });
  expect(state.items.map(({ goodsName }) => goodsName)).toEqual(["面"]);
  backend.replies["goods/save"] = SAVED;
  expect([await state.save(), saves().length]).toEqual([true, 4]);
});

const congee = (goods_id: number, sku_price = 2.5) => ({
  goods_id,
  goods_name: "粥",
  goods_sku: [{ sku_price: { sku_price } }],
});

/** Saves a new 粥 at 2.5 beside an older one just like it. The response is lost, and the look-up finds `added` too. */
async function saveWithoutResponse(...added: object[]) {
  const state = new DishBatchState(null);
  state.add();
  const dish = Object.assign(state.items[0]!, { goodsName: "粥", goodsCategory: [soups] });
  dish.goodsSku![0]!.skuPrice!.skuPrice = 2.5;
  backend.replies["goods/list"] = listOf(congee(7));
  backend.replies["goods/save"] = () => {
    backend.replies["goods/list"] = listOf(congee(7), ...added);
    backend.replies["goods/save"] = SAVED;
    return NO_ANSWER;
  };
  return { state, dish, saved: await state.save() };
}

test.each([
  ["a new dish like it", [congee(9)], true],
  ["only the older dish", [], false],
  ["a colleague's dish at another price", [congee(9, 3)], false],
])("after a lost response, finding %s", async (_, added, isProof) => {
  const dialogs = stack.length;
  const { saved } = await saveWithoutResponse(...added);
  expect([saved, saves().length, stack.length - dialogs]).toEqual([isProof, 1, isProof ? 0 : 1]);
});

test.each([
  ["the same dish", 2.5, ["9"]],
  ["a dearer one of that name", 3, [undefined]],
])("after a restart, %s is entered anew", async (_, price, ids) => {
  const { dish } = await saveWithoutResponse();
  signInAs(); // what the app keeps in memory goes with the session
  backend.replies["goods/list"] = listOf(congee(7), congee(9));
  const state = new DishBatchState(null);
  state.add();
  Object.assign(state.items[0]!, { goodsName: "粥", goodsCategory: dish.goodsCategory });
  state.items[0]!.goodsSku![0]!.skuPrice!.skuPrice = price;
  expect(await state.save()).toBe(true);
  expect(saves().map(({ goods_id }) => goods_id)).toEqual([undefined, ...ids]);
});

test("a retry never overwrites an older dish of the same name, price and category", async () => {
  const { state } = await saveWithoutResponse();
  expect(await state.save()).toBe(true);
  expect(saves().map(({ goods_id }) => goods_id)).toEqual([undefined, undefined]);
});

test("a new dish that arrived late is updated by every retry, and none is sent while the look-up is refused", async () => {
  const { state, dish } = await saveWithoutResponse();
  dish.goodsSku![0]!.skuPrice!.skuPrice = 2.8;
  backend.replies["goods/list"] = REFUSED;
  expect(await state.save()).toBe(false);
  Object.assign(backend.replies, { "goods/list": listOf(congee(7), congee(9)), "goods/save": REFUSED });
  expect(await state.save()).toBe(false);
  backend.replies["goods/save"] = SAVED;
  expect(await state.save()).toBe(true);
  expect(saves().map(({ goods_id }) => goods_id)).toEqual([undefined, "9", "9"]);
  expect(lastBody()).toMatchObject({ goods_sku: [{ sku_price: { sku_price: 2.8 } }] });
});
