/*
 * Checks `AddGoodsState` and `CategoryState` against a fake backend. `create` prepares a new goods
 * and `edit` loads a stored one; a test then changes the record, calls the state's methods and
 * looks at the toast or at the forms recorded by `sent`. Some tests replace a reply between load
 * and save, to imitate a change made elsewhere or a lost response. Form values are strings, and
 * `goodsSpec` is JSON text that has to be parsed before it is compared.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { GoodsCategoryBean } from "#/model/shop/goods/goods_category_resp";
import { toasts } from "#/overlay/toast";
import { toggleShelf } from "#/pages/shop/presenter/goods_presenter";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { deepCopy } from "#/utils/own_changes";
import { AddGoodsState } from "./add_goods_state";
import { CategoryState } from "./category_state";

// Vitest hoists this above the imports, so the tested modules get the replacement. It agrees at
// once, so no test waits for a tap.
vi.mock("#/common/widgets/comm_dialog", () => ({ showAgreeDialog: async () => true }));
beforeEach(() => signInAs());

/**
 * New and edited goods are saved through the same path; a `goodsId` in the form tells them apart.
 */
const SAVE = "api/goods/createAndUpdate";
const success = (result?: unknown) => ({ code: "SUCCESS", result });

/**
 * `values` are assigned last and override the valid name and barcode. They go into the state's own
 * record, so `complete` sees them.
 */
function create(values: object) {
  const state = new AddGoodsState({ selectGroup: new GoodsCategoryBean({ categoryId: 3 }) });
  return { state, goods: Object.assign(state.goods.value!, { goodsName: "茶", goodsBarcode: "690" }, values) };
}

/**
 * `stored` is spread last and can override the defaults. The goods is loaded before this returns,
 * and `replies` is handed out so that a test can change what the next read finds.
 */
async function edit(stored: object) {
  const result = [{ goodsId: 9, categoryId: 3, goodsName: "茶", goodsImgs: "", ...stored }];
  const backend = fakeBackend({ "api/goods/get": success(result), [SAVE]: success() });
  const state = new AddGoodsState({ goodsId: 9, merchantCode: "S2" });
  return { ...backend, state, goods: (await state.goods.load())! };
}

// Every row lacks a price, yet only the last one reports it, so the other checks come first. The
// first row also lacks a barcode, which shows that the name is checked before it. A single
// accepted payment would be enough, so that row has to switch off both.
test.each([
  [{ goodsName: "", goodsBarcode: null }, "商品名称不可为空!"],
  [{ goodsBarcode: "" }, "商品条码不可为空!"],
  [{ categoryId: null }, "请选择商品分类!"],
  [{ supportMemberPay: 0, supportWechatPay: 0 }, "至少选择一种支付方式!"],
  [{}, "请输入商品价格!"],
])("a new goods with %o is not sent: %s", async (values, message) => {
  fakeBackend({});
  await create(values).state.complete();
  expect(toasts.current?.text).toBe(message);
});

// Zero must count as a price that was entered, unlike the missing price in the table above.
test("a new goods may cost 0, and gets one specification with its price and stock", async () => {
  const { sent } = fakeBackend({ [SAVE]: success() });
  expect(await create({ goodsPrice: 0, goodsStock: 4 }).state.complete()).toBe(true);
  const form = sent(SAVE)[0]!;
  expect(form).toMatchObject({
    categoryId: "3",
    goodsPrice: "0.0",
    goodsPackFee: "0.0",
    goodsImgs: "null",
    attributes: "[]",
  });
  // The key has to be absent altogether, not sent with an empty value.
  expect(form).not.toHaveProperty("goodsId");
  expect(JSON.parse(form.goodsSpec)).toMatchObject([{ unit: "个", price: 0, stock: 4, memberPrice: null }]);
});

// The stored price is 12 with a member price of 10. Setting 13 clears the 10, while changing only
// the name keeps both. The stock becomes 8 in either case.
test.each([
  ["a new price ends its member price", { goodsPrice: 13 }, { price: 13, stock: 8, memberPrice: null }],
  ["another change leaves its prices", { goodsName: "绿茶" }, { price: 12, stock: 8, memberPrice: 10 }],
])("the only specification takes the new stock, and %s", async (_, changes, spec) => {
  const { state, goods, sent } = await edit({
    goodsBarcode: "690",
    goodsPrice: 12,
    goodsSpec: [{ price: 12, memberPrice: 10 }],
  });
  // The argument is evaluated first, so the changes are already in the record when `setStock`
  // runs.
  state.setStock(Object.assign(goods, changes), 8);
  await state.complete();
  // The stored goods has no `supportMemberPay`, and an unset payment is saved as accepted, hence
  // "1".
  expect(sent(SAVE)[0]).toMatchObject({ goodsId: "9", merchantCode: "S2", supportMemberPay: "1" });
  expect(JSON.parse(sent(SAVE)[0]!.goodsSpec)).toMatchObject([spec]);
});

test.each([
  ["a new price ends its", [13], null],
  ["the old price, set again, keeps its", [13, 12], 10],
  ["a new stock keeps its", [12], 10],
])("of several specifications, %s member price, and the others keep theirs", async (_, prices, memberPrice) => {
  const goodsSpec = [
    { name: "大", price: 12, memberPrice: 10 },
    { name: "小", price: 8, memberPrice: 6 },
  ];
  const { state, goods, sent } = await edit({ goodsBarcode: "690", goodsPrice: 8, goodsSpec });
  // Each round copies the specification as the previous round left it. With [13, 12] the price
  // passes through 13, and the member price of 10 must still be there at the end.
  for (const price of prices)
    state.setSpec(goods, 0, Object.assign(deepCopy(goods.goodsSpec![0]!), { price, stock: 3 }));
  await state.complete();
  expect(JSON.parse(sent(SAVE)[0]!.goodsSpec)).toMatchObject([
    { memberPrice, stock: 3 },
    { price: 8, memberPrice: 6 },
  ]);
});

test("a save leaves what customers have bought, and another till's price, as they are by then", async () => {
  const stored = { goodsId: 9, categoryId: 3, goodsBarcode: "690" };
  const single = (stock: number, price: number) => ({
    goodsStock: stock,
    goodsPrice: price,
    goodsSpec: [{ stock, price }],
  });
  const { state, goods, sent, replies } = await edit({ ...stored, ...single(50, 12) });
  goods.goodsName = "绿茶";
  // Between load and save the stock falls from 50 to 45 and the price rises from 12 to 13. Only
  // the name was edited, so the save must carry 45 and 13 and not the loaded numbers.
  replies["api/goods/get"] = success([{ ...stored, ...single(45, 13) }]);
  await state.complete();
  expect(sent(SAVE)[0]).toMatchObject({ goodsName: "绿茶", goodsStock: "45", goodsPrice: "13.0" });
  expect(JSON.parse(sent(SAVE)[0]!.goodsSpec)).toMatchObject([{ stock: 45, price: 13 }]);

  // Now the stored goods has two specifications where the editor knows one. The save is refused:
  // it answers false, keeps the typed name, and the count of sent forms stays at 1.
  replies["api/goods/get"] = success([{ ...stored, goodsSpec: [{ name: "大" }, { name: "小" }] }]);
  expect([await state.complete(), goods.goodsName, sent(SAVE).length]).toEqual([false, "绿茶", 1]);
});

test("a specification that is left alone keeps its latest price and stock", async () => {
  const specs = (stock: number, price: number) => [
    { name: "大", price: 5, stock: 7 },
    { name: "小", price, stock },
  ];
  const stored = { goodsId: 9, categoryId: 3, goodsBarcode: "690", goodsPrice: 5, goodsStock: 9 };
  const { state, goods, sent, replies } = await edit({ ...stored, goodsSpec: specs(2, 8) });
  // Leaves 小 alone, loaded with price 8 and stock 2. The next read gives 9 and 1, and the goods
  // itself must take these.
  state.setSpec(goods, 0, "remove");
  replies["api/goods/get"] = success([{ ...stored, goodsSpec: specs(1, 9) }]);
  await state.complete();
  expect(sent(SAVE)).toMatchObject([{ goodsPrice: "9.0", goodsStock: "1" }]);
});

test("several specifications need no barcode; the last one that is left does, and brings its price and stock", async () => {
  const goodsSpec = [
    { price: 5, stock: 7 },
    { price: 8, stock: 2 },
  ];
  const { state, goods } = await edit({ goodsPrice: 5, goodsStock: 9, goodsSpec });
  expect(await state.complete()).toBe(true);
  state.setSpec(goods, 0, "remove");
  // The goods had price 5 and stock 9. With the first specification gone it takes 8 and 2 from the
  // one that remains.
  expect(goods).toMatchObject({ goodsPrice: 8, goodsStock: 2 });
  await state.complete();
  expect(toasts.current?.text).toBe("商品条码不可为空!");
});

test.each([
  ["as it is now", 1],
  ["as it was, if it cannot be read", NO_ANSWER],
] as const)("after a lost response to 下架, a save sends what was typed, and the shelf state %s", async (_, now) => {
  const stored = { goodsId: 9, categoryId: 3, goodsBarcode: "690", goodsPrice: 5, goodsStatus: 0 };
  const { state, goods, replies, sent } = await edit(stored);
  goods.goodsName = "绿茶";
  replies["api/goods/batchOffShelf"] = NO_ANSWER;
  // Kept so that only the read after the lost response fails. It is put back before `complete`,
  // which reads the goods again.
  const read = replies["api/goods/get"]!;
  replies["api/goods/get"] = now === NO_ANSWER ? now : success([{ ...stored, goodsStatus: now }]);
  await state.change("下架", toggleShelf);
  if (now === NO_ANSWER) replies["api/goods/get"] = read;
  await state.complete();
  expect(sent(SAVE)).toMatchObject([{ goodsName: "绿茶", goodsStatus: now === NO_ANSWER ? "0" : "1" }]);
});

// A failed load must not make the goods look new, or saving would create a second one.
test("a goods that failed to load is not saved as a new one", async () => {
  const { sent } = fakeBackend({ "api/goods/get": { code: "FAILED", msg: "忙" } });
  const state = new AddGoodsState({ goodsId: 9 });
  await state.goods.load();
  await state.complete();
  expect([state.isNew, sent(SAVE)]).toEqual([false, []]);
});

// Empty strings in a reply must not wipe the name or the picture. A failed look-up still takes
// over the barcode 691.
test.each([
  ["only what came", { code: "SUCCESS", productId: "691", productName: "", photoUrl: "" }],
  ["the barcode alone, if the library does not know it", { code: "FAILED", msg: "没有" }],
])("a look-up fills in %s", async (_, reply) => {
  fakeBackend({ "goods/info": reply });
  const { state, goods } = create({ goodsPrice: 6, goodsImgs: ["a.png"] });
  await state.lookUp(goods, "691");
  expect(goods).toMatchObject({ goodsBarcode: "691", goodsName: "茶", goodsPrice: 6, goodsImgs: ["a.png"] });
});

test("a category without children takes a sub-category, once", async () => {
  const ADD = "api/category/createAndUpdateNew";
  const { sent } = fakeBackend({
    "api/category/list": success([{ categoryId: 3 }]),
    [ADD]: success([{ categoryId: 4 }]),
  });
  const state = new CategoryState(null);
  const [group] = (await state.groups.load())!;
  state.name = "绿茶";
  await state.add(group!);
  // The first addition emptied `name`, so this one stops at the check for an empty name and sends
  // nothing. The listed category came without `children`, yet must accept one.
  await state.add(group!);
  expect(sent(ADD)).toMatchObject([{ categoryName: "绿茶", parentId: "3" }]);
  expect(state.groups.value).toMatchObject([{ children: [{ categoryId: 4 }] }]);
});
