import type { App } from "vue";

/** Every error that nobody caught ends here: one place to report from. The text and where it arose, nothing of the user's data. */
function report(error: unknown) {
  console.error(error);
}

export function startCrashGuard(app: App) {
  app.config.errorHandler = report;
  window.addEventListener("error", ({ error }) => report(error));
  window.addEventListener("unhandledrejection", (event) => {
    event.preventDefault();
    report(event.reason);
  });
}
