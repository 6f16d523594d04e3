import { markRaw } from "vue";
import { PagedList } from "#/common/paged_list";
import { Observed } from "#/utils/observed";
import type { GoodsSource } from "./goods_source";
import { fitsBound, withEntries } from "./line_actions";

/** Goods found by a code, with the counts entered for them. Nothing reaches the cart before `confirm`. */
export class GoodsSearchState<L extends object> extends Observed {
  /** None before the first search. */
  found: PagedList<L> | null = null;
  private asked = "";
  /** What the user has entered, for each found record: a new result starts afresh. */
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

  /** What 确认 takes. A count that replaces the cart's is taken as 0 too, which removes the line. */
  get chosen() {
    const { cart, replaces } = this.source;
    const isTaken = (line: L) => cart.rules.keepsZero || cart.countOf(line) > 0 || (replaces && cart.lineOf(line));
    return (this.found?.rows ?? []).map((goods) => this.lineOf(goods)).filter(isTaken);
  }

  /** Puts the chosen goods into the cart, at the price of this page; false when one of them would pass its bound. */
  confirm(fromPicker = false) {
    const { cart, replaces, remark, refreshed } = this.source;
    const lines = this.chosen.map((line) => {
      const held = cart.lineOf(line);
      if (!held || replaces) return line;
      // Where the picker keeps a held line's price, so does its search.
      const base = fromPicker && refreshed ? refreshed(held, line) : line;
      const sum = cart.withCount(base, cart.countOf(line) + cart.countOf(held));
      if (remark) sum[remark.key] = held[remark.key];
      return sum;
    });
    if (!lines.every((line) => fitsBound(this.source, line))) return false;
    for (const line of lines) if (!this.isUnchanged(line)) cart.addOrUpdateGoods(line);
    return true;
  }

  /** At its own price and count, a held line stays as it is: a stored one goes back as it came. */
  private isUnchanged(line: L) {
    const { cart, heldPrice } = this.source;
    const held = heldPrice && cart.lineOf(line);
    return !!held && cart.countOf(line) === cart.countOf(held);
  }
}
