import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { TradeLog } from "#/model/setting/trade_log";
import { MomentSelect } from "./moment_select";
import { lengthOf } from "./shifts_presenter";

beforeEach(() => void vi.setSystemTime(new Date(2026, 5, 10, 15, 20)));
afterEach(() => void vi.useRealTimers());

test.each([
  ["2026-06-01 08:00:00", "2026-06-03 10:30:00", 2, 2],
  ["2026-06-10 09:00:00", "", 0, 6],
  ["2026-06-02 08:00:00", "2026-06-01 06:00:00", -1, 22],
  ["早班", "", 0, 0],
])(
  "a shift from %s to %s lasted %i days and %i hours, and its record stays as it is",
  (signInTime, signOutTime, days, hours) => {
    const shift = new TradeLog({ signInTime, signOutTime });
    expect(lengthOf(shift)).toEqual({ days, hours, end: signOutTime || "2026-06-10 15:20:00" });
    expect(shift.signOutTime).toBe(signOutTime);
  },
);

test("the wheels stop at the present moment", () => {
  const select = new MomentSelect();
  select.turn([-1, 23, 45]);
  expect(select.text).toBe("2026-06-09 23:45:00");
  select.turn([0, 23, 45]);
  expect(select.text).toBe("2026-06-10 15:20:00");
});
