import { goBack, onStackChange, stack } from "./stack";

/**
 * Ties the back key (on a keyboard, Escape), which walks through the browser's history, to the stack: the history is kept as deep as the stack. The
 * address never changes, and what pages hand each other is not in it.
 */
export function followBackKey() {
  let at: number = history.state?.depth ?? 0;
  let travelling = false;
  let known = history.length;
  let waiting: ReturnType<typeof setTimeout> | undefined;

  const arrive = () => {
    clearTimeout(waiting);
    travelling = false;
  };
  const goOn = () => {
    arrive();
    match();
  };
  const match = () => {
    if (travelling) return; // the arrival calls again
    const depth = Math.max(0, stack.length - 1);
    while (at < depth) {
      history.pushState({ depth: ++at }, "");
      known = history.length;
    }
    if (at > depth) {
      travelling = true;
      history.go(depth - at);
      // Links followed in a web page inside the app stand in the history too. Passing one is no arrival: the way goes on.
      if (history.length > known) waiting = setTimeout(goOn, 300);
    }
  };

  window.addEventListener("popstate", (event) => {
    const before = at;
    at = event.state?.depth ?? 0;
    const byUser = !travelling;
    arrive();
    if (byUser && at < before) goBack();
    match();
  });
  window.addEventListener("keydown", ({ key }) => {
    if (key === "Escape") goBack();
  });
  onStackChange(match);
  match(); // after a reload, back to where the first page stands
}
