import { afterEach, expect, test, vi } from "vitest";
import { PastSelect } from "./past_select";

afterEach(() => void vi.useRealTimers());

test("the wheels offer last year and this one up to now", () => {
  vi.setSystemTime(new Date(2024, 2, 5, 7, 8));
  const select = new PastSelect();
  const ends = () => select.wheels.map((wheel) => wheel[wheel.length - 1]?.value);
  expect(ends()).toEqual([2024, 3, 5, 7, 8]);
  expect(select.wheels[0]).toHaveLength(2);
  select.turn([2024, 2, 31, 12, 0]);
  expect(select.selected).toEqual([2024, 2, 29, 12, 0]);
  expect(ends()).toEqual([2024, 3, 29, 23, 59]);
  select.turn([2024, 3, 5, 12, 0]); // not yet
  expect(select.selected).toEqual([2024, 3, 5, 7, 8]);
});
