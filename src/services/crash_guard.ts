import type { App } from "vue";
import * as crashReports from "#/platform/crash_reports";

/** Every error that nobody caught ends here: one place to report from. The text and where it arose, nothing of the user's data. */
function report(error: unknown) {
  // A failed request is no crash: the user has been told, and the action that waited for it simply ends.
  if (error instanceof Error && error.name === "RequestFailed") return;
  console.error(error);
  const { message, stack = "" } = error instanceof Error ? error : new Error(String(error));
  crashReports.send(message, stack).catch(console.error); // left to the guard, it would be reported for ever
}

export function startCrashGuard(app: App) {
  app.config.errorHandler = report;
  window.addEventListener("error", ({ error }) => report(error));
  window.addEventListener("unhandledrejection", (event) => {
    event.preventDefault();
    report(event.reason);
  });
  void crashReports.start();
}
