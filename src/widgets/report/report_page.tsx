import type { VNodeChild } from "vue";
import { keepsFresh, keepsToday } from "#/common/keeps_fresh";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import { masked } from "#/overlay/loading_mask";
import { Spinner } from "#/overlay/spinner";
import { page } from "#/router/page";
import type { ReportParams } from "#/router/path";
import css from "./report.module.css";
import { type Answers, type Asks, questionOf, type ReportQuestion, ReportState } from "./report_state";

/** The declaration of a report page. `P`: the page's parameters. `M`: query fields besides store and dates. `F`: the responses. */
export interface Report<P, M, F> {
  title: string | ((params: P, report: ReportState<M, unknown>) => VNodeChild);
  /** The bar that changes the query. Without one, the report keeps the store and dates that it was opened with. */
  filter?: (report: ReportState<M, unknown>, params: P) => VNodeChild;
  /** Supplies the extra fields of the initial query. */
  more?: (params: P) => M;
  asks: Asks<M, F>;
  /** Names the responses that `view` does not draw for this query. If only those fail, no retry is offered. */
  unshown?: (question: ReportQuestion & M) => string[];
  /** "pulled" adds pull-to-refresh. "list" lets the view fill the page and do its own scrolling. */
  body?: "pulled" | "list";
  /** Draws the responses. A response is null if its request has failed or is still running. */
  view: (answers: Answers<F>, report: ReportState<M, F>, params: P) => VNodeChild;
}

/** The frame of every report: title, filter, requests, and what shows while they run or when they fail. */
export const reportPage = <F, M = object, P extends ReportParams = ReportParams>(
  name: string,
  declared: Report<P, M, F>,
) =>
  page<P>(name, (params) => {
    const { title, filter, more, asks, unshown, body, view } = declared;
    const opened = questionOf(params);
    const report = new ReportState({ ...opened, ...(more?.(params) as M) }, asks, unshown);
    const asking = report as ReportState<M, unknown>;
    // Where nobody can choose the days, a new day does not change them.
    const ask = () => report.ask(filter ? {} : opened);
    void ask();
    // A refund changes the figures. A list of orders reloads itself, and keeps its place.
    if (body !== "list") keepsFresh({ reload: ask });
    if (filter) keepsToday({ reload: () => report.asked.isToday && ask() });

    const content = () => {
      if (report.answers) return view(report.answers, report, params);
      if (report.hasFailed) return <LoadFailed text="报表未能加载" onRetry={ask} />;
      // The loading mask has a spinner of its own.
      return report.busy && masked.value === 0 ? (
        <div class={css.waiting}>
          <Spinner size={24} />
        </div>
      ) : null;
    };
    return () => (
      <PageFrame v-slots={{ title: () => (typeof title === "string" ? title : title(params, asking)) }}>
        <div class={css.report}>
          {filter?.(asking, params)}
          {report.hasFailed && report.answers && <LoadFailed compact text="部分数据未能加载，点此重试" onRetry={ask} />}
          <div
            class={[css.body, body === "list" && css.list]}
            tabindex={0}
            aria-busy={report.question !== report.asked}
          >
            {body === "pulled" ? <RefreshView onRefresh={ask}>{content()}</RefreshView> : content()}
          </div>
        </div>
      </PageFrame>
    );
  });
