import { PagedList } from "#/common/paged_list";
import { agrees } from "#/common/widgets/question";
import type { ListParams } from "#/router/path";
import { unlessFailed } from "#/services/lost_answer";
import { changeCount } from "#/utils/changes";
import { getTodayDate } from "#/utils/date_util";
import { guarded } from "#/utils/guarded";
import { Observed } from "#/utils/observed";
import type { Change, ListQuery, RecordButton, RecordList } from "./declaration";

/** An unknown outcome counts as a change, because the reloaded list shows whether it was made. */
const isChange = (result: unknown) =>
  result != null && result !== false && (result as { state?: unknown }).state !== "refused";

type Period = Partial<Pick<ListQuery, "startDate" | "endDate">>;
const todayAlone = (): Period => ({ startDate: getTodayDate(), endDate: getTodayDate() });
const isSamePeriod = (a: Period, b: Period) => a.startDate === b.startDate && a.endDate === b.endDate;

/** The rows of a period. Once that has moved on, a refresh is another question. */
class DatedList<R> extends PagedList<R> {
  constructor(
    private readonly moveOn: () => boolean,
    ...list: ConstructorParameters<typeof PagedList<R>>
  ) {
    super(...list);
  }

  override reload(options: { fromTop?: boolean } = {}) {
    return options.fromTop && this.moveOn() ? this.load() : super.reload(options);
  }
}

export class RecordListState<R, F = object> extends Observed {
  /** The query of the rows on screen. */
  query: ListQuery<F>;
  /** The text in the search field. It is copied into the query when the list next loads from the top, never between two pages. */
  typed: string;
  readonly records: PagedList<R>;
  private refreshesSeen = 0;
  private readonly initialDays: () => Period;
  /** Works out the period where it moves on with the calendar: the initial one, or today. undefined: the user has chosen other days. */
  private days: (() => Period) | undefined;
  /** A button's action is running. Records cannot be opened meanwhile, since their page would offer the same action again. */
  private isPressed = false;

  constructor(
    private readonly declared: RecordList<R, F>,
    { data: store = null, since }: ListParams = {},
  ) {
    super();
    const tab = declared.tabs?.[0]?.[1] ?? null;
    this.initialDays = declared.days ?? (() => ({ ...todayAlone(), ...(since && { startDate: since }) }));
    this.days = this.initialDays;
    this.query = { text: "", tab, ...this.days(), store, ...declared.initial } as ListQuery<F>;
    this.typed = this.query.text;
    this.records = new DatedList(
      () => this.moveOn(),
      (page) => this.load(page),
      declared.keyOf,
    );
  }

  /** The query as it would be sent now. */
  get current(): ListQuery<F> {
    return { ...this.query, ...this.days?.() };
  }

  private moveOn() {
    const before = this.query;
    this.query = this.current;
    return !isSamePeriod(this.query, before);
  }

  private load(page: number) {
    if (this.records.refreshes !== this.refreshesSeen) {
      this.refreshesSeen = this.records.refreshes;
      this.query = { ...this.query, text: this.typed };
    }
    return this.declared.load(this.query, page);
  }

  /** Changes the query, clears the rows at once and loads the first page. */
  ask(change: Partial<ListQuery> | Partial<ListQuery<F>> = {}) {
    this.query = { ...this.current, ...change };
    this.days = [this.initialDays, todayAlone].find((days) => isSamePeriod(this.query, days()));
    return this.records.load();
  }

  search(text = this.typed) {
    this.typed = text;
    return this.ask();
  }

  /** Emptying the field ends the search. */
  async type(text: string) {
    this.typed = text;
    if (text === "" && this.query.text !== "") await this.ask();
  }

  /** Runs a change and reloads after it, keeping the user's place in the list. */
  async change(run: Change) {
    if (!(await this.changed(run))) return;
    // After midnight, the changed record stays in view beside those of the new day.
    this.query = { ...this.query, endDate: this.current.endDate };
    await this.records.reload();
  }

  async open(record: R) {
    if (!this.isPressed) await this.change(() => this.declared.open?.(record, this.query));
  }

  get createButton() {
    const { create } = this.declared;
    return typeof create === "function" ? create(this) : create;
  }

  /** Runs the create button. New records appear at the top, so the list reloads from there; the button takes the next tap meanwhile. */
  async create() {
    const create = this.createButton;
    if (create && !this.isPressed && (await this.changed(() => create[1](this.query))))
      void this.records.reload({ fromTop: true });
  }

  /** Runs a row's button, one at a time for the whole list. The page is held until the list has reloaded and shows the outcome. */
  readonly press = guarded(async ({ ask, look, run }: RecordButton) => {
    this.isPressed = true;
    try {
      if (await agrees(ask, look)) await this.change(run);
    } finally {
      this.isPressed = false;
    }
  });

  private async changed(run: Change) {
    const before = changeCount();
    const result = await unlessFailed(Promise.resolve(run()));
    return isChange(result) || changeCount() !== before || !!this.declared.reloadsAlways;
  }
}
