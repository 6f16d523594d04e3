import { daysBefore, endOfDay, formatDate, weekdayOf } from "./date_util";

const DAY = "yyyy-MM-dd";

const firstOfMonth = (date: Date) => new Date(date.getFullYear(), date.getMonth(), 1);
const lastOfMonth = (date: Date) => new Date(date.getFullYear(), date.getMonth() + 1, 0);

/** The week of the month: days 1 to 7 are week 1, days 29 to 31 week 5. */
export const getIndexWeekInMonth = (date: Date) => Math.ceil(date.getDate() / 7);
/** On which weekday a date's month begins, 1 for Monday to 7 for Sunday. */
export const getIndexOfFirstDayInMonth = (date: Date) => weekdayOf(firstOfMonth(date));
export const FirstDayInMonth = (date: Date) => formatDate(firstOfMonth(date), DAY);
/** The week `weeks` weeks from this one, Monday to Sunday, and the month in which its Monday lies. */
export function getWeeksDate(weeks: number) {
  const monday = daysBefore(weekdayOf(new Date()) - 1 - 7 * weeks);
  const sunday = daysBefore(-6, monday);
  return {
    monDay: formatDate(monday, DAY),
    sunDay: formatDate(sunday, DAY),
    monDayStamp: monday.getTime(),
    sunDayStamp: endOfDay(sunday).getTime(),
    /** The Monday's week of the month. */
    weekday: getIndexWeekInMonth(monday),
    getIndexOfFirstDayInMonth: getIndexOfFirstDayInMonth(monday),
    FirstDayInMonth: FirstDayInMonth(monday),
  };
}

/** The first and the last day of a month. */
export function timeConversion2(month: number, year: number) {
  const first = new Date(year, month - 1, 1);
  const last = lastOfMonth(first);
  return {
    startDate: formatDate(first, DAY),
    endDate: formatDate(last, DAY),
    startDateStamp: first.getTime(),
    endDateStamp: endOfDay(last).getTime(),
    year: formatDate(last, "yyyy"),
  };
}
/** The last day of a month. */
export const timeConversion = (month: number, year: number) => timeConversion2(month, year).endDate;
/** This month. */
export const getMonthsDate = () => timeConversion2(new Date().getMonth() + 1, new Date().getFullYear());
