import { computed, markRaw, shallowReactive, shallowRef, toRaw } from "vue";
import type { Goods } from "#/model/goods/goods_list_resp";
import { writeJson } from "#/utils/json";
import { cut } from "#/utils/money";
import { tidy } from "#/utils/num_util";
import { isStored } from "./stored_lines";

/** The members of a line that hold a plain number. */
export type NumberKey<L, N = number> = { [K in keyof L]-?: L[K] extends N ? K : never }[keyof L];

/** What differs between the carts of the stock documents. */
export interface CartRules<L> {
  /** Lines with the same barcode are the same goods. */
  barcode(line: L): string | null;
  /** A unique key for rendering, for documents in which a barcode may repeat. */
  key?(line: L): number;
  count: NumberKey<L, number | null>;
  /** The count of a line that came without one. Defaults to 0. */
  uncounted?(line: L): number;
  /** An absent amount adds 0 to the total. */
  amount?: NumberKey<L, number | null>;
  /** Works out the line's amounts, in place, whenever it is added or changed. */
  price?(line: L): void;
  /** What else is entered for a line, besides its count and its price. */
  entered?(line: L): unknown;
  /** newest (by default): new lines first. touched: a changed line moves to the front too. added: new lines last. */
  order?: "newest" | "touched" | "added";
  /** Treats 0 as a valid count, as in stocktaking. Otherwise a line with a count of 0 is removed and not sent. */
  keepsZero?: true;
}

/** Shop goods at a price: the amount is count × price, cut to the cent. */
export const PRICED_GOODS: CartRules<Goods> = {
  barcode: (line) => line.goodsBarcode,
  count: "stockInCnt",
  amount: "stockInAmount",
  price(line) {
    line.stockInAmount = cut(line.stockInCnt * line.stockInPrice);
  },
};

/** A shallow copy of a record, of the same class. */
export function copyOf<L extends object>(line: L, changes?: Partial<L>): L {
  const raw = toRaw(line);
  return Object.assign(Object.create(Object.getPrototypeOf(raw)), raw, changes);
}

/**
 * The lines of a stock document, with their totals. Lines are immutable: a change replaces the line with a repriced copy. A list of
 * lines can therefore be kept as a snapshot or shared with another cart, and a view redraws only the changed line.
 */
export class GoodsCart<L extends object> {
  private readonly lines = shallowRef<readonly L[]>([]);
  /** The lines as they are stored on the backend, or can be had from there again. */
  private kept: readonly L[] = [];
  /** Codes that could not be looked up, with how often each was scanned: these goods are missing from the lines. */
  readonly failedScans = shallowReactive(new Map<string, number>());
  /** The scans that are being looked up, also for a form that was left for its header page and opened again. */
  readonly lookUps = new Set<Promise<void>>();
  private readonly byBarcode = computed(() => {
    const lines = new Map<string | null, L>();
    for (const line of this.goodsList)
      if (!lines.has(this.rules.barcode(line))) lines.set(this.rules.barcode(line), line);
    return lines;
  });

  constructor(readonly rules: CartRules<L>) {
    markRaw(this);
  }

  get goodsList() {
    return this.lines.value;
  }

  /** The lines that go into a request: all but those that were emptied here. A stored line goes back whatever its count. */
  get linesToSend() {
    return this.goodsList.filter((line) => this.isSent(line));
  }

  /** Whether there is something that would be lost with this cart: new lines, changes since `keep`, or failed scans. */
  get isUnsaved() {
    if (this.failedScans.size > 0) return true;
    const { barcode, amount, entered } = this.rules;
    const textOf = (lines: readonly L[]) =>
      lines
        .filter((line) => this.isSent(line))
        .map((line) => writeJson([barcode(line), this.countOf(line), amount && line[amount], entered?.(line)]))
        .sort()
        .join();
    return this.linesToSend.length > 0 && textOf(this.goodsList) !== textOf(this.kept);
  }

  get length() {
    return this.goodsList.length;
  }

  get totalCount() {
    return this.sumOf((line) => this.countOf(line));
  }

  /** The sum of the lines' amounts, not cut. */
  get totalAmount() {
    const { amount } = this.rules;
    return amount === undefined ? 0 : this.sumOf((line) => line[amount] as number | null);
  }

  countOf(line: L) {
    return (line[this.rules.count] as number | null) ?? this.rules.uncounted?.(line) ?? 0;
  }

  /** The cart's line for these goods, if any. */
  lineOf(goods: L): L | undefined {
    return this.byBarcode.value.get(this.rules.barcode(goods));
  }

  /** The line as it is now: a scan may have replaced the one that was tapped. */
  latestOf(line: L): L {
    return this.goodsList[this.indexOf(line)] ?? line;
  }

  getSelectedGoodsStock(barcode: string | null) {
    const line = this.byBarcode.value.get(barcode);
    return line ? this.countOf(line) : 0;
  }

  /** A copy with some members changed and its amounts worked out. The cart stays as it is. */
  priced(line: L, changes?: Partial<L>): L {
    const copy = copyOf(line, changes);
    this.rules.price?.(copy);
    return copy;
  }

  withCount(line: L, count: number): L {
    return this.priced(line, { [this.rules.count]: tidy(count) } as Partial<L>);
  }

  /** Adds the goods or replaces their line. With a count of 0 they leave the cart, unless it keeps zeros. */
  addOrUpdateGoods(goods: L) {
    if (!this.rules.keepsZero && this.countOf(goods) <= 0) return this.deleteGoods(goods);
    const held = this.lineOf(goods);
    const { order } = this.rules;
    if (held && order !== "touched") return this.updateGoods(goods);
    const others = this.goodsList.filter((line) => line !== held);
    this.lines.value = order === "added" ? [...others, this.priced(goods)] : [this.priced(goods), ...others];
  }

  /** Replaces a line in place, even if its count is 0. Pass the existing line as `held` if its barcode may not be unique. */
  updateGoods(goods: L, held = goods) {
    const at = this.indexOf(held);
    this.lines.value = this.goodsList.map((line, i) => (i === at ? this.priced(goods) : line));
  }

  deleteGoods(goods: L) {
    const at = this.indexOf(goods);
    this.lines.value = this.goodsList.filter((_, i) => i !== at);
  }

  /** Takes the lines as they are: a stored line keeps its stored amount until it is changed. */
  setNewGoodsList(lines: readonly L[]) {
    this.lines.value = lines.map((line) => toRaw(line));
  }

  /** Call this when the lines come from the backend, or have been stored there. */
  keep() {
    this.kept = this.goodsList;
    this.failedScans.clear();
    this.lookUps.clear();
  }

  /** Gives up what has been changed since `keep`. */
  restore() {
    this.setNewGoodsList(this.kept);
    this.keep();
  }

  /** Stays the same until `keep`, `restore` or `clear`: goods that were looked up before go into no later document. */
  get document(): object {
    return this.kept;
  }

  /** Recalculates every amount, as when stored lines are copied into a new document. */
  priceAll() {
    this.lines.value = this.goodsList.map((line) => this.priced(line));
  }

  clear() {
    this.lines.value = [];
    this.keep();
  }

  /** Takes a snapshot of the lines and the header, and returns a function that restores it. */
  snapshot() {
    const { goodsList, kept } = this;
    const head = { ...this.head };
    return () => {
      this.lines.value = goodsList;
      this.kept = kept;
      this.failedScans.clear(); // those of the documents since
      this.lookUps.clear();
      Object.assign(this.head, head);
    };
  }

  /** The document's header, which its pages share. Subclasses override this. */
  protected get head(): object {
    return {};
  }

  private isSent(line: L) {
    return this.rules.keepsZero || this.countOf(line) !== 0 || isStored(line);
  }

  private indexOf(goods: L) {
    const at = this.goodsList.indexOf(toRaw(goods));
    return at >= 0 ? at : this.goodsList.indexOf(this.lineOf(goods) as L);
  }

  private sumOf(figure: (line: L) => number | null) {
    return tidy(this.goodsList.reduce((sum, line) => sum + (figure(line) ?? 0), 0));
  }
}
