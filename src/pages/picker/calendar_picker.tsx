import { Button } from "#/common/widgets/button";
import { MonthCalendar } from "#/common/widgets/month_calendar";
import { PageFrame } from "#/common/widgets/page_frame";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import { dayDifference, formatDate } from "#/utils/date_util";

const FIRST = new Date(2021, 0, 1);
const LAST = new Date(2050, 11, 31);
/** Both ends counted. */
const LONGEST = 30;

/** A month at a time, in which a day or the two ends of a period are chosen. */
export const CalendarPicker = page<{ single?: boolean }, [start: string, end: string]>(
  "CalendarPicker",
  ({ single = false }, self) => {
    let chosen: string[] = [];
    const choose = (days: Date | Date[]) => {
      chosen = [days].flat().map((day) => formatDate(day, "yyyy-MM-dd"));
    };
    const confirm = () => {
      const [start, end = single ? start : undefined] = chosen;
      if (!start || !end) return toast("请先选择日期", { centered: true });
      if (dayDifference(start, end) >= LONGEST) {
        return toast(`开始时间与结束时间间隔不能超过${LONGEST}天`, { centered: true });
      }
      self.close([start, end]);
    };
    return () => (
      <PageFrame title="日期选择" background="var(--card)">
        {{
          actions: () => (
            <Button plain onClick={confirm}>
              确定
            </Button>
          ),
          default: () => <MonthCalendar range={!single} first={FIRST} last={LAST} onSelect={choose} />,
        }}
      </PageFrame>
    );
  },
);
