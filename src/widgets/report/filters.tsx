import { defineComponent } from "vue";
import { Button } from "#/common/widgets/button";
import { showDateTimePickerDialog } from "#/common/widgets/date_picker_dialog";
import { canChooseCateringStore } from "#/services/store_scope";
import { dateOf, formatDateStr, getCustomDateByPastDay } from "#/utils/date_util";
import { TimeIntervalStoreFilterTab, type TimeStoreChoice } from "#/widgets/filter/time_store_filter_tab";
import { MerchantHead } from "#/widgets/store/account_grouping_widget";
import css from "./report.module.css";
import type { ReportQuestion } from "./report_state";

/** The part of `ReportState` that a filter uses. `M` holds the extra fields of the report's query. */
interface Asking<M = object> {
  question: ReportQuestion & M;
  asked: ReportQuestion;
  ask(change: Partial<ReportQuestion> | Partial<M>): Promise<void>;
}

export const dayText = (day: string) => formatDateStr(day, "yyyy年MM月dd日");

/**
 * Shows the period, with previous and next arrows for a single day. With `resumes`, the picker opens on that period, not on today.
 */
export const DayRow = defineComponent((props: { report: Asking; resumes?: boolean }) => {
  let tab = 1;
  const step = (days: number) => {
    const day = getCustomDateByPastDay(-days, dateOf(props.report.asked.begin));
    void props.report.ask({ begin: day, end: day });
  };
  const choose = async () => {
    const { report } = props;
    const before = report.question;
    const chosen = await showDateTimePickerDialog(
      props.resumes ? { tab, startDate: before.begin, endDate: before.end } : {},
    );
    if (!chosen) return;
    await report.ask({ begin: chosen.startDate, end: chosen.endDate });
    if (report.question !== before) tab = chosen.tab;
  };
  return () => {
    const { begin, end } = props.report.question;
    const isDay = begin === end;
    return (
      <div class={css.days}>
        {isDay && <Button plain icon="ic_date_left" aria-label="前一天" onClick={() => step(-1)} />}
        <button type="button" class={css.period} onClick={choose}>
          {isDay ? dayText(begin) : `${dayText(begin)} ~ ${dayText(end)}`}
        </button>
        {isDay && <Button plain icon="ic_date_right" aria-label="后一天" onClick={() => step(1)} />}
      </div>
    );
  };
});

/** The filter of the catering reports: the period and, for accounts that can choose one, the store. */
export const dayFilter = (report: Asking) => (
  <>
    {canChooseCateringStore() && (
      <MerchantHead withAll store={report.question.store} onChange={(store) => report.ask({ store })} />
    )}
    <DayRow report={report} />
  </>
);

/** The kind of an interval: 1 实时, 2 按日, 3 按周, 4 按月. */
export interface Interval {
  type: number;
}

/** The filter of the retail analyses. `withNewStore` holds query fields to set whenever a store is chosen. */
export const IntervalFilter = defineComponent((props: { report: Asking<Interval>; withNewStore?: object }) => {
  const change = (chosen: TimeStoreChoice) =>
    props.report.ask(
      "store" in chosen
        ? { store: chosen.store, ...props.withNewStore }
        : { begin: chosen.startDate, end: chosen.endDate, type: chosen.type },
    );
  return () => {
    const { store, begin: startDate, end: endDate, type } = props.report.question;
    return (
      <div class={css.interval}>
        <TimeIntervalStoreFilterTab filter={{ store, startDate, endDate, type }} onChange={change} />
      </div>
    );
  };
});
