// @vitest-environment happy-dom
import { beforeEach, expect, test } from "vitest";
import { stack } from "#/overlay/stack";
import { toasts } from "#/overlay/toast";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { CHOSEN_STORE, HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { GoodsAddState, GoodsEditState } from "./goods_form_state";
import { PackageAddState } from "./package_add_page";

const [SAVE, UPDATE, PACKAGE, FIND] = ["goods/save", "goods/update", "package/save", "goods/getByBarcode"].map(
  (path) => `retail/${path}`,
) as [string, string, string, string];
const ok = (result: object | null = null) => ({ code: "SUCCESS", result });
const TAKEN = { code: "FAILED", msg: "商品条码已存在" };
/** The new goods as the backend gives them back. */
const WATER = { goodsId: 31, goodsName: "水", goodsPrice: 7.5, goodsCostPrice: 0, categoryId: 5, stock: 0 };

function filledForm() {
  const state = new GoodsAddState(CHOSEN_STORE);
  state.barcode = "69";
  Object.assign(state.fields, { goodsName: "水", goodsPrice: "7.50", categoryId: 5 });
  state.hasPackage = true;
  const bigPackage = { goodsBarcode: "BX-0012", packageName: "箱", goodsPrice: "1.125", packageFactor: 12 };
  state.bigPackage = { ...bigPackage, unit: null, libraryName: "箱" };
  return state;
}

beforeEach(() => {
  signInAs(HEAD_OFFICE);
  for (const dialog of [...stack]) dialog.close();
});

test("a slow answer of the goods library leaves what was typed since the scan", async () => {
  fakeBackend({ "goods/miniInfo": { productName: "水", productPrice: "2.00" } });
  const state = new GoodsAddState(CHOSEN_STORE);
  const answered = state.scanned("69");
  state.fields.goodsPrice = "1.50";
  await answered;
  expect(state.fields).toMatchObject({ goodsName: "水", goodsPrice: "1.50" });
});

test.each([
  ["the first code", ["69"], "茶"],
  ["the same code again", ["69", "69"], "茶"],
  ["a code of other goods", ["69", "70"], "水"],
])("%s leaves or replaces what was typed before", async (_, codes, goodsName) => {
  fakeBackend({ "goods/miniInfo": { productName: "水", productPrice: "2.00" } });
  const state = new GoodsAddState(CHOSEN_STORE);
  state.fields.goodsName = "茶";
  for (const code of codes) await state.scanned(code);
  expect(state.fields).toMatchObject({ goodsName, goodsPrice: "2.00" });
});

test.each<[string, () => [{ scanned(code: string): Promise<unknown> }, name: () => string]]>([
  ["goods", () => ((state) => [state, () => state.fields.goodsName])(new GoodsAddState(null))],
  ["package", () => ((state) => [state, () => state.packageName])(new PackageAddState(null))],
])("of two codes scanned in a row, the slower answer of the first does not name the %s", async (_, open) => {
  const slow = new Promise((resolve) => setTimeout(resolve, 20, { productName: "水" }));
  fakeBackend({ "goods/miniInfo": ({ barcode }) => (barcode === "69" ? slow : {}) });
  const [state, name] = open();
  await Promise.all(["69", "70"].map((code) => state.scanned(code)));
  expect(name()).toBe("");
});

test("a package keeps the name that was typed, and a name from the library gives way to the next code", async () => {
  const backend = fakeBackend({ "goods/miniInfo": { productName: "水" } });
  const form = new PackageAddState(null);
  await form.scanned("69");
  const again = new PackageAddState(form.entered); // the sheet is opened again
  backend.replies["goods/miniInfo"] = { productName: "茶" };
  await again.scanned("70");
  expect([form.packageName, again.packageName]).toEqual(["水", "茶"]);
  again.packageName = "整箱";
  await again.scanned("71");
  expect(again.packageName).toBe("整箱");
});

test("after a lost response the new goods are found by their barcode, and their package follows", async () => {
  const backend = fakeBackend({ [SAVE]: NO_ANSWER, [FIND]: ok(WATER), [PACKAGE]: ok() });
  expect(await filledForm().save()).toBe(true);
  expect(backend.sent(SAVE)).toMatchObject([{ goodsPrice: "7.50" }]);
  expect(backend.sent(PACKAGE)).toMatchObject([{ goodsId: "31", goodsBarcode: "BX-0012", goodsPrice: "1.125" }]);
  expect(backend.sent(PACKAGE)[0]).not.toHaveProperty("libraryName");
  expect(backend.requests.map(({ params }) => params.merchantCode)).toEqual(["S2", "S2", "S2"]);
});

test("after a restart, goods without a barcode are found under the one that was made for them, and not added again", async () => {
  const backend = fakeBackend({ [SAVE]: NO_ANSWER, [FIND]: NO_ANSWER, [PACKAGE]: ok() });
  const save = () => Object.assign(filledForm(), { barcode: "" }).save();
  expect(await save()).toBe(false);
  signInAs(HEAD_OFFICE); // what the app keeps in memory goes with the session
  backend.replies[FIND] = ok(WATER);
  expect(await save()).toBe(true);
  expect(backend.sent(SAVE)).toHaveLength(1);
});

test.each([
  ["another name", { goodsName: "茶" }],
  ["another price", { goodsPrice: 7 }],
  ["another category", { categoryId: 6 }],
  ["stock", { stock: 3 }],
])("goods under the same barcode with %s are not ours, and are never changed", async (_, other) => {
  const backend = fakeBackend({ [SAVE]: NO_ANSWER, [FIND]: ok({ ...WATER, ...other }) });
  const state = filledForm();
  expect(await state.save()).toBe(false);
  expect(stack).toHaveLength(1); // the outcome is unknown
  backend.replies[SAVE] = TAKEN;
  expect(await state.save()).toBe(false);
  expect([...backend.sent(UPDATE), ...backend.sent(PACKAGE)]).toEqual([]);
});

test("saving again after the network was down sends only what did not arrive, and what was changed since", async () => {
  const backend = fakeBackend({ [SAVE]: NO_ANSWER, [FIND]: NO_ANSWER, [UPDATE]: ok() });
  const state = filledForm();
  expect(await state.save()).toBe(false);

  state.fields.goodsPrice = "8";
  backend.replies[FIND] = ok(WATER);
  backend.replies[PACKAGE] = NO_ANSWER;
  expect(await state.save()).toBe(false);

  const goodsPackageList = [{ goodsBarcode: "BX-0012", packageFactor: 12, goodsPrice: 1.125 }];
  backend.replies[FIND] = ok({ ...WATER, goodsPackageList });
  expect(await state.save()).toBe(true);
  expect([SAVE, PACKAGE].map((path) => backend.sent(path).length)).toEqual([1, 1]);
  expect(backend.sent(UPDATE)).toMatchObject([{ goodsId: "31", goodsPrice: "8" }]);
});

test.each([
  ["whose second save succeeded", ok({ id: 31 }), true],
  ["whose saves were never answered", NO_ANSWER, false],
])(
  "a barcode is not taken over from goods %s: other goods go out as new, and are refused",
  async (_, second, isSaved) => {
    const backend = fakeBackend({ [SAVE]: NO_ANSWER, [FIND]: NO_ANSWER, [PACKAGE]: ok() });
    const first = filledForm();
    expect(await first.save()).toBe(false);
    Object.assign(backend.replies, { [SAVE]: second, [FIND]: ok() });
    expect(await first.save()).toBe(isSaved);

    Object.assign(backend.replies, { [SAVE]: TAKEN, [FIND]: ok(WATER) });
    const other = filledForm();
    Object.assign(other.fields, { goodsName: "茶", goodsPrice: "120" });
    expect(await other.save()).toBe(false);
    expect(backend.sent(SAVE)).toHaveLength(3);
    expect(backend.sent(UPDATE)).toEqual([]);
  },
);

test.each([
  [{ goodsPrice: "12.", goodsCostPrice: ".5" }, "请输入正确的零售价"],
  [{ goodsCostPrice: ".5" }, "请输入正确的成本价"],
  [{ memberPrice: "1.2.3" }, "请输入正确的会员价"],
])("new goods with %o are not sent", async (prices, message) => {
  fakeBackend({});
  const state = filledForm();
  Object.assign(state.fields, prices);
  expect(await state.save()).toBe(false);
  expect(toasts.current?.text).toBe(message);
});

test("a stored goods whose save got no response keeps its form, and the user is told", async () => {
  const backend = fakeBackend({ "retail/goods/get": ok(WATER), [UPDATE]: NO_ANSWER });
  const state = new GoodsEditState(null, 31);
  await state.goods.load();
  state.fields.goodsName = "纯净水";
  expect([await state.save(), state.fields.goodsName, stack.length]).toEqual([false, "纯净水", 1]);
  backend.replies[UPDATE] = ok();
  expect(await state.save()).toBe(true);
});

test("a new name leaves the price and the status that another till has set meanwhile", async () => {
  const backend = fakeBackend({ "retail/goods/get": ok({ ...WATER, goodsStatus: 0 }), [UPDATE]: ok() });
  const state = new GoodsEditState(null, 31);
  await state.goods.load();
  state.fields.goodsName = "纯净水";
  backend.replies["retail/goods/get"] = ok({ ...WATER, goodsPrice: 8, goodsStatus: 1 });
  expect(await state.save()).toBe(true);
  expect(backend.sent(UPDATE)).toMatchObject([{ goodsName: "纯净水", goodsPrice: "8.0", goodsStatus: "1" }]);
});

test("stored prices open and go back as they are; only a newly typed one has to be well formed", async () => {
  const stored = { ...WATER, goodsCostPrice: 1.4583, memberPriceData: { memberPrice: "12." } };
  const backend = fakeBackend({ "retail/goods/get": ok(stored), [UPDATE]: ok() });
  const state = new GoodsEditState(null, 31);
  await state.goods.load();
  expect(await state.save()).toBe(true);
  state.fields.memberPrice = ".5";
  expect(await state.save()).toBe(false);
  expect(backend.sent(UPDATE)).toMatchObject([{ goodsCostPrice: "1.4583", goodsMemberPrice: '{"memberPrice":"12."}' }]);
});

test("a member price that was emptied and still applies stands in the form again", async () => {
  const priced = (memberPrice: string | null) => ok({ ...WATER, memberPriceData: { memberPrice } });
  const backend = fakeBackend({ "retail/goods/get": priced("6.00"), [UPDATE]: ok() });
  const state = new GoodsEditState(null, 31);
  await state.goods.load();
  state.fields.memberPrice = "";
  expect([await state.save(), state.fields.memberPrice]).toEqual([false, "6.00"]);

  state.fields.memberPrice = "";
  backend.replies[UPDATE] = () => {
    backend.replies["retail/goods/get"] = priced(null);
    return ok();
  };
  expect(await state.save()).toBe(true);
});
