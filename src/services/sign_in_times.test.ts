// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from "vitest";
import { signInAs } from "#/testing/sign_in";
import { firstSignInSince, rememberSignIn } from "./sign_in_times";

afterEach(() => void vi.useRealTimers());

let employees = 0;
test.each([
  [
    "a weekly help starts today, also after a reload",
    ["05-01 08:00", "06-03 10:00", "06-10 09:00", "06-10 12:00"],
    "06-10 09:00",
  ],
  ["a new cashier starts on the first day", ["06-08 09:00", "06-09 09:00", "06-10 09:00"], "06-08 09:00"],
  ["an app that was left open starts at its sign-in", ["05-01 08:00", "06-01 08:00", "06-01 12:00"], "06-01 12:00"],
  ["a clock that ran ahead does not count", ["09-01 08:00", "06-10 09:00"], "06-10 09:00"],
])("%s", async (_, signIns, start) => {
  const employee = { catering: { employee_id: ++employees } };
  signInAs({ catering: { employee_id: 0 } });
  vi.setSystemTime(new Date("2026-06-10T07:00"));
  await rememberSignIn(); // a colleague's does not count
  signInAs(employee);
  for (const time of signIns) {
    vi.setSystemTime(new Date(`2026-${time.replace(" ", "T")}`));
    await rememberSignIn();
  }
  expect(await firstSignInSince("2026-06-03 23:59:59")).toBe(`2026-${start}:00`);
});
