import type { Week } from "#/router/routes/property";
import { dateOf, daysBefore, daysInMonth, formatDate, getTodayDate, weekdayOf } from "#/utils/date_util";
import { getIndexWeekInMonth, getWeeksDate } from "#/utils/time_machine_util";

const DAY = "yyyy-MM-dd";

/** Positions count from 1. */
export const weekName = (position: number) => `第${"一二三四五六"[position - 1]}周`;

function weekOf(monday: Date, month: Date, position: number): Week {
  const sunday = daysBefore(-6, monday);
  return {
    startDate: formatDate(monday, DAY),
    endDate: formatDate(sunday, DAY),
    indexWeek: formatDate(month, "yyyy年MM月") + weekName(position),
    selectedDate: `${formatDate(monday, "MM.dd")}~${formatDate(sunday, "MM.dd")}`,
  };
}

/** 近周 covers the last seven days, but is labelled as the current week. */
export function recentWeek(): Week {
  const today = new Date();
  const current = weekOf(dateOf(getWeeksDate(0).monDay), today, getIndexWeekInMonth(today));
  return { ...current, startDate: formatDate(daysBefore(6), DAY), endDate: getTodayDate() };
}

/** The weeks, Monday to Sunday, that hold a day of the month that begins on `first`. */
export function weeksOfMonth(first: Date): Week[] {
  const lead = weekdayOf(first) - 1;
  const length = Math.ceil((lead + daysInMonth(first.getFullYear(), first.getMonth() + 1)) / 7);
  return Array.from({ length }, (_, i) => weekOf(daysBefore(lead - 7 * i, first), first, i + 1));
}

/** The months to choose a week from, newest first: every month with a Monday between next week and 49 weeks ago. */
export function loadCalendarDatas() {
  const firstDays = new Set(Array.from({ length: 51 }, (_, i) => getWeeksDate(1 - i).FirstDayInMonth));
  return [...firstDays].map(dateOf).map((first) => ({ first, weeks: weeksOfMonth(first) }));
}
