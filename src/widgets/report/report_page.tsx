import type { VNodeChild } from "vue";
import { LoadFailed } from "#/common/widgets/load_failed";
import { PageFrame } from "#/common/widgets/page_frame";
import { RefreshView } from "#/common/widgets/refresh_view";
import { masked } from "#/overlay/loading_mask";
import { Spinner } from "#/overlay/spinner";
import { page } from "#/router/page";
import type { ReportParams } from "#/router/path";
import css from "./report.module.css";
import { type Answers, type Asks, questionOf, type ReportQuestion, ReportState } from "./report_state";

/** A report page, declared. `P`: what it is opened with. `M`: what its question holds beside store and days. `F`: its answers. */
export interface Report<P, M, F> {
  title: string | ((params: P, report: ReportState<M, unknown>) => VNodeChild);
  /** The bar that changes the question. Without one, the opener's store and days hold. */
  filter?: (report: ReportState<M, unknown>, params: P) => VNodeChild;
  /** Completes the first question. */
  more?: (params: P) => M & Partial<ReportQuestion>;
  asks: Asks<M, F>;
  /** The answers that `view` does not draw for a question. When only those fail, no retry is offered. */
  unshown?: (question: ReportQuestion & M) => string[];
  /** "pulled": a pull asks again. "list": the view fills the page and scrolls by itself. */
  body?: "pulled" | "list";
  /** Draws the answers; one that is null has failed or is still on its way. */
  view: (answers: Answers<F>, report: ReportState<M, F>, params: P) => VNodeChild;
}

/** The frame of every report: title, filter, requests, and what shows while they run or when they fail. */
export const reportPage = <F, M = object, P extends ReportParams = ReportParams>(
  name: string,
  declared: Report<P, M, F>,
) =>
  page<P>(name, (params) => {
    const { title, filter, more, asks, unshown, body, view } = declared;
    const report = new ReportState({ ...questionOf(params), ...(more?.(params) as M) }, asks, unshown);
    const asking = report as ReportState<M, unknown>;
    void report.ask();

    const retry = () => report.ask();
    const content = () => {
      if (report.answers) return view(report.answers, report, params);
      if (report.hasFailed) return <LoadFailed text="报表未能加载" onRetry={retry} />;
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
          {report.hasFailed && report.answers && (
            <LoadFailed compact text="部分数据未能加载，点此重试" onRetry={retry} />
          )}
          <div
            class={[css.body, body === "list" && css.list]}
            tabindex={0}
            aria-busy={report.question !== report.asked}
          >
            {body === "pulled" ? <RefreshView onRefresh={() => report.ask()}>{content()}</RefreshView> : content()}
          </div>
        </div>
      </PageFrame>
    );
  });
