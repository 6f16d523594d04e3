import { markRaw, toRaw } from "vue";
import { PagedList } from "#/common/paged_list";
import { toast } from "#/overlay/toast";
import { copyOf } from "#/services/stock/goods_cart";
import { Observed, Turns } from "#/utils/observed";
import type { GoodsSource } from "./goods_source";
import { fitsBound, withEntries } from "./line_actions";

/** Goods found by a code, with the counts entered for them. Nothing reaches the cart before `confirm`. */
export class GoodsSearchState<L extends object> extends Observed {
  /** null before the first search. */
  found: PagedList<L> | null = null;
  private asked = "";
  /** The code of the goods on screen. A failed search leaves them there. */
  private shown: string | null = null;
  /** The search is for a hardware scanner's code, which counts as the goods are found. */
  private isScan = false;
  /** How often the code has been scanned again while it is looked up. */
  private repeats = 0;
  /** What the code on screen stands for, where its goods come without a count. */
  private pieces: number | undefined;
  /** The edited line for each found record. It is keyed by the record object, so a new search starts afresh. */
  private readonly entered = new Map<L, L>();
  private readonly source: GoodsSource<L>;
  private readonly turns = new Turns();

  constructor(
    source: GoodsSource<L>,
    public text: string,
    private readonly drafts?: ReadonlyMap<string | null, L>,
  ) {
    super();
    this.source = markRaw(source);
  }

  /** The first search is sent by the list's view when it appears. */
  async search(text = this.text, isScan = false) {
    const isSame = text === this.asked;
    this.text = text;
    this.asked = text;
    // The scans of a failed look-up count if there were several. After a single one, the same piece is scanned again.
    this.repeats = isSame && this.repeats > 0 ? this.repeats + Number(isScan && this.isScan) : 0;
    this.isScan = isScan || (isSame && this.isScan);
    if (this.found) await this.found.reload({ fromTop: true });
    else this.found = new PagedList((page) => this.find(page), this.source.cart.rules.barcode);
  }

  private async find(page: number) {
    const { asked } = this;
    const { cart, price } = this.source;
    const isLatest = this.turns.next();
    const found = await this.source.find(asked, page);
    if (found && isLatest()) {
      // Goods that the document or the picker already has keep their price there until another one is typed.
      const held = (goods: L) => cart.lineOf(goods) ?? this.drafts?.get(cart.rules.barcode(goods)) ?? goods;
      if (price) for (const goods of found.rows) goods[price.key] = held(goods)[price.key];
      this.shown = asked;
      this.pieces = found.pieces;
      if (this.isScan) this.countScan(found.rows, true);
      this.isScan = false;
      const rows = page > 1 ? this.found!.rows : found.rows;
      for (; this.repeats > 0; this.repeats--) this.countScan(rows);
    }
    return found;
  }

  /** Takes a hardware scanner's code. Goods that are on screen with a count are counted on, or have to be confirmed first. */
  async scanned(code: string) {
    const { found } = this;
    const isLoading = !!found && (found.status === "loading" || found.refreshes === 0);
    if (isLoading && code === this.asked) this.repeats++;
    else if (isLoading || !(code === this.shown && this.countScan(found?.rows ?? []))) {
      if (isLoading || this.hasCount) toast("请先确认当前商品", { centered: true });
      else await this.search(code, true);
    }
  }

  /** Adds what the code stands for to the count of its goods. False if they are not among the rows. */
  private countScan(rows: readonly L[], isFirst = false) {
    const { cart, count } = this.source;
    const goods =
      rows.find((one) => cart.rules.barcode(one) === this.shown) ?? (rows.length === 1 ? rows[0] : undefined);
    if (!goods) return false;
    const found = cart.countOf(goods);
    // Most goods are found with the code's count. Where counts have a bound, 0 means that it would be too much.
    if (isFirst && (found > 0 || count.most)) return true;
    const line = this.lineOf(goods);
    this.enter(goods, cart.withCount(line, cart.countOf(line) + (found || this.pieces || count.up?.(line) || 1)));
    return true;
  }

  /** A count is on screen that is not in the cart. */
  private get hasCount() {
    const { cart, replaces } = this.source;
    return (this.found?.rows ?? []).some((goods) => {
      const entered = this.entered.get(goods);
      const count = cart.countOf(entered ?? goods);
      if (replaces && entered) return count !== cart.getSelectedGoodsStock(cart.rules.barcode(goods));
      return count > 0 || (!!entered && !!cart.rules.keepsZero);
    });
  }

  lineOf(goods: L): L {
    const { cart, replaces } = this.source;
    const held = replaces && cart.lineOf(goods);
    return this.entered.get(goods) ?? (held ? withEntries(this.source, goods, held) : goods);
  }

  /** Undoing a scan in the count field can give back the goods as they were found. */
  enter(goods: L, line: L) {
    if (toRaw(line) === toRaw(goods)) this.entered.delete(goods);
    else this.entered.set(goods, line);
  }

  /** The lines that 确认 applies. With `replaces`, a count of 0 is applied too, and removes the goods from the cart. */
  get chosen() {
    const { cart, replaces } = this.source;
    const isTaken = (line: L) => cart.rules.keepsZero || cart.countOf(line) > 0 || (replaces && cart.lineOf(line));
    return (this.found?.rows ?? []).map((goods) => this.lineOf(goods)).filter(isTaken);
  }

  /** Puts the chosen goods into the cart, at the price shown on this page. Returns false if a count would exceed its limit. */
  confirm() {
    const { cart, replaces, heldPrice, remark, refreshed } = this.source;
    const lines = this.chosen.map((line) => {
      const held = cart.lineOf(line);
      if (!held || replaces) return line;
      // If the picker keeps the price of a line that is already in the cart, a search opened from it does too.
      const base = this.drafts && refreshed ? refreshed(held, line) : copyOf(line, heldPrice?.(held, line));
      const sum = cart.withCount(base, cart.countOf(line) + cart.countOf(held));
      if (remark) sum[remark.key] = held[remark.key];
      return sum;
    });
    if (!lines.every((line) => fitsBound(this.source, line))) return false;
    for (const line of lines) if (!this.isUnchanged(line)) cart.addOrUpdateGoods(line);
    return true;
  }

  /** A line that keeps its price and count is not replaced, so that a stored line is sent back exactly as it was received. */
  private isUnchanged(line: L) {
    const { cart, heldPrice } = this.source;
    const held = cart.lineOf(line);
    const keepsPrice = held && Object.keys(heldPrice?.(held, line) ?? {}).length > 0;
    return !!keepsPrice && cart.countOf(line) === cart.countOf(held);
  }
}
