import type { VNodeChild } from "vue";
import type { RowPage } from "#/common/paged_list";
import type { Id } from "#/model/record";
import type { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";
import type { GoodsCart, NumberKey } from "#/services/stock/goods_cart";

/** Labels with their values. Those that are false are left out. */
export type Rows = readonly (readonly [label: string, value: VNodeChild, unit?: string] | false)[];

/** The columns of a document's lines. The first is the wide one, and the last is right-aligned. */
export interface Columns<L> {
  heads: readonly string[];
  /** For tables with many columns: the first column's small text extends below the other columns, which must have none. */
  dense?: true;
  /** For each column, the main text and the small text below it. */
  cells(line: L): readonly (readonly [top: VNodeChild, below?: VNodeChild])[];
}

/** How a document's lines are shown and counted. */
export interface Counting<L extends object> {
  cart: GoodsCart<L>;
  name(line: L): string | null;
  /** A small label before the name. */
  tag?(line: L): string | undefined;
  /** Defaults to "商品条码：". */
  barcodeLabel?: string;
  columns: Columns<L>;
  /** The small texts under the name, such as "库存：" and its value. `alone` is true on the search and edit pages. */
  figures(goods: L, alone: boolean): Rows;
  /** Further small texts that do not fit beside the picture. They are drawn below it, two per line. */
  pairs?(goods: L): readonly Rows[];
  count: {
    label: string;
    /** How many digits can be typed. Defaults to 4. */
    digits?: number;
    /** The steps of the "+" and "−" buttons. Both default to 1. */
    up?(line: L): number;
    down?(line: L): number;
    /** The maximum count, whether typed, stepped or scanned, and the message shown when it is exceeded. */
    most?: readonly [of: (line: L) => number, message: string];
  };
  /** A price that is typed by hand. */
  price?: { key: NumberKey<L>; label: string };
  /**
   * For documents without a typed price: the fields that preserve a cart `line`'s price when its `goods` are reloaded. None of them if
   * the line takes the price of the goods.
   */
  heldPrice?(line: L, goods: L): Partial<L>;
  /** Extra rows below the count and the price, such as the subtotal. */
  rows?(line: L, alone: boolean): Rows;
  /** A remark for each line, typed on the edit page. */
  remark?: { key: keyof L; placeholder: string; maxlength: number };
  /**
   * What stands large in the bottom bar: the total amount, written with its sign, or the quantity under the label of `count`. Without it,
   * the bar has only the number of lines and the quantity.
   */
  total?: "count" | ((amount: number, where: "picker" | "form") => string);
  /** The confirmation text for removing a line, by a swipe or on its edit page. Without it, lines are removed at once. */
  askRemove?(where: "swipe" | "page"): string;
  edit: LinePath<L>;
}

/** Where a document's goods come from. Each request gives null after a refusal that has been shown. */
export interface GoodsSource<L extends object> extends Counting<L> {
  picker: PickerPath;
  search: SearchPath;
  browse(categoryId: Id, page: number): Promise<RowPage<L> | null>;
  /**
   * Finds goods for the search page. Each result has the quantity that the code represents, or 0 where only a hardware scanner's code
   * is to count: as `pieces`, by default one step.
   */
  find(text: string, page: number): Promise<(RowPage<L> & { pieces?: number }) | null>;
  /**
   * Looks up a hardware scanner's code on the form: the goods, with the quantity it represents. Undefined if no goods have it, which the
   * form then tells. Without this function, scans are ignored.
   */
  scan?(code: string): Promise<L | null | undefined>;
  /**
   * Updates a cart line from freshly loaded goods, in the picker and its search. By default the fresh goods are used, with the
   * count, price and remark that were entered.
   */
  refreshed?(line: L, goods: L): L;
  /** The count of the search page replaces the cart's instead of adding to it. */
  replaces?: true;
  /** Leaving the picker without 确认 keeps its changes. By default the previous lines are restored. */
  keepsOnBack?: true;
  /** Hides the button in the picker's bottom bar that opens the sheet of chosen goods. */
  noSheet?: true;
  /** The picker's title. Defaults to "商品管理". */
  title?: string;
  /** The search page's title. Defaults to "查询商品". */
  searchTitle?: string;
  /** The keypad and maximum length of the search field, for searches that take only barcodes. */
  searchField?: { inputmode: "numeric"; maxlength: number };
  /** The texts for an empty category and an empty search result. Both default to "暂无商品". */
  empty?: { picker: string; search: string };
}
