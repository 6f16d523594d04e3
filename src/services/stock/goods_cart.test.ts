import { expect, test } from "vitest";
import { Goods } from "#/model/goods/goods_list_resp";
import { type CartRules, GoodsCart, PRICED_GOODS } from "./goods_cart";
import { madeFrom } from "./stored_lines";

const line = (goodsBarcode: string, stockInCnt: number, stockInPrice = 1) =>
  new Goods({ goodsBarcode, stockInCnt, stockInPrice });
const held = (cart: GoodsCart<Goods>) => cart.goodsList.map((one) => `${one.goodsBarcode}${one.stockInCnt}`).join(" ");

test.each<[Partial<CartRules<Goods>>, string]>([
  [{}, "c1 a5"],
  [{ order: "added" }, "a5 c1"],
  [{ order: "touched", keepsZero: true }, "d0 b0 a5 c1"],
])("order and zeros with %o", (rules, lines) => {
  const cart = new GoodsCart({ ...PRICED_GOODS, ...rules });
  for (const one of [line("a", 1), line("b", 1), line("c", 1), line("a", 5), line("b", 0), line("d", 0)])
    cart.addOrUpdateGoods(one);
  expect(held(cart)).toBe(lines);
});

test("each amount is cut to the cent, and the total has no binary noise", () => {
  const cart = new GoodsCart(PRICED_GOODS);
  for (const one of [line("a", 2, 1.2345), line("b", 4, 0.3099), line("c", 1, 0.1), line("d", 3, 19.999)])
    cart.addOrUpdateGoods(one);
  expect(cart.goodsList.map((one) => one.stockInAmount)).toEqual([59.99, 0.1, 1.24, 2.46]);
  expect([cart.totalCount, cart.totalAmount]).toEqual([10, 63.79]);
});

test("a line set to 0 on its page stays but is not sent, and a removed one does not come back", () => {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.setNewGoodsList([line("a", 1), line("b", 2)]);
  cart.updateGoods(line("a", 0));
  cart.updateGoods(line("gone", 3));
  expect(held(cart)).toBe("a0 b2");
  expect(cart.linesToSend.map((one) => one.goodsBarcode)).toEqual(["b"]);
});

test("a stored line is sent whatever its count, until it is emptied here", () => {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.setNewGoodsList(madeFrom([line("a", -2), line("b", 0), line("c", 0)], [{}, {}, {}]));
  cart.updateGoods(line("c", 0));
  expect(cart.linesToSend).toEqual(cart.goodsList.slice(0, 2));
});

test.each<[string, boolean, (cart: GoodsCart<Goods>) => void]>([
  ["nothing", false, () => {}],
  ["a count that is put back", false, (cart) => [5, 1].map((count) => cart.addOrUpdateGoods(line("a", count)))],
  ["their order", false, (cart) => cart.setNewGoodsList([...cart.goodsList].reverse())],
  ["new goods without a count", false, (cart) => cart.setNewGoodsList([...cart.goodsList, line("c", 0)])],
  ["every line, by removing it", false, (cart) => cart.setNewGoodsList([])],
  ["a count", true, (cart) => cart.addOrUpdateGoods(line("a", 5))],
  ["a price", true, (cart) => cart.addOrUpdateGoods(line("a", 1, 2))],
  ["what else is entered", true, (cart) => cart.updateGoods(new Goods({ ...line("a", 1), goodsName: "new" }))],
  ["nothing, but a scan has failed", true, (cart) => cart.failedScans.set("c", 1)],
  ["a line, by removing it", true, (cart) => cart.deleteGoods(line("a", 0))],
])("since the lines were stored, the user has changed %s: unsaved %s", (_, isUnsaved, change) => {
  const cart = new GoodsCart({ ...PRICED_GOODS, order: "touched", entered: ({ goodsName }) => goodsName });
  for (const one of [line("a", 1), line("b", 2)]) cart.addOrUpdateGoods(one);
  expect(cart.isUnsaved).toBe(true);
  cart.keep();
  const putBack = cart.snapshot();
  change(cart);
  expect(cart.isUnsaved).toBe(isUnsaved);
  cart.clear();
  putBack();
  expect([held(cart), cart.isUnsaved]).toEqual(["b2 a1", false]);
});

test("of two stored lines with one barcode, the one that was opened changes", () => {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.setNewGoodsList([line("a", 1), line("a", 2), line("a", 3)]);
  cart.updateGoods(line("a", 9), cart.goodsList[1]);
  cart.deleteGoods(cart.goodsList[2]!);
  expect(held(cart)).toBe("a1 a9");
});
