import { Calendar, type CalendarDayItem } from "vant/es/calendar";
import "vant/es/style/base.css";
import "vant/es/calendar/index.css"; // without the icons, buttons and pop-ups that it could have
import { Button } from "#/common/widgets/button";
import { PageFrame } from "#/common/widgets/page_frame";
import { Picture } from "#/common/widgets/picture";
import { toast } from "#/overlay/toast";
import { page } from "#/router/page";
import { dayDifference, formatDate } from "#/utils/date_util";
import css from "./calendar_picker.module.css";

const FIRST = new Date(2021, 0, 1);
const LAST = new Date(2050, 11, 31);
/** Both ends counted. */
const LONGEST = 30;

const look = (day: CalendarDayItem) => {
  const isToday = day.date?.toDateString() === new Date().toDateString();
  return { ...day, bottomInfo: "", className: isToday && css.today };
};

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
      <PageFrame title="日期选择" background="var(--accent)" onColor>
        {{
          actions: () => (
            <Button plain onClick={confirm}>
              确定
            </Button>
          ),
          default: () => (
            <Calendar
              class={css.calendar}
              type={single ? "single" : "range"}
              allowSameDay
              switchMode="month"
              poppable={false}
              minDate={FIRST}
              maxDate={LAST}
              defaultDate={null}
              firstDayOfWeek={1}
              showTitle={false}
              showMark={false}
              showConfirm={false}
              formatter={look}
              onSelect={choose}
            >
              {{
                subtitle: ({ date = new Date() }: { date?: Date }) => formatDate(date, "yyyy 年 M 月"),
                "prev-month": () => <Picture name="ic_date_left" size={22} />,
                "next-month": () => <Picture name="ic_date_right" size={22} />,
              }}
            </Calendar>
          ),
        }}
      </PageFrame>
    );
  },
);
