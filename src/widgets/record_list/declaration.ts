import type { VNodeChild } from "vue";
import type { RowPage } from "#/common/paged_list";
import type { ButtonLook } from "#/common/widgets/button";
import type { Question } from "#/common/widgets/question";
import type { Tone } from "#/common/widgets/tag";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { ConditionRow, PopupOptions } from "#/widgets/filter/condition_popup";
import type { RecordListState } from "./record_list_state";

/** What a list is asked for. `F` holds the further conditions of its filter panel. */
export type ListQuery<F = object> = F & {
  /** The search text as typed; "" for none. */
  text: string;
  /** The value of the chosen tab; null for 全部, and in a list without tabs. */
  tab: number | null;
  /** "yyyy-MM-dd"; both are today at first. */
  startDate: string;
  endDate: string;
  /** null: the signed-in merchant's own. */
  store: MerchantList | null;
};

export interface RecordState {
  text: string;
  tone: Tone;
}

/** What the standard card shows of a record. */
export interface Head {
  /** Its number or name. */
  no: string | null;
  state?: RecordState | null;
  /** A row that is false is left out, so a condition can stand in the list. */
  rows: readonly (readonly [label: string, value: VNodeChild] | false | null)[];
  /** The whole line, such as "共12.0元". */
  amount?: string | null | false;
}

/**
 * Something that may change the records: a request, or a page that is opened for its result. The list reloads unless it gives
 * undefined, null, false or a refused outcome.
 */
export type Change = () => unknown;

export interface RecordButton {
  label: string;
  /** "second" unless said. */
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
  /** Above the tabs: the store's name ("storeOrAll": 全部门店 at first), or the period beside it. Only a head office sees the store. */
  bar?: "store" | "storeOrAll" | "period";
  /** All of them, the first one chosen: `[["全部", null], ["待审核", 1]]`. */
  tabs?: readonly (readonly [title: string, value: number | null])[];
  /** The panel behind the title bar's icon: the period, then `rows`. A row with the key "tab" moves the tabs. */
  filter?: PopupOptions & { rows?: readonly ConditionRow<ListQuery<F>>[] };
  /** The first values of `F`, and whatever else does not start as usual. */
  initial?: F & Partial<ListQuery>;
  /** Pages count from 1. null: refused, and already shown. */
  load(query: ListQuery<F>, page: number): Promise<RowPage<R> | null>;
  /** The backend's id of a record, for a list of several pages. See `PagedList`. */
  keyOf?(record: R): unknown;
  /** A tap on a card. */
  open?(record: R, query: ListQuery<F>): unknown;
  buttons?(record: R, query: ListQuery<F>): RecordButtons;
  /** The button below the list; a function, where it depends on what the list holds. */
  create?: Create<F> | ((list: RecordListState<R, F>) => Create<F>);
  /** Reloads whenever a page that it opened closes, with a result or not. */
  reloadsAlways?: boolean;
  /** "暂无数据" unless said. */
  empty?: string | (() => VNodeChild);
  /** Scrolls with the rows, above them. */
  header?(list: RecordListState<R, F>): VNodeChild;
  /** In the title bar, before the filter's icon. */
  actions?(list: RecordListState<R, F>): VNodeChild;
}

type Look<R, F> =
  | { card(record: R, query: ListQuery<F>): Head }
  /** Draws the inside of the card itself; the tap and the buttons stay the list's. */
  | { content(record: R, query: ListQuery<F>): VNodeChild }
  /** Draws the whole row itself, and acts through `list.open` and `list.press`. */
  | { row(record: R, list: RecordListState<R, F>): VNodeChild };

/** A page that lists records `R`. */
export type RecordList<R, F = object> = Common<R, F> & Look<R, F>;
