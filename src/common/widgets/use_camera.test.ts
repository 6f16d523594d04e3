import { expect, test } from "vitest";
import { CodeInView } from "./use_camera";

test("a code counts once while it stays in the picture, and again after it was away", () => {
  const view = new CodeInView();
  const frames: [now: number, code: string | null, isNew: boolean][] = [
    [2000, "A", true],
    [2100, "A", false],
    [2200, null, false], // blurred
    [2300, "A", false],
    [2400, "B", true],
    [2500, "A", true],
    [4100, null, false],
    [4200, "A", true],
  ];
  for (const [now, code, isNew] of frames) expect([now, view.isNew(code, now)]).toEqual([now, isNew]);
  view.rest(60_000); // a sheet was open for a minute
  expect(view.isNew(null, 60_100)).toBe(false);
  expect(view.isNew("A", 60_200)).toBe(false);
});
