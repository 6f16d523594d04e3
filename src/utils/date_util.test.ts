/*
 * Checks date formatting, reading, week numbers and calendar arithmetic against fixed expected
 * texts. Pure conversions get their date as an argument, while functions that ask for the current
 * day run under a system time set beforehand, which the hook after each test releases. The last
 * group also switches the time zone, because adding or subtracting 24 hours gives the wrong day
 * only where clocks change.
 */
import { afterEach, expect, test, vi } from "vitest";
import * as DateUtil from "./date_util";
import * as TimeMachineUtil from "./time_machine_util";

const home = process.env.TZ;
afterEach(() => {
  vi.useRealTimers();
  process.env.TZ = home;
});

// Milliseconds are padded to two digits, not three, so 4 ms ends the second text as "04". In
// "M-MM" the doubled token is replaced and the single M stays.
test.each([
  ["yyyy-MM-dd HH:mm:ss", "2024-03-05 07:08:09"],
  ["yyyyMMddHHmmssSSS", "2024030507080904"],
  ["yyyy年MM月dd日", "2024年03月05日"],
  ["MM.dd", "03.05"],
  ["yy/M/d", "24/3/5"],
  ["M-MM", "M-03"],
])("a date as %s", (format, text) => {
  expect(DateUtil.formatDate(new Date(2024, 2, 5, 7, 8, 9, 4), format)).toBe(text);
});

// The Date constructor would roll 29 February 2023 over to 1 March; the reader notices that the
// month no longer matches and gives no date.
test.each([
  ["2024-02-29", "2024-02-29 00:00:00"],
  ["2024-03-05 14:30:00", "2024-03-05 14:30:00"],
  ["20240305T143000", "2024-03-05 14:30:00"],
  ["2023-02-29", ""],
  ["2024-03-05 24:00:00", ""],
  ["5.3.2024", ""],
  ["null", ""],
  ["", ""],
  [null, ""],
])("%s is read as %s", (text, read) => {
  expect(DateUtil.formatDateStr(text)).toBe(read);
});

test("fourteen digits are a time, thirteen are none", () => {
  expect(DateUtil.yMdHmsToDateStr("20240305143000")).toBe("2024-03-05 14:30:00");
  expect(DateUtil.yMdHmsToDateStr("20240305143000", "MM月dd日")).toBe("03月05日");
  expect(DateUtil.yMdHmsToDateStr("2024030514300")).toBe("");
});

// The Thursday decides: 1 January 2021 is a Friday, its week's Thursday is 31 December 2020, so it
// lies in week 53.
test.each([
  [2020, 12, 28, 53],
  [2021, 1, 1, 53],
  [2021, 1, 4, 1],
  [2024, 1, 1, 1],
  [2024, 12, 30, 1],
  [2026, 12, 31, 53],
])("%d-%d-%d lies in week %d", (year, month, day, week) => {
  expect(DateUtil.weekNumber(new Date(year, month - 1, day, 23, 59))).toBe(week);
});

test.each([
  [2020, 53, "2020-12-28", "2021-01-03"],
  [2021, 1, "2021-01-04", "2021-01-10"],
  [2025, 1, "2024-12-30", "2025-01-05"],
])("week %d/%d runs from %s to %s", (year, week, monday, sunday) => {
  expect(DateUtil.weekToDayFormat(year, week)).toEqual([monday, sunday]);
  expect([2020, 2021, 2024, 2026].map(DateUtil.numOfWeeks)).toEqual([53, 52, 52, 53]);
});

// The span is one second short of a day: 0 days, 23 hours, 1439 whole minutes. Backwards,
// truncation yields -0, which must come out as 0.
test("differences count whole units, towards zero", () => {
  const [from, to] = ["2024-03-01 10:00:00", "2024-03-02 09:59:59"];
  expect([DateUtil.dayDifference(from, to), DateUtil.dayDifference(to, from)]).toEqual([0, 0]);
  expect([DateUtil.hoursDifference(from, to), DateUtil.minutesDifference(to, from)]).toEqual([23, -1439]);
});

test.each([
  ["2024-02-20", "2024-02-01", "2024-02-29"],
  ["2023-02-20", "2023-02-01", "2023-02-28"],
  ["2024-12-31", "2024-12-01", "2024-12-31"],
])("the month of %s", (day, startDate, endDate) => {
  vi.setSystemTime(DateUtil.dateOf(day));
  expect(TimeMachineUtil.getMonthsDate()).toMatchObject({ startDate, endDate, year: day.slice(0, 4) });
});

test("weeks begin on Monday, and a month's first seven days are its first week", () => {
  vi.setSystemTime(new Date(2024, 3, 7, 23, 30)); // a Sunday
  expect(TimeMachineUtil.getWeeksDate(0)).toMatchObject({
    monDay: "2024-04-01",
    sunDay: "2024-04-07",
    weekday: 1,
    getIndexOfFirstDayInMonth: 1,
    FirstDayInMonth: "2024-04-01",
  });
  expect(TimeMachineUtil.getWeeksDate(-1)).toMatchObject({ monDay: "2024-03-25", FirstDayInMonth: "2024-03-01" });
  expect([7, 8, 29].map((day) => TimeMachineUtil.getIndexWeekInMonth(new Date(2024, 2, day)))).toEqual([1, 2, 5]);
});

// Clocks go forward in the night to each of these Sundays: in Havana at midnight itself.
test.each([
  ["America/New_York", 2024, 3, 10],
  ["America/Havana", 2024, 3, 10],
  ["Europe/Berlin", 2024, 3, 31],
])("days keep their count where clocks change: %s", (zone, year, month, sunday) => {
  // The zone has to be set before the first Date of the test is built.
  process.env.TZ = zone;
  const on = (day: number) => DateUtil.formatDate(new Date(year, month - 1, day), "yyyy-MM-dd");
  // Sunday has 23 hours here, so 24 hours before Monday 00:30 is Saturday 23:30, and yesterday
  // would be a day off.
  vi.setSystemTime(new Date(year, month - 1, sunday + 1, 0, 30));
  expect(DateUtil.getYesterdayDate()).toBe(on(sunday));
  expect(DateUtil.getDateByPastDay(2, "")).toBe(`${on(sunday - 1).replaceAll("-", "")}235959`);
  expect(DateUtil.getCustomDateByPastDay(-1, new Date(year, month - 1, sunday - 1, 23, 30))).toBe(on(sunday));
  expect(TimeMachineUtil.getWeeksDate(-1)).toMatchObject({ monDay: on(sunday - 6), sunDay: on(sunday) });
  // Only 47 hours really pass; by the local clock it is 48, hence 2 days.
  expect(DateUtil.dayDifference(`${on(sunday - 1)} 10:00:00`, `${on(sunday + 1)} 10:00:00`)).toBe(2);
  const week = DateUtil.weekNumber(new Date());
  expect(DateUtil.weekToDayFormat(year, week)).toEqual([on(sunday + 1), on(sunday + 7)]);
});
