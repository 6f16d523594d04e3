import type { VNodeChild } from "vue";
import type { RowPage } from "#/common/paged_list";
import type { ButtonLook } from "#/common/widgets/button";
import type { Question } from "#/common/widgets/question";
import type { Tone } from "#/common/widgets/tag";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { ConditionRow, PopupOptions } from "#/widgets/filter/condition_popup";
import type { RecordListState } from "./record_list_state";

/** The query of a list. `F` holds the extra conditions of its filter panel. */
export type ListQuery<F = object> = F & {
  /** The search text as typed; "" for none. */
  text: string;
  /** The value of the chosen tab; null for 全部, and in a list without tabs. */
  tab: number | null;
  /** "yyyy-MM-dd". Until the user chooses a period, both are the day of the request. */
  startDate: string;
  endDate: string;
  /** null means the signed-in merchant. */
  store: MerchantList | null;
};

export interface RecordState {
  text: string;
  tone: Tone;
}

/** What the standard card shows of a record. */
export interface CardHead {
  /** The record's number or name. */
  no: string | null;
  state?: RecordState | null;
  /** Rows that are false or null are skipped, so `condition && row` can be used. */
  rows: readonly (readonly [label: string, value: VNodeChild] | false | null)[];
  /** The complete text of the amount line, such as "共12.0元". */
  amount?: string | null | false;
}

/**
 * An action that may change the records: a request, or a page opened for its result. The list reloads afterwards if a changing
 * request was counted meanwhile, or if the result is anything but undefined, null, false or a refused outcome.
 */
export type Change = () => unknown;

export interface RecordButton {
  label: string;
  /** Defaults to "second". */
  look?: ButtonLook;
  ask?: Question;
  disabled?: boolean;
  run: Change;
}
export type RecordButtons = readonly (RecordButton | false | null)[];

type Create<F> = readonly [label: string, open: (query: ListQuery<F>) => unknown] | false;

interface Common<R, F> {
  title: string;
  /** `scans` adds the camera and listens to a hardware scanner. */
  search?: { hint: string; scans?: boolean; numeric?: boolean; maxlength?: number };
  /**
   * The bar above the tabs: a store picker ("storeOrAll" starts at 全部门店), or period and store. Only a head office sees the store.
   */
  bar?: "store" | "storeOrAll" | "period";
  /** The tabs, of which the first is selected at the start: `[["全部", null], ["待审核", 1]]`. */
  tabs?: readonly (readonly [title: string, value: number | null])[];
  /** The filter panel, opened from the title bar: the period, then `rows`. A row with the key "tab" also selects the tab. */
  filter?: PopupOptions & { rows?: readonly ConditionRow<ListQuery<F>>[] };
  /** The period until the user chooses one, worked out anew at each load. Defaults to today. */
  days?(): Partial<ListQuery<F>>;
  /** The initial values of `F`, and any overrides of the default query. */
  initial?: F & Partial<ListQuery>;
  /** Loads a page, counted from 1. Returns null after a refusal that has been shown. */
  load(query: ListQuery<F>, page: number): Promise<RowPage<R> | null>;
  /** The backend's id of a record, for a list of several pages. See `PagedList`. */
  keyOf?(record: R): unknown;
  /** Called when a card is tapped. */
  open?(record: R, query: ListQuery<F>): unknown;
  buttons?(record: R, query: ListQuery<F>): RecordButtons;
  /** The button below the list. Use a function if it depends on the list's content. */
  create?: Create<F> | ((list: RecordListState<R, F>) => Create<F>);
  /** Reloads whenever a page that it opened closes, with a result or not. */
  reloadsAlways?: boolean;
  /** The text of an empty list. Defaults to "暂无数据". */
  empty?: string | (() => VNodeChild);
  /** Drawn above the rows, and scrolls with them. */
  header?(list: RecordListState<R, F>): VNodeChild;
  /** Extra buttons in the title bar, before the filter icon. */
  actions?(list: RecordListState<R, F>): VNodeChild;
}

type Look<R, F> =
  | { card(record: R, query: ListQuery<F>): CardHead }
  /** Draws custom content inside the card. The list still handles the tap and the buttons. */
  | { content(record: R, query: ListQuery<F>): VNodeChild }
  /** Draws a fully custom row, which should act through `list.open` and `list.press`. */
  | { row(record: R, list: RecordListState<R, F>): VNodeChild };

/** The declaration of a page that lists records of type `R`. */
export type RecordList<R, F = object> = Common<R, F> & Look<R, F>;
