import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { DateSelect, QuarterSelect, type SelectBase, WeekSelect } from "./date_select";

beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 1, 28) }));
afterEach(() => void vi.useRealTimers());

const period = (select: SelectBase) => [select.getStartSelectDate(), select.getEndSelectDate()].join(" ");
const turned = (select: SelectBase, ...turns: number[][]) => {
  for (const turn of turns) select.turn(turn);
  return period(select);
};
const last = (select: SelectBase, wheel: number) => select.wheels[wheel]!.slice(-1)[0]!.text;

test.each([
  ["31 March turned to April", new DateSelect(new Date(2024, 2, 31)), [2024, 4, 31], "2024-04-30 2024-04-30"],
  ["29 February turned to 2025", new DateSelect(new Date(2024, 1, 29)), [2025, 2, 29], "2025-02-28 2025-02-28"],
  ["a leap February", new DateSelect(new Date(2024, 0, 31), false), [2024, 2], "2024-02-01 2024-02-29"],
  ["week 10 turned to another year", new WeekSelect(new Date(2024, 2, 6)), [2025, 10], "2024-12-30 2025-01-05"],
  ["the third quarter", new QuarterSelect(), [2025, 3], "2025-07-01 2025-09-30"],
])("%s", (_, select, turn, expected) => expect(turned(select, turn)).toBe(expected));

test("wheels start on the day, week or quarter of today", () => {
  for (const [today, week] of [
    ["2022-01-01", "2021-12-27 2022-01-02"],
    ["2025-12-29", "2025-12-29 2026-01-04"],
    ["2029-12-31", "2029-12-31 2030-01-06"],
  ] as const) {
    vi.setSystemTime(new Date(`${today}T12:00`));
    expect(period(new DateSelect())).toBe(`${today} ${today}`);
    expect(period(new WeekSelect())).toBe(week);
    expect(period(new QuarterSelect())).toBe(`${today.slice(0, 4)}-01-01 ${today.slice(0, 4)}-03-31`);
  }
});

test("the rows follow the year, and there is always a row for the present", () => {
  const weeks = new WeekSelect(new Date(2024, 0, 1));
  expect(weeks.wheels[1]![0]!.text).toBe("第1周(01-01 ~ 01-07)");
  expect(last(weeks, 1)).toBe("第52周(12-23 ~ 12-29)");
  weeks.turn([2026, 1]);
  expect(last(weeks, 1)).toBe("第53周(12-28 ~ 01-03)");
  expect(last(weeks, 0)).toBe("2026年");
  vi.setSystemTime(new Date(2031, 5, 1));
  expect(last(new DateSelect(), 0)).toBe("2031年");
});
