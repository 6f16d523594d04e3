import { withMask } from "#/overlay/loading_mask";
import { pageOnTop } from "#/router/application";
import { changeCount } from "#/utils/changes";
import { getTodayDate } from "#/utils/date_util";
import { Observed, Turns } from "#/utils/observed";
import { RequestFailed } from "#/utils/request_failed";
import { noteShown } from "#/utils/second_tap";

export type LoadStatus = "loading" | "failed" | "there";

/**
 * Something that a screen fetches: a record, a set of figures, a short list. `LoadedView` draws it. Only the latest request may fill
 * it, so responses can arrive in any order.
 */
export class Loaded<T> extends Observed {
  /** null until it has loaded. */
  value: T | null = null;
  /** Begins as "loading": the owner calls `load` when its page opens. */
  status: LoadStatus = "loading";
  /** The `changeCount` at the time the value was requested. */
  private readAt = 0;
  /** The value is from before a change, and is being replaced. */
  private isOutdated = false;
  private readonly turns = new Turns();
  protected readonly offersAction: boolean = true;

  /** `ask` resolves to the value, or to null after a refusal that has been shown. */
  constructor(private readonly ask: () => Promise<T | null>) {
    super();
  }

  /** For the first request and for a changed query (another store, another day): the old value is cleared at once. */
  load(): Promise<T | null> {
    this.value = null;
    return this.reload();
  }

  /**
   * Repeats the same query: after an action, after a visit to another page, for a pull to refresh. The old value stays meanwhile, and
   * also if the request fails. But if a change was sent since it was read, the user must not act on it: the loading mask covers it,
   * and it is cleared if the request fails. Returns the new value, or null if the request failed or a later one replaced it.
   */
  reload(): Promise<T | null> {
    this.isOutdated = this.value !== null && this.readAt !== changeCount();
    if (!this.isOutdated || !this.offersAction) return this.read();
    return withMask(() => this.read(), pageOnTop()); // also when the dialog of the change closes meanwhile
  }

  private async read(): Promise<T | null> {
    const isLatest = this.turns.next();
    const askedAt = changeCount();
    if (this.value === null) this.status = "loading";
    let answer: T | null = null;
    try {
      answer = await this.ask();
    } catch (error) {
      // The client has already reported a failed request; anything else is a bug.
      if (!(error instanceof RequestFailed)) throw error;
    } finally {
      if (isLatest() && (answer !== null || this.isOutdated || this.value === null)) this.take(answer, askedAt);
    }
    return isLatest() && answer !== null ? this.value : null;
  }

  /** Sets the value without a request, such as the blank record of a new form. Responses to pending requests are ignored. */
  set(value: T) {
    this.turns.next();
    this.take(value, changeCount());
  }

  private take(value: T | null, readAt: number) {
    noteShown("record");
    this.value = value;
    this.readAt = readAt;
    this.isOutdated = false;
    this.status = value === null ? "failed" : "there";
  }
}

/** Figures that offer no action: the user may go on while they are read again after a change. */
export class LoadedFigures<T> extends Loaded<T> {
  protected override readonly offersAction = false;
}

/** Figures of the present day: those of an earlier one are cleared before they are read again. */
export class TodaysFigures<T> extends LoadedFigures<T> {
  private day = "";

  override reload() {
    const before = this.day;
    this.day = getTodayDate();
    if (this.day !== before) this.value = null;
    return super.reload();
  }
}
