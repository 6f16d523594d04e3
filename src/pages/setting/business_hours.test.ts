/*
 * Checks the editing rules for business hours: which ranges may stand together, who owns a
 * weekday, and which fault stops completion.
 */
import { expect, test } from "vitest";
import { OpenTimes, Times } from "#/model/order_meal/store_config_resp";
import { toasts } from "#/overlay/toast";
import { BusinessHoursState, rangeText } from "./business_hours";

/**
 * Expects five-character times: "10:00~12:00" is cut into "10:00" and "12:00".
 */
const range = (text: string) => new Times({ startTime: text.slice(0, 5), endTime: text.slice(6) });
const entry = (weeks: number[], ...ranges: string[]) => new OpenTimes({ weeks, times: ranges.map(range) });

// Touching at 12:00 is allowed, one shared minute is not. The third case passes because 02:00
// counts as 120 minutes, before 23:00 at 1380.
test.each([
  ["10:00~12:00", "12:00~14:00", 2],
  ["10:00~12:01", "12:00~14:00", 1],
  ["22:00~02:00", "23:00~23:30", 2],
])("adding to %s the range %s leaves %i, and other entries alone", (first, added, count) => {
  const given = [entry([1], first), entry([2], "08:00~10:00", "09:00~11:00")];
  const state = new BusinessHoursState(given);
  state.addRange(state.entries[0]!, range(added));
  expect(state.entries.map(({ times }) => times?.length)).toEqual([count, 2]);
  // The given entries must stay unchanged, since the state works on copies.
  expect(given[0]!.times!.map(rangeText)).toEqual([first]);
});

test("a weekday belongs to one entry, which keeps at least one", () => {
  const state = new BusinessHoursState([entry([0]), entry([])]);
  state.toggleWeekday(state.entries[0]!, 0);
  // 3 is free, 0 belongs to the first entry and is refused, 1 is free: [3, 1].
  for (const day of [3, 0, 1]) state.toggleWeekday(state.entries[1]!, day);
  expect(state.entries.map(({ weeks }) => weeks)).toEqual([[0], [3, 1]]);
});

test.each([
  ["星期不能为空！", [entry([])]],
  ["时间不能为空！", [entry([]), entry([1])]],
  ["时间有冲突", [entry([1], "08:00~10:00", "09:00~11:00")]],
])("completion is refused with %s", (message, entries) => {
  expect(new BusinessHoursState(entries).isComplete()).toBe(false);
  expect(toasts.current?.text).toBe(message);
});
