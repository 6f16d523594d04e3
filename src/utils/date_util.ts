/**
 * A doubled token ("MM") is padded with one "0" below 10; a single one is not. If a format has both, only the doubled one is
 * replaced.
 */
const TOKENS: [string, (date: Date) => number][] = [
  ["M", (date) => date.getMonth() + 1],
  ["d", (date) => date.getDate()],
  ["H", (date) => date.getHours()],
  ["m", (date) => date.getMinutes()],
  ["s", (date) => date.getSeconds()],
  ["S", (date) => date.getMilliseconds()],
];

/** A local date as text: yyyy, MM, dd, HH, mm, ss, SSS, other characters unchanged. "" for none. */
export function formatDate(date: Date | null, format = "yyyy-MM-dd HH:mm:ss"): string {
  if (!date) return "";
  const year = String(date.getFullYear());
  let text = format.includes("yyyy") ? format.replaceAll("yyyy", year) : format.replaceAll("yy", year.slice(-2));
  for (const [token, read] of TOKENS) {
    const doubled = token === "S" ? "SSS" : token + token;
    const value = String(read(date));
    text = text.includes(doubled) ? text.replaceAll(doubled, value.padStart(2, "0")) : text.replaceAll(token, value);
  }
  return text;
}

const DATE_TIME = /^(\d{4})-?(\d\d)-?(\d\d)(?:[T ](\d\d):?(\d\d):?(\d\d)(?:\.\d+)?)?$/;

/** Reads a date, with or without a time, as local time; null for anything else, 30 February included. */
export function localDate(text: string): Date | null {
  const match = DATE_TIME.exec(text.trim());
  if (!match) return null;
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = match
    .slice(1)
    .map((part) => Number(part ?? 0));
  const date = new Date(year, month - 1, day, hour, minute, second);
  const exists = date.getMonth() === month - 1 && date.getDate() === day;
  return exists && hour < 24 && minute < 60 && second < 60 ? date : null;
}

/** The same, for texts that must be dates: anything else throws. */
export function dateOf(text: string): Date {
  const date = localDate(text);
  if (!date) throw new RangeError(`not a date: ${text}`);
  return date;
}

/** The day `days` days before `from`, by the calendar: days are 23 or 25 hours long where clocks change. */
export const daysBefore = (days: number, from = new Date()) =>
  new Date(from.getFullYear(), from.getMonth(), from.getDate() - days);

/** The last second of a day, where a period ends. */
export const endOfDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate(), 23, 59, 59);

/** 1 for Monday to 7 for Sunday. */
export const weekdayOf = (date: Date) => date.getDay() || 7;

export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate();

const DAY = "yyyy-MM-dd";

export const getNowDateStr = () => formatDate(new Date());
export const getNowDateStrByFormat = (format: string) => formatDate(new Date(), format);
export const getTodayDate = () => formatDate(new Date(), DAY);
/** Whether a period is today and nothing else. */
export const isToday = (begin: string, end: string) => begin === end && end === getTodayDate();
export const getYesterdayDate = () => formatDate(daysBefore(1), DAY);
/** The end of the day `days` days ago. */
export const getDateByPastDay = (days: number, format: string) =>
  formatDate(endOfDay(daysBefore(days)), format || "yyyyMMddHHmmss");
/** The day before a date for 1, the day after it for -1. */
export const getCustomDateByPastDay = (days: number, date: Date) => formatDate(daysBefore(days, date), DAY);

/** A date text in another format, "" for what is no date. */
export const formatDateStr = (text: string | null, format?: string) => formatDate(localDate(text ?? ""), format);
/** "yyyyMMddHHmmss" in another format, "" for anything else. */
export const yMdHmsToDateStr = (text: string | null, format?: string) =>
  text?.length === 14 ? formatDateStr(`${text.slice(0, 8)}T${text.slice(8)}`, format) : "";

export const getWeekday = (date: Date | null) => date && `星期${"日一二三四五六"[date.getDay()]}`;

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const FULL_DAY = 24 * HOUR;

/** Whole units, towards zero and never "-0". */
const whole = (milliseconds: number, unit: number) => Math.trunc(milliseconds / unit) + 0;
const elapsed = (from: string, to: string) => dateOf(to).getTime() - dateOf(from).getTime();

/** From one date text to another, negative when that is earlier. */
export const minutesDifference = (from: string, to: string) => whole(elapsed(from, to), MINUTE);
export const hoursDifference = (from: string, to: string) => whole(elapsed(from, to), HOUR);
/** Whole days between two dates by local clock time, so that a daylight-saving change does not matter. */
export const dayDifference = (from: string, to: string) => whole(onClock(dateOf(to)) - onClock(dateOf(from)), FULL_DAY);

/** Local time in ms, so that differences are not affected by daylight saving. */
const onClock = (date: Date) => date.getTime() - date.getTimezoneOffset() * MINUTE;

/** A date's week number, from 1. Weeks begin on Monday and belong to the year in which their Thursday lies (ISO 8601). */
export function weekNumber(date: Date) {
  const thursday = daysBefore(weekdayOf(date) - 4, date);
  const first = new Date(thursday.getFullYear(), 0, 1);
  return whole(onClock(thursday) - onClock(first), 7 * FULL_DAY) + 1;
}

/** 52 or 53. */
export const numOfWeeks = (year: number) => weekNumber(new Date(year, 11, 28));

/** The Monday and the Sunday of a week. */
export function weekToDayFormat(year: number, week: number, format = DAY): [monday: string, sunday: string] {
  const weekOne = new Date(year, 0, 4); // 4 January is always in week 1
  const monday = daysBefore(weekdayOf(weekOne) - 1 - 7 * (week - 1), weekOne);
  return [formatDate(monday, format), formatDate(endOfDay(daysBefore(-6, monday)), format)];
}
