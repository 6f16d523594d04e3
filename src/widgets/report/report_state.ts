import { Loaded } from "#/common/loaded";
import { PagedList, type RowPage } from "#/common/paged_list";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { ReportParams } from "#/router/path";
import { unlessFailed } from "#/services/lost_answer";
import { getTodayDate } from "#/utils/date_util";
import { Observed } from "#/utils/observed";

/** What a report is asked for. Days are "yyyy-MM-dd". */
export interface Question {
  /** null: all stores, or a store's account itself. */
  store: MerchantList | null;
  begin: string;
  end: string;
}

/** The requests of a report by name. Each gives its answer, or null after a refusal that was shown. */
export type Asks<M, F> = { [K in keyof F]: (question: Question & M) => Promise<F[K] | null> };
export type Answers<F> = { [K in keyof F]: F[K] | null };

/** The opener's store and days; today without them. */
export function questionOf({ data, beginDate, endDate }: ReportParams): Question {
  const today = getTodayDate();
  return {
    store: data ?? null,
    ...(beginDate && endDate ? { begin: beginDate, end: endDate } : { begin: today, end: today }),
  };
}

/** The earlier day comes first. The store lists offer the head office itself for "all stores", which is no store. */
function tidied<Q extends Question>(question: Q): Q {
  const [begin, end] = [question.begin, question.end].sort();
  const isAll = Global.isHeadOffice && question.store?.merchantCode === Global.loginResp?.merchantCode;
  return { ...question, begin, end, store: isAll ? null : question.store };
}

/**
 * A report's question and its answers, which change together: figures never stand under another day or store than their own. When
 * every request fails, the former question stays with its figures; when some do, their answers are null.
 */
export class ReportState<M = object, F = object> extends Observed {
  /** The latest question. It is ahead of `question` while its requests run. */
  asked: Question & M;
  busy = false;
  private readonly shown = new Loaded(() => this.answer(this.asked));

  constructor(
    question: Question & M,
    private readonly asks: Asks<M, F>,
  ) {
    super();
    this.asked = tidied(question);
  }

  /** The question on screen. */
  get question(): Question & M {
    return this.shown.value?.question ?? this.asked;
  }

  /** null until the first question is answered. */
  get answers(): Answers<F> | null {
    return this.shown.value?.answers ?? null;
  }

  /** Some or all of the figures on screen are missing. */
  get hasFailed() {
    return this.answers ? Object.values(this.answers).includes(null) : this.shown.status === "failed";
  }

  /** The only way to change anything. Without a change, the same question is asked again. */
  async ask(change: Partial<Question> | Partial<M> = {}) {
    this.asked = tidied({ ...this.asked, ...change });
    const mine = this.asked;
    this.busy = true;
    try {
      await this.shown.refresh();
    } finally {
      if (this.asked === mine) Object.assign(this, { asked: this.question, busy: false });
    }
  }

  private async answer(question: Question & M) {
    const names = Object.keys(this.asks) as (keyof F)[];
    const values = await Promise.all(names.map((name) => unlessFailed(this.asks[name](question))));
    if (values.every((value) => value === null)) return null;
    return { question, answers: Object.fromEntries(names.map((name, i) => [name, values[i]])) as Answers<F> };
  }
}

let lists = 0;

/** A list as the answer to a question: there once its first page is. Give its `ListView` the `key`, as each list needs a new one. */
export async function pagesOf<T>(load: (page: number) => Promise<RowPage<T> | null>, keyOf?: (row: T) => unknown) {
  const first = await load(1);
  if (!first) return null;
  // The list's first refresh takes the page that has already arrived.
  const arrived = [first];
  return { key: ++lists, list: new PagedList<T>(async (page) => arrived.pop() ?? load(page), keyOf) };
}
