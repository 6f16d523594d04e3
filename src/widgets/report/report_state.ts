import { PagedList, type RowPage } from "#/common/paged_list";
import { Global } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { ReportParams } from "#/router/path";
import { unlessFailed } from "#/services/lost_answer";
import { getTodayDate } from "#/utils/date_util";
import { Observed, Turns } from "#/utils/observed";

/** What a report is asked for. Days are "yyyy-MM-dd". */
export interface ReportQuestion {
  /** null: all stores, or a store's account itself. */
  store: MerchantList | null;
  begin: string;
  end: string;
}

/** The requests of a report by name. Each gives its answer, or null after a refusal that was shown. */
export type Asks<M, F> = { [K in keyof F]: (question: ReportQuestion & M) => Promise<F[K] | null> };
export type Answers<F> = { [K in keyof F]: F[K] | null };

/** The opener's store and days; today without them. */
export function questionOf({ data, beginDate, endDate }: ReportParams): ReportQuestion {
  const today = getTodayDate();
  return {
    store: data ?? null,
    ...(beginDate && endDate ? { begin: beginDate, end: endDate } : { begin: today, end: today }),
  };
}

/** The earlier day comes first. The store lists offer the head office itself for "all stores", which is no store. */
function tidied<Q extends ReportQuestion>(question: Q): Q {
  const [begin, end] = [question.begin, question.end].sort();
  const isAll = Global.isHeadOffice && question.store?.merchantCode === Global.loginResp?.merchantCode;
  return { ...question, begin, end, store: isAll ? null : question.store };
}

const isSame = <Q extends object>(a: Q, b: Q) => (Object.keys(a) as (keyof Q)[]).every((key) => a[key] === b[key]);

/**
 * A report's question and its answers. Figures never stand under another day or store than their own: a new question appears with its
 * first answer, and the others are null until they arrive. When every request fails, the former question stays with its figures.
 */
export class ReportState<M = object, F = object> extends Observed {
  /** The latest question. It is ahead of `question` until one of its requests is answered. */
  asked: ReportQuestion & M;
  private shown: { question: ReportQuestion & M; answers: Answers<F> } | null = null;
  /** The requests of the latest question that are still running. */
  private awaited: string[] = [];
  private readonly turns = new Turns();

  /** `unshown` names the answers that the page does not draw for a question. Their failure is only a toast. */
  constructor(
    question: ReportQuestion & M,
    private readonly asks: Asks<M, F>,
    private readonly unshown: (question: ReportQuestion & M) => string[] = () => [],
  ) {
    super();
    this.asked = tidied(question);
  }

  /** The question on screen. */
  get question(): ReportQuestion & M {
    return this.shown?.question ?? this.asked;
  }

  /** null until the first answer arrives. */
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

  /** The only way to change anything. Without a change, the same question is asked again, and its figures stay meanwhile. */
  async ask(change: Partial<ReportQuestion> | Partial<M> = {}) {
    this.asked = tidied({ ...this.asked, ...change });
    const question = this.asked;
    const isLatest = this.turns.next();
    const names = Object.keys(this.asks) as (keyof F & string)[];
    const none = Object.fromEntries(names.map((name) => [name, null])) as Answers<F>;
    const meanwhile = this.shown && isSame(question, this.question) ? this.shown.answers : none;
    const arrived: Partial<Answers<F>> = {};
    this.awaited = names;

    const askFor = async (name: keyof F & string) => {
      try {
        arrived[name] = await unlessFailed(this.asks[name](question));
      } finally {
        if (isLatest()) {
          const isAnswered = Object.values(arrived).some((answer) => answer !== null);
          if (isAnswered) this.shown = { question, answers: { ...meanwhile, ...arrived } };
          this.awaited = this.awaited.filter((other) => other !== name);
          if (!this.busy) this.asked = this.question;
        }
      }
    };
    await Promise.all(names.map(askFor));
  }
}

let lists = 0;

/** A list as the answer to a question: there once its first page is. Give its `ListView` the `key`, as each list needs a new one. */
export async function pagesOf<T>(load: (page: number) => Promise<RowPage<T> | null>, idOf?: (row: T) => unknown) {
  const first = await load(1);
  if (!first) return null;
  // The list's first refresh takes the page that has already arrived.
  const arrived = [first];
  return { key: ++lists, list: new PagedList<T>(async (page) => arrived.pop() ?? load(page), idOf) };
}
