import { Button } from "#/common/widgets/button";
import { MonthCalendar } from "#/common/widgets/month_calendar";
import { PageFrame } from "#/common/widgets/page_frame";
import { page } from "#/router/page";
import { formatDate } from "#/utils/date_util";

/** Picks today or a day before it. */
export const CalendarPage = page<object, string>("CalendarPage", (_, self) => {
  const today = new Date();
  let selectedDay = today;
  const select = (day: Date | Date[]) => {
    selectedDay = [day].flat()[0] ?? today;
  };
  const actions = () => (
    <Button plain onClick={() => self.close(formatDate(selectedDay, "yyyy-MM-dd"))}>
      确定
    </Button>
  );
  return () => (
    <PageFrame title="日期选择" background="var(--card)" v-slots={{ actions }}>
      <MonthCalendar lunar last={today} initial={today} onSelect={select} />
    </PageFrame>
  );
});
