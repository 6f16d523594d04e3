import { Loaded } from "#/common/loaded";
import { GoodsCart } from "#/services/stock/goods_cart";
import { changeCount } from "#/utils/changes";
import type { DocumentButton } from "./buttons";
import { type Content, LatestCheck, linesOf } from "./latest";
import { draftOf } from "./line_actions";
import type { RecordDetail } from "./record_detail";

/** A stored document as its page shows it, with the user's own changes. */
export class StoredDocument<P extends object, D extends object, L extends object> {
  readonly cart: GoodsCart<L>;
  readonly loaded: Loaded<D>;
  /** `isUnsaved` once the lines or the header differ from the stored ones. 确认 alone changes neither. */
  content = { isUnsaved: false };
  private readonly latest: LatestCheck<D>;
  private readonly openedAt = changeCount();
  private storedLines: readonly L[];
  private shown!: D;

  constructor(
    private readonly detail: RecordDetail<P, D, L>,
    params: P,
    private readonly editable: boolean,
  ) {
    this.cart = new GoodsCart(detail.goods.cart.rules);
    this.storedLines = this.cart.goodsList;
    this.loaded = new Loaded(async () => {
      const document = await detail.load(params, changeCount() !== this.openedAt);
      return document && this.take(document);
    });
    this.latest = new LatestCheck<D>({
      read: () => detail.load(params, true),
      contentOf: (document) => this.contentOf(document, detail.lines(document)),
      held: () => this.contentOf(this.shown, this.cart.linesToSend),
      isEdited: () => this.isEdited,
      show: (document) => this.loaded.set(this.take(document)),
    });
  }

  /** Each change of a line replaces the array, and so does the form's 确认, the only way to edit the header. */
  get isEdited() {
    return this.cart.goodsList !== this.storedLines;
  }

  /** For after a lost response: the backend may not have received the user's changes, so they are not loaded over. */
  async reloadUnchanged() {
    if (!this.isEdited) await this.loaded.reload();
  }

  /** The buttons that apply to the document. */
  buttonsOf(document: D): (DocumentButton | false)[] {
    const offered = this.detail.buttons(document, this.cart, this.editable, () => this.loaded.reload());
    return offered.map((button) => {
      if (button === false || !button.booksStored) return button;
      const checks = () => [...(button.checks?.() ?? []), this.isEdited && "单据已修改，请先提交"];
      return { ...button, checks };
    });
  }

  /** Whether the button may be sent; see `LatestCheck`. */
  isCurrent(button: DocumentButton, isRepeated: boolean) {
    return this.latest.isCurrent({
      isRepeated,
      removes: button.removes,
      fits: (document) => this.buttonsOf(document).some((offered) => offered && offered.label === button.label),
    });
  }

  /** Opens the edit form. */
  async change(document: D) {
    const { cart: formCart } = this.detail.goods;
    formCart.setNewGoodsList(this.cart.goodsList);
    formCart.keep();
    if (await this.detail.change?.(document)) this.cart.setNewGoodsList(formCart.linesToSend);
  }

  /** Begins a new document with these lines, whose amounts are worked out anew. */
  async again(document: D) {
    const { cart: formCart } = this.detail.goods;
    formCart.clear();
    formCart.setNewGoodsList(this.cart.goodsList);
    formCart.priceAll();
    // The way back from the form can close this page too, and with it the user's changes.
    if (!this.content.isUnsaved) formCart.keep();
    return this.detail.again?.[1](document);
  }

  private contentOf(document: D, lines: readonly L[]): Content {
    const { head, compared } = this.detail;
    return { status: head(document).status, head: compared(document), lines: linesOf(this.cart, lines) };
  }

  private take(document: D) {
    this.shown = document;
    this.cart.setNewGoodsList(this.detail.lines(document));
    this.cart.keep();
    this.content = draftOf(() => this.detail.compared(document), this.cart);
    this.storedLines = this.cart.goodsList;
    this.latest.saw(this.contentOf(document, this.storedLines));
    return document;
  }
}
