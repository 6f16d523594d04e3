// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import * as crashReports from "#/platform/crash_reports";
import { RequestFailed } from "#/utils/request_failed";
import { startCrashGuard } from "./crash_guard";

test("a crash is reported without secrets, and a failed request not at all", () => {
  const sent = vi.spyOn(crashReports, "send");
  const logged = vi.spyOn(console, "error").mockImplementation(() => {});
  const app = createApp({});
  startCrashGuard(app);
  for (const error of [new RequestFailed("offline"), new Error('cannot pay {"authCode":"hush"}'), { token: "hush" }]) {
    app.config.errorHandler?.(error, null, "");
  }
  expect(sent).toHaveBeenCalledTimes(2);
  expect(sent).toHaveBeenCalledWith(expect.stringContaining("cannot pay"), expect.stringContaining("crash_guard.test"));
  expect(JSON.stringify([sent.mock.calls, logged.mock.calls])).not.toContain("hush");
});
