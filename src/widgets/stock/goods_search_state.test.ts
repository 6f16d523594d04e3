/*
 * Tests how counts get from a search or a scan into the cart: what confirming writes, how typed
 * and scanned codes count, and what happens to scans while look-ups are pending or fail. The cart
 * is a real one and `find` answers from memory. Entries stay in the search state until `confirm()`
 * moves them to the cart. No view is there to load `state.found`, so the tests have to trigger
 * that themselves, and the order of loading and scanning is part of what they check.
 */
import { expect, test, vi } from "vitest";
import { wholeList } from "#/common/base/page_readers";
import { Goods } from "#/model/goods/goods_list_resp";
import { toasts } from "#/overlay/toast";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { GoodsSearchState } from "./goods_search_state";
import type { GoodsSource } from "./goods_source";
import { addScanned } from "./line_actions";
import { PRICED_COUNTING } from "./priced_goods";

/**
 * It shares the barcode of the cart's line but costs 5 instead of 4.5, so a result shows which
 * price was used. The stock of 4 serves as the bound in `UP_TO_STOCK`.
 */
const found = (stockInCnt = 0) => new Goods({ goodsBarcode: "a", stockInCnt, stockInPrice: 5, stock: 4 });

/** The cart holds 3 at 4.5. */
function sourceOf(more: Partial<GoodsSource<Goods>> = {}) {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.addOrUpdateGoods(new Goods({ goodsBarcode: "a", stockInCnt: 3, stockInPrice: 4.5 }));
  return { ...PRICED_COUNTING, cart, find: async () => wholeList([found()]), ...more } as GoodsSource<Goods>;
}
const lines = ({ cart }: GoodsSource<Goods>) =>
  cart.goodsList.map((one) => [one.stockInCnt, one.stockInPrice, one.stockInAmount]);
const UP_TO_STOCK: Partial<GoodsSource<Goods>> = { count: { label: "", most: [(line) => line.stock ?? 0, "太多"] } };

// Each case enters 2 where the cart holds 3. Adding gives 5, at 4.5 = 22.5 or at the typed 6 = 30,
// and replacing gives 2 at 4.5 = 9. With a bound of 4, the sum of 5 is too many and the line stays
// at 3, not raised to 4.
test.each<[string, Partial<GoodsSource<Goods>>, number[], typed?: Partial<Goods>]>([
  ["adds, at the line's price", {}, [5, 4.5, 22.5]],
  ["adds, at a typed price", {}, [5, 6, 30], { stockInPrice: 6 }],
  ["replaces", { replaces: true }, [2, 4.5, 9]],
  ["adds at the line's price where the picker does", { price: undefined, refreshed: (line) => line }, [5, 4.5, 22.5]],
  ["passes no bound", UP_TO_STOCK, [3, 4.5, 13.5]],
])("a confirmed search %s", async (_, more, line, typed) => {
  const source = sourceOf(more);
  const state = new GoodsSearchState(source, "a", new Map());
  // The search is repeated where other tests call `found.load()`, as no view loads the list.
  await state.search();
  await state.search();
  const goods = state.found!.rows[0]!;
  state.enter(goods, source.cart.priced(state.lineOf(goods), { stockInCnt: 2, ...typed }));
  expect(source.cart.totalCount).toBe(3);
  state.confirm();
  expect(lines(source)).toEqual([line]);
});

test("a price that was typed in the picker before there was a count is kept", async () => {
  const source = sourceOf();
  source.cart.clear();
  // With the cart empty, the draft's 6 competes only with the 5 of the goods found. The scan
  // supplies the count of 1.
  const state = new GoodsSearchState(source, "a", new Map([["a", new Goods({ stockInPrice: 6 })]]));
  await state.search("a", true);
  await state.found!.load();
  state.confirm();
  expect(lines(source)).toEqual([[1, 6, 6]]);
});

// A scan makes a count of 0 into 1, but leaves a 1 that the look-up already gave. The pieces of a
// case count in full, so 24 becomes 48 on the next scan. A typed code adds nothing itself, so
// there the next scan is the first to count.
test.each<[string, "scanned" | "typed", number, pieces: number | undefined, counts: number[]]>([
  ["without a count", "scanned", 0, undefined, [1, 2]],
  ["with one", "scanned", 1, undefined, [1, 2]],
  ["with the pieces of a case", "scanned", 0, 24, [24, 48]],
  ["without a count", "typed", 0, undefined, [0, 1]],
  ["with one", "typed", 1, undefined, [1, 2]],
])("goods found %s by a %s code, and by the scan after it", async (_, how, count, pieces, counts) => {
  const source = sourceOf({ find: async () => ({ ...wholeList([found(count)]), pieces }) });
  const state = new GoodsSearchState(source, "a");
  await state.search("a", how === "scanned");
  await state.found!.load();
  const shown = () => source.cart.countOf(state.lineOf(state.found!.rows[0]!));
  const first = shown();
  await state.scanned("a");
  expect([first, shown()]).toEqual(counts);
});

// The scans fall before the load, during it and after it: 1 + 1 + 1 + 2 = 5. The same code adds to
// the goods without another look-up, so `find` runs once.
test.each([0, 1])("five scans count 5 where the search finds %i, and then other goods have to wait", async (count) => {
  const find = vi.fn(async () => wholeList([found(count)]));
  const source = sourceOf({ find });
  const state = new GoodsSearchState(source, "a");
  await state.search("a", true);
  await state.scanned("a");
  const isAnswered = state.found!.load(); // as the view does when it appears
  await state.scanned("a");
  await isAnswered;
  for (let i = 0; i < 2; i++) await state.scanned("a");
  await state.scanned("b");
  expect(toasts.current?.text).toBe("请先确认当前商品");
  expect(find).toHaveBeenCalledTimes(1);
  state.confirm();
  expect(source.cart.totalCount).toBe(3 + 5);
});

/**
 * s: a scan. b: one of other goods. x: the oldest look-up fails. o: it finds the goods. m: it finds them, with a page to follow.
 * r: 重试, or the next page. t: the same code is searched for by hand.
 */
test.each([
  ["all ten", "sssxssssssso", 10],
  ["all, though two look-ups fail", "ssxssxso", 5],
  ["all, after 重试", "ssxrso", 3],
  ["all, though the next page is loading", "smrso", 2],
  ["all, searched for by hand after a failure", "ssxto", 2],
  ["all, searched for by hand while they are looked up", "sstoo", 2],
  ["the one piece that is scanned again after each failure", "sxsxso", 1],
  ["those since other goods were scanned", "ssxbxso", 1],
])("of scans whose look-ups can fail, the search counts %s", async (_, events, count) => {
  // The look-ups still waiting, oldest first. Each is answered only when an event takes its
  // resolver from here.
  const answers: ((found: ReturnType<typeof wholeList<Goods>> | null) => void)[] = [];
  const source = sourceOf({ find: () => new Promise((resolve) => answers.push(resolve)) });
  const state = new GoodsSearchState(source, "a");
  const acts: Record<string, () => unknown> = {
    s: () => state.scanned("a"),
    b: () => state.scanned("b"),
    t: () => state.search(),
    r: () => state.found!.loadMore(),
    x: () => answers.shift()!(null),
    o: () => answers.shift()!(wholeList([found()])),
    m: () => answers.shift()!({ rows: [found()], more: true }),
  };
  // In "ssxssxso" the scans before both failures stay: 2 + 2 + 1 = 5. In "sxsxso" each failed
  // look-up had a single scan, so the next one is taken for the same piece: 1.
  for (const event of events) {
    // Not awaited, since a scan may wait for an answer that only a later event gives.
    void acts[event]!();
    if (state.found!.refreshes === 0) void state.found!.load(); // as the view does when it appears
    // A timer runs after the pending promise callbacks, so each event has taken effect before the
    // next.
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(source.cart.countOf(state.lineOf(state.found!.rows[0]!))).toBe(count);
});

test("the keys of a scan that went into the count at first leave no trace", async () => {
  const source = sourceOf();
  const search = async (next: string) => {
    const state = new GoodsSearchState(source, "a");
    await state.search();
    await state.search();
    const goods = state.found!.rows[0]!;
    const before = state.lineOf(goods);
    // The scanner's keys have raised the count to 6, and the next line restores it. If the 6
    // stayed, "a" would give 7 and "b" would have to wait for 确认.
    state.enter(goods, source.cart.withCount(before, 6));
    state.enter(goods, before);
    await state.scanned(next);
    return [state.text, source.cart.countOf(state.lineOf(state.found!.rows[0]!))];
  };
  expect(await search("a")).toEqual(["a", 1]);
  expect(await search("b")).toEqual(["b", 1]); // goods without a count give way
});

test("a scan adds to a line and leaves its price, within the bound", () => {
  // The stock of 4 lets the first scan raise 3 to 4 and stops the second. The price stays at 4.5,
  // not the 5 of the goods found: 4 × 4.5 = 18.
  const source = sourceOf(UP_TO_STOCK);
  addScanned(source, found(1));
  addScanned(source, found(1));
  expect(lines(source)).toEqual([[4, 4.5, 18]]);
});
