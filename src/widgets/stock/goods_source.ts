import type { VNodeChild } from "vue";
import type { RowPage } from "#/common/paged_list";
import type { Id } from "#/model/record";
import type { LinePath, PickerPath, SearchPath } from "#/router/stock_paths";
import type { GoodsCart, NumberKey } from "#/services/stock/goods_cart";

/** Labels with their values. Those that are false are left out. */
export type Rows = readonly (readonly [label: string, value: VNodeChild, unit?: string] | false)[];

/** The table of a document's lines. The first column is the wide one, and the last stands at the right. */
export interface Columns<L> {
  heads: readonly string[];
  /** For many columns: the small text of the first runs on below the others, which then have none. */
  dense?: true;
  /** For each column its text, and the small one below it. */
  cells(line: L): readonly (readonly [top: VNodeChild, below?: VNodeChild])[];
}

/** How a document's lines are shown and counted. */
export interface Counting<L extends object> {
  cart: GoodsCart<L>;
  name(line: L): string | null;
  /** A small label before the name. */
  tag?(line: L): string | undefined;
  /** "商品条码：" unless said. */
  barcodeLabel?: string;
  columns: Columns<L>;
  /** The small texts under the name ("库存：" and its value): in the picker's list, or `alone` on the search and edit pages. */
  figures(goods: L, alone: boolean): Rows;
  /** More such texts than fit beside the picture: they stand below it, two to a line. */
  pairs?(goods: L): readonly Rows[];
  count: {
    label: string;
    /** How many digits can be typed; 4 unless said. */
    digits?: number;
    /** What "+" adds and "−" takes away; 1 unless said. */
    up?(line: L): number;
    down?(line: L): number;
    /** The largest count, however it is entered, and the message for a larger one. */
    most?: readonly [of: (line: L) => number, message: string];
  };
  /** A price that is typed by hand. */
  price?: { key: NumberKey<L>; label: string };
  /** Where none is typed: the members that keep a held `line` at its price when its `goods` are loaded anew. */
  heldPrice?(line: L, goods: L): Partial<L>;
  /** What stands below the count and the price, such as the subtotal. */
  rows?(line: L, alone: boolean): Rows;
  /** A remark for each line, typed on the edit page. */
  remark?: { key: keyof L; placeholder: string; maxlength: number };
  /** The digits of the total in the bottom bar. Without it, only kinds and pieces are shown. */
  total?(amount: number, where: "picker" | "form"): string;
  /** Names the pieces, which then stand on a line of their own in the bottom bar. */
  piecesLabel?: string;
  /** What stands before those digits; "￥" unless said. */
  totalSign?: string;
  /** The question before a line is removed, by a swipe or on its page. Without it, none is asked. */
  askRemove?(where: "swipe" | "page"): string;
  edit: LinePath<L>;
}

/** Where a document's goods come from. Each request gives null after a refusal that has been shown. */
export interface GoodsSource<L extends object> extends Counting<L> {
  picker: PickerPath;
  search: SearchPath;
  browse(categoryId: Id, page: number): Promise<RowPage<L> | null>;
  /** For the search page. Each comes with the count that the code stands for, or with 0. */
  find(text: string, page: number): Promise<RowPage<L> | null>;
  /** For a hardware scanner on the document's page: the goods with the count that the code stands for. Without it, none is heard. */
  scan?(code: string): Promise<L | null>;
  /** In the picker and its search: a line brought up to date with the goods just loaded. Unless said, those goods with what was entered. */
  refreshed?(line: L, goods: L): L;
  /** The count of the search page replaces the cart's instead of adding to it. */
  replaces?: true;
  /** Leaving the picker without 确认 keeps its changes. Otherwise the document gets its old lines back. */
  keepsOnBack?: true;
  /** The picker's bottom bar has no sheet of the chosen goods. */
  noSheet?: true;
  /** The picker's title; "商品管理" unless said. */
  title?: string;
  /** The search page's title; "查询商品" unless said. */
  searchTitle?: string;
  /** The search page's keypad and longest code, where it takes only barcodes. */
  searchField?: { inputmode: "numeric"; maxlength: number };
  /** For a category, and for a search, without goods; "暂无商品" unless said. */
  empty?: { picker: string; search: string };
}
