import { markRaw, toRaw } from "vue";
import { changeCount } from "#/utils/changes";
import { Observed, Turns } from "#/utils/observed";
import { RequestFailed } from "#/utils/request_failed";
import { noteShown } from "#/utils/second_tap";

/** One page of rows, and whether another follows. The functions in `base/page_readers.ts` build it from a reply. */
export interface RowPage<T> {
  rows: T[];
  more: boolean;
  /** The number of rows on all pages, if the backend reports it. */
  total?: number;
  /** The list ends once it holds `total` rows. */
  endsAtTotal?: boolean;
  /** Equal for two replies with the same rows. Some backends answer a page beyond the last with the last one; that ends the list. */
  fingerprint?: string;
}

/** idle: more pages can be loaded. failed: the next `loadMore` repeats the request. end: all rows are loaded. */
export type ListStatus = "idle" | "loading" | "failed" | "end";

/** A loaded page. `reload` marks it stale until it has been loaded again. */
interface HeldPage<T> {
  rows: readonly T[];
  stale: boolean;
  /** The `changeCount` at the time the page was requested. */
  readAt: number;
  fingerprint?: string;
}

interface Request {
  /** Counted from 1. */
  pages: number[];
  /** The loaded pages replace the whole list. */
  anew?: boolean;
  /** The loaded rows are added to those that the pages already have, instead of replacing them. */
  adds?: boolean;
}

/** A list that is loaded page by page. Only the latest request's response is used, and a failed page can be retried. */
export class PagedList<T> extends Observed {
  total = 0;
  status: ListStatus = "idle";
  /** Counts the restarts from the first page. */
  refreshes = 0;
  /** The rows on screen predate a change and are being reloaded. The view ignores taps on them meanwhile. */
  isOutdated = false;
  private joined: T[] = [];
  private pages: HeldPage<T>[] = [];
  /** The `changeCount` at the last `reload`. Pages that were read before it are outdated. */
  private reloadedAt = 0;
  private more = true;
  /** A row was deleted, so on the backend the next page's first row has moved onto our last page, which must be loaded again. */
  private shifted = false;
  /** The request that is running or has failed. */
  private pending: Request | null = null;
  private onScreen = { first: 0, last: Number.POSITIVE_INFINITY };
  private readonly turns = new Turns();

  /**
   * `ask` resolves to a page, or to null after a refusal that has been shown; a `RequestFailed` is treated like null. `idOf`
   * returns the backend's id of a row, so that a row which has moved to another page is not shown twice. Never make up an id from
   * names, times or amounts. Rows without an id are never dropped, and neither are duplicates within one reply.
   */
  constructor(
    private readonly ask: (page: number) => Promise<RowPage<T> | null>,
    private readonly idOf?: (row: T) => unknown,
  ) {
    super();
  }

  get rows() {
    return this.joined;
  }

  /** For a changed query (a filter, a day, a store): the old rows are cleared at once, so that they never show under the new filter. */
  load() {
    this.hold([]);
    this.total = 0;
    return this.reload({ fromTop: true });
  }

  /**
   * Repeats the same query after an action or a page visit. It keeps the scroll position: the pages on screen are reloaded now, and the
   * others when they are reached. Use `fromTop` after creating a row, which appears first, and for a pull to refresh. The old rows stay
   * meanwhile, and also if the request fails. But if a change was sent since they were read, the user must not act on them: they
   * ignore taps meanwhile, and are cleared if the request fails.
   */
  reload({ fromTop = false } = {}) {
    for (const page of this.pages) page.stale = true;
    this.reloadedAt = changeCount();
    if (fromTop) this.refreshes++;
    if (fromTop || this.pages.length === 0 || this.pending?.anew) return this.read({ pages: [1], anew: true });
    const pages = this.stalePagesOnScreen();
    return this.read({ pages: pages.length ? pages : [this.pages.length] });
  }

  async loadMore() {
    const last = this.pages.length;
    if (this.status === "failed" && this.pending) await this.read(this.pending);
    else if (this.status === "idle") {
      await this.read(this.shifted && last ? { pages: [last, last + 1], adds: true } : { pages: [last + 1] });
    }
  }

  /** Reorders or replaces the rows without a request. */
  setRows(given: readonly T[]) {
    const rows = given.map((row) => toRaw(row));
    const kept = new Set(rows.map((row) => this.keyOf(row)));
    const pages = this.pages.length ? this.pages : [{ rows, stale: false, readAt: changeCount() }];
    this.total += rows.length - this.joined.length;
    let end = 0;
    this.hold(
      pages.map((page, i) => {
        const start = end;
        end =
          i === pages.length - 1 ? rows.length : start + page.rows.filter((row) => kept.has(this.keyOf(row))).length;
        return { ...page, rows: rows.slice(start, end) };
      }),
    );
  }

  /** Takes out a row that the backend has deleted, without a request. */
  remove(row: T) {
    const key = this.keyOf(toRaw(row));
    this.setRows(toRaw(this.joined).filter((other) => this.keyOf(other) !== key));
    this.shifted = true;
  }

  /** Called by the view with the indexes of the rows on screen. Reloads any stale pages among them. */
  async show(first: number, last: number) {
    this.onScreen = { first, last };
    if (this.status === "loading" || this.pending?.anew) return;
    const pages = this.stalePagesOnScreen();
    // Do not retry pages that have just failed on every scroll event.
    if (pages.some((page) => !this.pending?.pages.includes(page))) await this.read({ pages });
  }

  /** An id of "" or 0 counts as missing; the row object is then its own key. */
  private keyOf(row: T) {
    return this.idOf?.(row) || row;
  }

  /** Uses the ids if every row has one, because a repeated page may come in another order, or with newer figures. */
  private fingerprintOf({ rows, fingerprint }: RowPage<T>) {
    const ids = rows.map((row) => this.idOf?.(row));
    return fingerprint && ids.length > 0 && ids.every(Boolean) ? String(ids.sort()) : fingerprint;
  }

  private stalePagesOnScreen() {
    const { first, last } = this.onScreen;
    let end = 0;
    return this.pages.flatMap(({ rows, stale }, i) => {
      const start = end;
      end += rows.length;
      // A page that only borders on the screen counts too: rows may have moved across the border.
      return stale && start <= last + 1 && end >= first ? [i + 1] : [];
    });
  }

  private async read(request: Request): Promise<void> {
    const isLatest = this.turns.next();
    const askedAt = changeCount();
    const concerned = this.pages.filter((_, i) => request.anew || request.pages.includes(i + 1));
    this.isOutdated = concerned.some(({ readAt }) => readAt < this.reloadedAt);
    this.pending = request;
    this.status = "loading";
    let answers: (RowPage<T> | null)[] = [null];
    try {
      answers = await Promise.all(request.pages.map((page) => this.ask(page)));
    } catch (error) {
      if (!(error instanceof RequestFailed)) throw error;
    } finally {
      if (isLatest()) this.take(request, answers, askedAt);
    }
    // The user may have scrolled on to a stale page meanwhile.
    if (isLatest() && !this.pending) await this.show(this.onScreen.first, this.onScreen.last);
  }

  private take(request: Request, answers: (RowPage<T> | null)[], readAt: number) {
    const wasOutdated = this.isOutdated;
    this.isOutdated = false;
    if (!answers.every((answer) => answer !== null)) {
      this.status = "failed";
      if (!wasOutdated) return;
      this.hold([]);
      this.total = 0;
      this.pending = { pages: [1], anew: true };
      return;
    }
    const isMore = request.adds || request.pages[0]! > Math.max(this.pages.length, 1);
    if (!isMore) noteShown(request.anew ? "screen" : "list");
    const pages = request.anew ? [] : [...this.pages];
    let last: RowPage<T> | undefined;
    if (request.anew || request.adds) this.shifted = false;
    for (const [i, answer] of answers.entries()) {
      const page = request.pages[i]!;
      const fingerprint = this.fingerprintOf(answer);
      last = answer;
      if (fingerprint && pages.slice(0, page - 1).some((earlier) => earlier.fingerprint === fingerprint)) {
        pages.length = page - 1;
        this.more = false;
        break;
      }
      const held = request.adds ? pages[page - 1] : undefined;
      const known = new Set(held?.rows.map((row) => this.keyOf(row)));
      const added = answer.rows.map((row) => toRaw(row)).filter((row) => !known.has(this.keyOf(row)));
      pages[page - 1] = { stale: false, readAt, ...held, fingerprint, rows: [...(held?.rows ?? []), ...added] };
      if (!answer.more) pages.length = page;
      if (page === pages.length) this.more = answer.more;
      if (!answer.more) break;
    }
    this.hold(this.withoutRepeats(pages));
    this.total = last?.total ?? this.joined.length;
    if (last?.endsAtTotal && last.total === this.joined.length) this.more = false;
    this.pending = null;
    this.status = this.more ? "idle" : "end";
  }

  /** A row that appears on several pages is kept only on the first, with fresh pages preferred to stale ones. */
  private withoutRepeats(pages: HeldPage<T>[]) {
    const seen = new Set<unknown>();
    const thinned = (stale: boolean) => (page: HeldPage<T>) => {
      if (page.stale !== stale) return page;
      const rows = page.rows.filter((row) => !seen.has(this.keyOf(row)));
      for (const row of rows) seen.add(this.keyOf(row));
      return { ...page, rows };
    };
    return pages.map(thinned(false)).map(thinned(true));
  }

  private hold(pages: HeldPage<T>[]) {
    // Not reactive, for speed: these are traversed whenever a page arrives, and only `rows` is drawn.
    this.pages = markRaw(pages);
    this.joined = pages.flatMap((page) => page.rows);
  }
}
