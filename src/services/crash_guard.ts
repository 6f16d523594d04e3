import type { App } from "vue";
import * as crashReports from "#/platform/crash_reports";
import { RequestFailed } from "#/utils/request_failed";
import { withoutSecrets } from "#/utils/secrets";

/** Reports an uncaught error: its message without secrets, and its stack. */
function report(error: unknown) {
  // A failed request is no crash: the user has been told, and the action that waited for it simply ends.
  if (error instanceof RequestFailed) return;
  const { message, stack = "" } = error instanceof Error ? error : new Error(String(error));
  const text = withoutSecrets(message);
  const trace = stack.replace(message, () => text);
  console.error(trace.includes(text) ? trace : `${text}\n${trace}`); // some browsers leave the message out of the stack
  crashReports.send(text, trace).catch(console.error); // unhandled, this rejection would be reported in an endless loop
}

export function startCrashGuard(app: App) {
  app.config.errorHandler = report;
  window.addEventListener("error", ({ error, message }) => {
    // This browser notice only means that a resize is reported a frame late, as when a long list measures its rows.
    if (!message.startsWith("ResizeObserver loop")) report(error);
  });
  window.addEventListener("unhandledrejection", (event) => {
    event.preventDefault();
    report(event.reason);
  });
  void crashReports.start();
}
