import { expect, test } from "vitest";
import { timeAt } from "./clock_time_picker";

test.each([
  [0, "00:00"],
  [Math.PI / 2, "06:00"],
  [-Math.PI / 2, "18:00"],
  [5 * Math.PI, "12:00"],
  [2 * Math.PI - 0.001, "24:00"], // less than half a minute to midnight
])("the angle %d stands for %s", (angle, time) => expect(timeAt(angle)).toBe(time));
