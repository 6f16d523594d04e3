import { Observed, Turns } from "../utils/observed";

/** One page of rows, and whether another follows. */
export interface RowPage<T> {
  rows: T[];
  more: boolean;
}

/** Where a list stands: "failed" asks again at the next try, "end" has shown every row. */
export type ListStatus = "idle" | "loading" | "failed" | "end";

/** A list that arrives in pages, counted from 1. Only the newest refresh may fill it; a page that fails is asked for again. */
export class PagedList<T> extends Observed {
  rows: T[] = [];
  status: ListStatus = "idle";
  /** An answer has come, so that an empty list is known to be empty. */
  answered = false;
  /** How often it began anew. */
  refreshes = 0;
  private page = 0;
  private readonly turns = new Turns();

  /**
   * `ask` gives a page, or null when the backend refused it and the user was told. `keyOf` tells rows apart: one that newer rows
   * have pushed on to a later page does not show twice.
   */
  constructor(
    private readonly ask: (page: number) => Promise<RowPage<T> | null>,
    private readonly keyOf: (row: T) => unknown = (row) => row,
  ) {
    super();
  }

  refresh() {
    this.refreshes++;
    return this.load(1);
  }

  async loadMore() {
    if (this.status === "idle" || this.status === "failed") await this.load(this.page + 1);
  }

  private async load(page: number) {
    const isLatest = this.turns.next();
    this.status = "loading";
    let answer: RowPage<T> | null = null;
    try {
      answer = await this.ask(page);
    } finally {
      if (isLatest()) this.take(page, answer);
    }
  }

  private take(page: number, answer: RowPage<T> | null) {
    if (!answer) {
      this.status = "failed";
      return;
    }
    const shown = new Set(page === 1 ? [] : this.rows.map(this.keyOf));
    const fresh = answer.rows.filter((row) => !shown.has(this.keyOf(row)));
    this.rows = page === 1 ? fresh : [...this.rows, ...fresh];
    this.page = page;
    this.answered = true;
    this.status = answer.more ? "idle" : "end";
  }
}
