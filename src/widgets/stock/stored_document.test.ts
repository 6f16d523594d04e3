/*
 * Tests a `StoredDocument` against a backend made of two local variables. `open` builds the
 * document, loads it once and hands out `counts` and `now`; a test then alters these, which the
 * document notices only when it reads again. The document's own cart and `formCart`, the one used
 * by the edit form, are separate, and the first test compares the amounts of both.
 */
import { expect, test, vi } from "vitest";
import { Goods } from "#/model/goods/goods_list_resp";
import { Routes } from "#/router/routes";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { PRICED_COUNTING } from "./priced_goods";
import { StoredDocument } from "./stored_document";

vi.mock("#/common/widgets/comm_dialog", () => ({ showAgreeDialog: vi.fn() }));

const run = async () => true as const;
const SUBMIT = { label: "提交", run };
const DELETE = { label: "删除", removes: true, run } as const;

/** A document with a line of 2 at 3.00, which is stored with an amount of 5.00. Another till can change `counts` and `now`. */
async function open() {
  const counts = [2];
  const now = { status: 0, supplier: "鹭岛酒水" };
  const formCart = new GoodsCart(PRICED_GOODS);
  const copied: number[] = [];
  const stored = new StoredDocument(
    {
      title: "",
      list: Routes.stockInRecordListPage,
      // Gives a fresh copy on each read. If it handed out `counts` itself, a later change would
      // reach the loaded document without a read.
      load: async () => ({ counts: [...counts], ...now }),
      head: ({ status }) => ({ no: "D1", status, state: "" }),
      compared: ({ supplier }) => ({ supplier }),
      rows: () => [],
      lines: (document) =>
        document.counts.map(
          (stockInCnt) => new Goods({ goodsBarcode: "a", stockInCnt, stockInPrice: 3, stockInAmount: 5 }),
        ),
      goods: { ...PRICED_COUNTING, cart: formCart, edit: Routes.stockInRecordGoodsEditPage },
      // Plays the edit form: it writes the header into the loaded document, and its true makes
      // `StoredDocument.change` take the lines back from `formCart`.
      async change(document) {
        document.supplier = now.supplier;
        return true;
      },
      again: ["再次采购", async () => copied.push(formCart.totalAmount)],
      buttons: () => [SUBMIT, DELETE],
    },
    {},
    true,
  );
  expect(stored.content.isUnsaved).toBe(false); // nothing has loaded yet
  await stored.loaded.load();
  return { stored, counts, now, copied };
}

test("a new document with the lines of a stored one works out their amounts, and the stored one keeps its own", async () => {
  const { stored, copied } = await open();
  // `priceAll` works out 2 × 3.00 = 6 in `formCart`, while the document's cart keeps the stored 5.
  await stored.again(stored.loaded.value!);
  expect([copied, stored.cart.totalAmount]).toEqual([[6], 5]);
});

test.each([
  ["read again", null, 7],
  ["not loaded over the user's changes", 4, 4],
])("after a lost response a document is %s", async (_, typed, count) => {
  const { stored, counts } = await open();
  const [line] = stored.cart.goodsList;
  // Replacing the line makes a new `goodsList` array, so `isEdited` holds and the 4 stays;
  // otherwise the reload brings in the 7.
  if (typed) stored.cart.updateGoods(stored.cart.withCount(line!, typed), line);
  counts[0] = 7;
  await stored.reloadUnchanged();
  expect(stored.cart.totalCount).toBe(count);
});

test("a header that was changed in the form is not given up unasked, and 确认 alone changes nothing", async () => {
  const { stored, now } = await open();
  await stored.change(stored.loaded.value!);
  expect(stored.content.isUnsaved).toBe(false);
  now.supplier = "海晟粮油";
  await stored.change(stored.loaded.value!);
  expect(stored.content.isUnsaved).toBe(true);
});

// Both buttons are offered at any status, so `fits` holds in each row and cannot explain the
// different results.
test.each([
  ["提交", "submitted it", SUBMIT, { status: 1 }, true],
  ["删除", "submitted it", DELETE, { status: 1 }, false],
  ["提交", "changed the supplier", SUBMIT, { supplier: "海晟粮油" }, false],
])("%s of a document after another till has %s", async (_label, _, button, change, isCurrent) => {
  const { stored, now } = await open();
  Object.assign(now, change);
  expect(await stored.isCurrent(button, false)).toBe(isCurrent);
});
