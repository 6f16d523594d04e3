import { Calendar, type CalendarDayItem, type CalendarInstance } from "vant/es/calendar";
import "vant/es/style/base.css";
import "vant/es/calendar/index.css"; // only the calendar's own styles, without those of its unused dependencies
import { defineComponent, nextTick, onMounted, ref } from "vue";
import { formatDate } from "#/utils/date_util";
import css from "./month_calendar.module.css";
import { Picture } from "./picture";

interface Props {
  /** Selects a date range instead of a single day. */
  range?: boolean;
  /** The first and the last day that can be chosen. */
  first?: Date;
  last?: Date;
  /** The day chosen at first. */
  initial?: Date;
  /** As on a wall calendar: weeks begin on Sunday, and every day has its lunar date. */
  lunar?: boolean;
  onSelect: (days: Date | Date[]) => void;
}

const NUMERALS = "一二三四五六七八九十";

/** 初二 to 三十; the first day of a lunar month bears the month's name. */
function lunarName(date: Date, format: Intl.DateTimeFormat) {
  const parts = format.formatToParts(date);
  const partOf = (type: string) => parts.find((part) => part.type === type)?.value ?? "";
  const day = Number(partOf("day"));
  if (!day) return partOf("day"); // some web views spell it out themselves
  if (day === 1) return partOf("month");
  if (day === 20 || day === 30) return `${NUMERALS[day / 10 - 1]}十`;
  return `${"初十廿"[Math.floor((day - 1) / 10)]}${NUMERALS[(day - 1) % 10]}`;
}

/** An arrow is drawn inside Vant's own element, which takes its taps. */
type Arrow = { disabled: boolean };

/** Vant calls the days a grid, but gives it no rows, and only greys a day that cannot be chosen. To screen readers they are buttons. */
function correctRoles(calendar: Element) {
  for (const grid of calendar.querySelectorAll("[role=grid]")) grid.setAttribute("role", "group");
  for (const day of calendar.querySelectorAll("[role=gridcell], [role=button]")) {
    day.setAttribute("role", "button");
    day.setAttribute("aria-disabled", String(!day.hasAttribute("tabindex")));
  }
}

/** A month at a time, with arrows to the others. */
export const MonthCalendar = defineComponent((props: Props) => {
  const lunar = props.lunar && new Intl.DateTimeFormat("zh-CN-u-ca-chinese", { month: "long", day: "numeric" });
  const look = (day: CalendarDayItem) => ({
    ...day,
    bottomInfo: lunar && day.date ? lunarName(day.date, lunar) : "",
    className: day.date?.toDateString() === new Date().toDateString() && [css.today, !lunar && css.dotted],
  });
  const calendar = ref<CalendarInstance>();
  const showMonth = async () => {
    await nextTick();
    if (calendar.value) correctRoles(calendar.value.$el);
  };
  onMounted(showMonth);
  /** The first end of a range, kept until the second is tapped. */
  let firstTapped: Date | undefined;
  const select = (chosen: Date | Date[]) => {
    if (!Array.isArray(chosen)) return props.onSelect(chosen);
    // Vant starts a new range when the second tap is on an earlier day. We complete the range instead.
    const days = firstTapped && chosen.length === 1 ? [...chosen, firstTapped] : chosen;
    if (days !== chosen) calendar.value?.reset(days);
    firstTapped = days.length === 1 ? days[0] : undefined;
    props.onSelect(days);
  };
  return () => (
    <Calendar
      ref={calendar}
      class={[css.calendar, lunar && css.lunar]}
      type={props.range ? "range" : "single"}
      allowSameDay
      switchMode="month"
      poppable={false}
      minDate={props.first}
      maxDate={props.last}
      defaultDate={props.initial ?? null}
      firstDayOfWeek={lunar ? 0 : 1}
      showTitle={false}
      showMark={false}
      showConfirm={false}
      formatter={look}
      onSelect={select}
      onPanelChange={showMonth}
    >
      {{
        subtitle: ({ date = new Date() }: { date?: Date }) => formatDate(date, "yyyy 年 M 月"),
        "prev-month": ({ disabled }: Arrow) => (
          <button type="button" aria-label="上个月" disabled={disabled}>
            <Picture name="ic_date_left" size={22} />
          </button>
        ),
        "next-month": ({ disabled }: Arrow) => (
          <button type="button" aria-label="下个月" disabled={disabled}>
            <Picture name="ic_date_right" size={22} />
          </button>
        ),
      }}
    </Calendar>
  );
});
