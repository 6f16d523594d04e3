import { expect, test } from "vitest";
import { pathThrough, spread } from "./chart_geometry";

test("labels that crowd at either end move apart and stay inside the chart", () => {
  expect(spread([-68, -67, -66, 0, 66, 68], 16, 68)).toEqual([-68, -52, -36, 0, 52, 68]);
});

test("a curve does not swing below an hour without sales", () => {
  const path = pathThrough(
    [100, 100, 90, 0, 100].map((y, x) => [x, y] as const),
    true,
  );
  const numbers = path.match(/-?[\d.]+/g)!.map(Number);
  expect([Math.min(...numbers), Math.max(...numbers)]).toEqual([0, 100]);
});
