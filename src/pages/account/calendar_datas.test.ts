import { afterEach, expect, test, vi } from "vitest";
import { loadCalendarDatas, recentWeek, weeksOfMonth } from "./calendar_datas";

afterEach(() => void vi.useRealTimers());

test.each([
  [new Date(2027, 1, 1), "02.01~02.07", "02.22~02.28", "2027年02月第四周"],
  [new Date(2026, 7, 1), "07.27~08.02", "08.31~09.06", "2026年08月第六周"],
])("the weeks of %s run from %s to %s", (month, first, selectedDate, indexWeek) => {
  const weeks = weeksOfMonth(month);
  expect(weeks[0]!.selectedDate).toBe(first);
  expect(weeks.pop()).toMatchObject({ selectedDate, indexWeek });
});

test("at a month's end the grid begins with the next month, and 近周 is the last seven days", () => {
  vi.setSystemTime(new Date(2026, 3, 29, 12));
  expect(loadCalendarDatas()[0]!.first).toEqual(new Date(2026, 4, 1));
  expect(recentWeek()).toEqual({
    startDate: "2026-04-23",
    endDate: "2026-04-29",
    indexWeek: "2026年04月第五周",
    selectedDate: "04.27~05.03",
  });
});
