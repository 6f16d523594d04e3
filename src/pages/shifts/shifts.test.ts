// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { TradeLog } from "#/model/setting/trade_log";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { MomentSelect } from "./moment_select";
import { lengthOf, requestShiftsSave } from "./shifts_presenter";

vi.mock("#/common/widgets/comm_dialog");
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

const RECORDED = { code: 200, data: [{ end_time: "2026-06-10 15:20:00" }] };
test.each([
  ["was recorded, and the rest is handed over", RECORDED, "09:00:00", true, true, ["09:00:00", "15:20:00"]],
  ["was recorded, and that is enough", RECORDED, "09:00:00", false, true, ["09:00:00"]],
  ["was recorded, and the cashier stays", RECORDED, "09:00:00", undefined, false, ["09:00:00"]],
  ["never arrived", { code: 200, data: [] }, "09:00:00", undefined, true, ["09:00:00", "09:00:00"]],
  ["cannot be looked up", NO_ANSWER, "09:00:00", true, false, ["09:00:00"]],
  ["is refused its look-up", { code: 500, msg: "系统繁忙" }, "09:00:00", true, false, ["09:00:00"]],
  ["ended where this shift starts", RECORDED, "15:20:00", undefined, true, ["09:00:00", "15:20:00"]],
] as const)("a hand-over follows a lost one that %s", async (_, list, start, choice, isDone, starts) => {
  signInAs();
  const backend = fakeBackend({ "shifts/save": NO_ANSWER, "shifts/list": NO_ANSWER });
  expect(await requestShiftsSave("2026-06-10 09:00:00")).toBe(false);
  vi.setSystemTime(new Date(2026, 5, 10, 18, 20));
  signInAs(); // what the app keeps in memory goes with the session
  Object.assign(backend.replies, { "shifts/save": { code: 200 }, "shifts/list": list });
  vi.mocked(showAgreeDialog).mockResolvedValue(choice);
  expect(await requestShiftsSave(`2026-06-10 ${start}`)).toBe(isDone);
  expect(backend.sent("shifts/save").map(({ start_time }) => start_time.slice(11))).toEqual(starts);
});
