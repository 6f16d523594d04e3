import { PagedList, type RowPage } from "#/common/paged_list";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { ReportParams } from "#/router/path";
import { unlessFailed } from "#/services/lost_answer";
import { getTodayDate, isToday } from "#/utils/date_util";
import { Observed, Turns } from "#/utils/observed";
import { pause } from "#/utils/pause";

/** The query of a report. Dates are "yyyy-MM-dd". */
export interface ReportQuestion {
  /** null means all stores for a head office, and its own store for a store's account. */
  store: MerchantList | null;
  begin: string;
  end: string;
  /** These days were today alone when they were asked for, and so they move on with it. */
  isToday?: boolean;
}

/** A report's requests, by name. Each resolves to its data, or to null after a refusal that has been shown. */
export type Asks<M, F> = { [K in keyof F]: (question: ReportQuestion & M) => Promise<F[K] | null> };
export type Answers<F> = { [K in keyof F]: F[K] | null };

/** The initial query: the store and dates from the page's parameters. The dates default to today. */
export function questionOf({ data, beginDate, endDate }: ReportParams): ReportQuestion {
  const today = getTodayDate();
  return {
    store: data ?? null,
    ...(beginDate && endDate ? { begin: beginDate, end: endDate } : { begin: today, end: today }),
  };
}

/** Puts the dates in order. Store pickers return the head office itself for "all stores", which becomes null here. */
function tidied<Q extends ReportQuestion>(question: Q): Q {
  const [begin, end] = [question.begin, question.end].sort();
  const isAll = Global.isHeadOffice && question.store?.merchantCode === Global.loginResp?.merchantCode;
  return { ...question, begin, end, isToday: isToday(begin!, end!), store: isAll ? null : question.store };
}

/** A response waits so many ms for the others. Drawing a report once for each of five would take a weak terminal half as long again. */
const TOGETHER = 150;

const isSame = <Q extends object>(a: Q, b: Q) => (Object.keys(a) as (keyof Q)[]).every((key) => a[key] === b[key]);

/**
 * A report's query and its responses. Figures are never shown under the wrong date or store: a new query appears only with its
 * first response, and the other responses are null until they arrive. If every request fails, the previous query and its figures
 * stay. When the same query is repeated, a failed request leaves its old figures.
 */
export class ReportState<M = object, F = object> extends Observed {
  /** The latest query. It differs from `question`, the one on screen, until its first response arrives. */
  asked: ReportQuestion & M;
  private shown: { question: ReportQuestion & M; answers: Answers<F> } | null = null;
  /** The names of the latest query's requests that are still running. */
  private awaited: string[] = [];
  private readonly turns = new Turns();

  /** `unshown` names the responses that the page does not draw for a query. Their failure shows only a toast. */
  constructor(
    question: ReportQuestion & M,
    private readonly asks: Asks<M, F>,
    private readonly unshown: (question: ReportQuestion & M) => string[] = () => [],
  ) {
    super();
    this.asked = tidied(question);
  }

  /** The query whose figures are on screen. */
  get question(): ReportQuestion & M {
    return this.shown?.question ?? this.asked;
  }

  /** null until the first response arrives. */
  get answers(): Answers<F> | null {
    return this.shown?.answers ?? null;
  }

  get busy() {
    return this.awaited.length > 0;
  }

  /** Some or all of the figures on screen are missing, and no request for them is running. */
  get hasFailed() {
    if (!this.answers) return !this.busy;
    const excused = [...this.awaited, ...this.unshown(this.question)];
    return Object.entries(this.answers).some(([name, answer]) => answer === null && !excused.includes(name));
  }

  /** Changes the query and sends its requests. If the query is unchanged, the current figures stay on screen while they reload. */
  async ask(change: Partial<ReportQuestion> | Partial<M> = {}) {
    const today = getTodayDate();
    const isOver = this.asked.isToday && this.asked.begin !== today;
    if (isOver) this.shown = null; // yesterday's figures do not stand in for today's if these cannot be loaded
    this.asked = tidied({ ...this.asked, ...(isOver && { begin: today, end: today }), ...change });
    const question = this.asked;
    const isLatest = this.turns.next();
    const names = Object.keys(this.asks) as (keyof F & string)[];
    const none = Object.fromEntries(names.map((name) => [name, null])) as Answers<F>;
    const meanwhile = this.shown && isSame(question, this.question) ? this.shown.answers : none;
    const arrived: Partial<Answers<F>> = {};
    this.awaited = names;

    const requests = names.map((name) => unlessFailed(this.asks[name](question)));
    const all = Promise.allSettled(requests);
    const take = async (name: keyof F & string, i: number) => {
      try {
        const answer = await requests[i];
        await Promise.race([all, pause(TOGETHER)]);
        if (answer !== null) arrived[name] = answer;
      } finally {
        if (isLatest()) {
          if (Object.keys(arrived).length > 0) this.shown = { question, answers: { ...meanwhile, ...arrived } };
          this.awaited = this.awaited.filter((other) => other !== name);
          if (!this.busy) this.asked = this.question;
        }
      }
    };
    await Promise.all(names.map(take));
  }
}

let lists = 0;

/**
 * Loads the first page and wraps it in a `PagedList`, for use as a report's response. Pass `key` to the `ListView`, since each list
 * needs a new view.
 */
export async function pagesOf<T>(load: (page: number) => Promise<RowPage<T> | null>, idOf?: (row: T) => unknown) {
  const first = await load(1);
  if (!first) return null;
  // The list's first load takes the page that has already arrived.
  const arrived = [first];
  return { key: ++lists, list: new PagedList<T>(async (page) => arrived.pop() ?? load(page), idOf) };
}
