import { markRaw, toRaw } from "vue";
import { changeCount } from "#/utils/changes";
import { Observed, Turns } from "#/utils/observed";
import { RequestFailed } from "#/utils/request_failed";

/** One page of rows, and whether another follows. The functions of `base/page_readers.ts` make it of a reply. */
export interface RowPage<T> {
  rows: T[];
  more: boolean;
  /** How many rows there are on all pages, where the backend tells. */
  total?: number;
  /** The list ends once it holds `total` rows. */
  endsAtTotal?: boolean;
  /** Equal for two replies with the same rows. Some backends answer a page beyond the last with the last one; that ends the list. */
  fingerprint?: string;
}

/** Where a list stands: "failed" repeats the request at the next `loadMore`, "end" has every row. */
export type ListStatus = "idle" | "loading" | "failed" | "end";

/** A page that has arrived. It is stale from a `reload` until it has arrived again. */
interface HeldPage<T> {
  rows: readonly T[];
  stale: boolean;
  /** The `changeCount` at which it was asked for. */
  readAt: number;
  fingerprint?: string;
}

interface Request {
  /** Counted from 1. */
  pages: number[];
  /** They replace all other pages. */
  anew?: boolean;
  /** Their rows are added to those that the pages hold already. */
  adds?: boolean;
}

/** A list that arrives in pages. Only the latest request may fill it; a page that fails is asked for again. */
export class PagedList<T> extends Observed {
  total = 0;
  status: ListStatus = "idle";
  /** Counts the restarts from the first page. */
  refreshes = 0;
  /** Rows on screen are from before a change and are being asked for again. Until then they take no taps. */
  isOutdated = false;
  private joined: T[] = [];
  private pages: HeldPage<T>[] = [];
  /** The `changeCount` at the last `reload`. Pages that were read before it are outdated. */
  private reloadedAt = 0;
  private more = true;
  /** A row was deleted, so the first row of the next page has moved up to the last page that is held. */
  private shifted = false;
  /** The request that is running or has failed. */
  private pending: Request | null = null;
  private onScreen = { first: 0, last: Number.POSITIVE_INFINITY };
  private readonly turns = new Turns();

  /**
   * `ask` gives a page, or null when the backend refused it and the user was told; a `RequestFailed` counts the same. `idOf` gives
   * the backend's id of a row, so that one which has moved to another page does not show twice. Never make one up from names, times or
   * amounts: rows without an id are all shown, and so are all rows of one reply.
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

  /** Repeats the query from the first page, as for a pull to refresh: the old rows stay until the new ones are there. */
  refresh() {
    this.refreshes++;
    return this.load({ pages: [1], anew: true });
  }

  /** For a changed query (a filter, a day, a store): the old rows are cleared at once, so that they never show under the new filter. */
  restart() {
    this.hold([]);
    this.total = 0;
    return this.refresh();
  }

  /**
   * After an action, or a visit to a page, that may have changed rows. The user stays where they are: the pages on screen are asked for
   * now, others when they are reached. `fromTop` is for a new row, which stands first. If anything was changed since the rows were read,
   * they must not be acted on: they take no taps meanwhile, and go when the request fails.
   */
  reload({ fromTop = false } = {}) {
    for (const page of this.pages) page.stale = true;
    this.reloadedAt = changeCount();
    if (fromTop) return this.refresh();
    if (this.pages.length === 0 || this.pending?.anew) return this.load({ pages: [1], anew: true });
    const pages = this.stalePagesOnScreen();
    return this.load({ pages: pages.length ? pages : [this.pages.length] });
  }

  async loadMore() {
    const last = this.pages.length;
    if (this.status === "failed" && this.pending) await this.load(this.pending);
    else if (this.status === "idle") {
      await this.load(this.shifted && last ? { pages: [last, last + 1], adds: true } : { pages: [last + 1] });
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

  /** The view reports the indexes of the rows on screen. */
  async show(first: number, last: number) {
    this.onScreen = { first, last };
    if (this.status === "loading" || this.pending?.anew) return;
    const pages = this.stalePagesOnScreen();
    // Pages that have just failed are not asked for again at every row that scrolls by.
    if (pages.some((page) => !this.pending?.pages.includes(page))) await this.load({ pages });
  }

  /** An id of "" or 0 is none. */
  private keyOf(row: T) {
    return this.idOf?.(row) || row;
  }

  /** By the ids where all rows have one: a repeated page may come in another order, or with newer figures. */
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

  private async load(request: Request): Promise<void> {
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

  /** A row that stands on two pages stays on the first of them that is not stale. */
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
    // Not observed: these are walked whenever a page arrives, and only `rows` is drawn.
    this.pages = markRaw(pages);
    this.joined = pages.flatMap((page) => page.rows);
  }
}
