import { expect, test } from "vitest";
import { calculateChainRelativeRatio, percent, rate } from "./formats";

test.each([
  [null, "0%"],
  [1, "100%"],
  [0.5, "50.0%"],
  [0.07, "7.0%"],
  [0.1234, "12.34%"],
])("the rate %s reads %s", (value, text) => expect(rate(value)).toBe(text));

test.each([
  [0, 5, "100.0%"],
  [0, 0, "0.0%"],
  [0, -5, "-100.0%"],
  [4, 3, "-25.0%"],
  [-10, -5, "50.0%"],
])("from %s to %s is %s", (previous, current, text) =>
  expect(percent(calculateChainRelativeRatio(previous, current), 1)).toBe(text),
);
