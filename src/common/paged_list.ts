import { Observed, Turns } from "#/utils/observed";

/** One page of rows, and whether another follows. */
export interface RowPage<T> {
  rows: T[];
  more: boolean;
  /** How many rows there are on all pages, where the backend tells. */
  total?: number;
}

/** Where a list stands: "failed" asks again at the next try, "end" has shown every row. */
export type ListStatus = "idle" | "loading" | "failed" | "end";

/** A list that arrives in pages, counted from 1. Only the newest request may fill it; a page that fails is asked for again. */
export class PagedList<T> extends Observed {
  rows: T[] = [];
  total = 0;
  status: ListStatus = "idle";
  /** How often it began anew. */
  refreshes = 0;
  private page = 0;
  /** The pages that were asked for last. */
  private asked: [from: number, to: number] = [1, 1];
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
    return this.load(1, 1);
  }

  /** Asks anew for all that is shown, after one of its rows was changed: the user stays where they are. */
  reload() {
    return this.load(1, Math.max(this.page, 1));
  }

  async loadMore() {
    if (this.status === "failed") await this.load(...this.asked);
    else if (this.status === "idle") await this.load(this.page + 1, this.page + 1);
  }

  private async load(from: number, to: number) {
    const isLatest = this.turns.next();
    this.asked = [from, to];
    this.status = "loading";
    let answers: (RowPage<T> | null)[] = [];
    try {
      answers = await Promise.all(Array.from({ length: to - from + 1 }, (_, i) => this.ask(from + i)));
    } finally {
      if (isLatest()) this.take(from, to, answers);
    }
  }

  private take(from: number, to: number, answers: (RowPage<T> | null)[]) {
    const last = answers[answers.length - 1];
    if (!last || answers.includes(null)) {
      this.status = "failed";
      return;
    }
    const shown = new Set(from === 1 ? [] : this.rows.map(this.keyOf));
    const isNew = (row: T) => !shown.has(this.keyOf(row)) && shown.add(this.keyOf(row));
    const fresh = answers.flatMap((answer) => answer?.rows ?? []).filter(isNew);
    this.rows = from === 1 ? fresh : [...this.rows, ...fresh];
    this.total = last.total ?? this.rows.length;
    this.page = to;
    this.status = last.more ? "idle" : "end";
  }
}
