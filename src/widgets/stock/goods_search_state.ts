import { markRaw } from "vue";
import { PagedList } from "#/common/paged_list";
import { Observed } from "#/utils/observed";
import type { GoodsSource } from "./goods_source";
import { fitsBound, withEntries } from "./line_actions";

/** Goods found by a code, with the counts entered for them. Nothing reaches the cart before `confirm`. */
export class GoodsSearchState<L extends object> extends Observed {
  /** null before the first search. */
  found: PagedList<L> | null = null;
  private asked = "";
  /** The edited line for each found record. It is keyed by the record object, so a new search starts afresh. */
  private readonly entered = new Map<L, L>();
  private readonly source: GoodsSource<L>;

  constructor(
    source: GoodsSource<L>,
    public text: string,
  ) {
    super();
    this.source = markRaw(source);
  }

  /** The first search is sent by the list's view when it appears. */
  async search(text = this.text) {
    this.text = text;
    this.asked = text;
    if (this.found) await this.found.refresh();
    else this.found = new PagedList((page) => this.source.find(this.asked, page), this.source.cart.rules.barcode);
  }

  lineOf(goods: L): L {
    const { cart, replaces } = this.source;
    const held = replaces && cart.lineOf(goods);
    return this.entered.get(goods) ?? (held ? withEntries(this.source, goods, held) : goods);
  }

  enter(goods: L, line: L) {
    this.entered.set(goods, line);
  }

  /** The lines that 确认 applies. With `replaces`, a count of 0 is applied too, and removes the goods from the cart. */
  get chosen() {
    const { cart, replaces } = this.source;
    const isTaken = (line: L) => cart.rules.keepsZero || cart.countOf(line) > 0 || (replaces && cart.lineOf(line));
    return (this.found?.rows ?? []).map((goods) => this.lineOf(goods)).filter(isTaken);
  }

  /** Puts the chosen goods into the cart, at the price shown on this page. Returns false if a count would exceed its limit. */
  confirm(fromPicker = false) {
    const { cart, replaces, remark, refreshed } = this.source;
    const lines = this.chosen.map((line) => {
      const held = cart.lineOf(line);
      if (!held || replaces) return line;
      // If the picker keeps the price of a line that is already in the cart, a search opened from it does too.
      const base = fromPicker && refreshed ? refreshed(held, line) : line;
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
    const held = heldPrice && cart.lineOf(line);
    return !!held && cart.countOf(line) === cart.countOf(held);
  }
}
