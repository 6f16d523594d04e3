import { expect, test } from "vitest";
import { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { PRICED_COUNTING } from "./priced_goods";
import { StoredDocument } from "./stored_document";

/** A document with a line of 2 at 3.00, which is stored with an amount of 5.00. Another till can change `counts`. */
async function open() {
  const counts = [2];
  const formCart = new GoodsCart(PRICED_GOODS);
  const copied: number[] = [];
  const stored = new StoredDocument(
    {
      title: "",
      list: Routes.stockInRecordListPage,
      load: async () => ({ counts: [...counts] }),
      head: () => ({ no: "D1", status: 0, state: "", rows: [] }),
      lines: (document) =>
        document.counts.map(
          (stockInCnt) => new Goods({ goodsBarcode: "a", stockInCnt, stockInPrice: 3, stockInAmount: 5 }),
        ),
      goods: { ...PRICED_COUNTING, cart: formCart, edit: Routes.stockInRecordGoodsEditPage },
      again: ["再次采购", async () => copied.push(formCart.totalAmount)],
      buttons: () => [],
    },
    {},
    true,
  );
  await stored.loaded.load();
  return { stored, counts, copied };
}

test("a new document with the lines of a stored one works out their amounts, and the stored one keeps its own", async () => {
  const { stored, copied } = await open();
  await stored.again(stored.loaded.value!);
  expect([copied, stored.cart.totalAmount]).toEqual([[6], 5]);
});

test.each([
  ["read again", null, 7],
  ["not loaded over the user's changes", 4, 4],
])("after a lost response a document is %s", async (_, typed, count) => {
  const { stored, counts } = await open();
  const [line] = stored.cart.goodsList;
  if (typed) stored.cart.updateGoods(stored.cart.withCount(line!, typed), line);
  counts[0] = 7;
  await stored.reloadUnchanged();
  expect(stored.cart.totalCount).toBe(count);
});
