import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import type { Week } from "#/router/routes/property";
import { formatDate } from "#/utils/date_util";
import { getIndexWeekInMonth } from "#/utils/time_machine_util";
import css from "./account.module.css";
import { loadCalendarDatas, weekName } from "./calendar_datas";

/** The weeks of the past year, by month. */
export const SectionGridViewPage = page<object, Week>("SectionGridViewPage", (_, self) => {
  const months = loadCalendarDatas();
  const thisWeek = getIndexWeekInMonth(new Date());

  return () => (
    <PageFrame title="选择时间" background="var(--card)">
      {months.map(({ first, weeks }, section) => (
        <section key={first.getTime()}>
          <h2 class={css.month}>{formatDate(first, "MM月")}</h2>
          <div class={css.weeks}>
            {weeks.map((week, i) => (
              <button
                key={week.startDate}
                type="button"
                class={[css.week, section === 0 && i >= thisWeek && css.faded]}
                onClick={() => self.close(week)}
              >
                {weekName(i + 1)}
                <small>{week.selectedDate}</small>
              </button>
            ))}
          </div>
        </section>
      ))}
    </PageFrame>
  );
});
