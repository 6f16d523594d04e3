import { followBackButton } from "#/platform/back_button";
import { backSteps, goBack, isUserHeld, onStackChange } from "./stack";

/**
 * Connects the back key (Escape on a keyboard) to the stack. The back key walks through the browser's history, so the history
 * gets one entry for each step back that the app handles. The URL never changes and holds no page parameters.
 */
export function followBackKey() {
  let at: number = history.state?.depth ?? 0;
  let travelling = false;
  // Links followed in an embedded web page add history entries too. With the Navigation API, going back by entry key skips them.
  const { navigation } = window as { navigation?: Navigation };
  const names: (string | undefined)[] = [];

  const goTo = (depth: number) => {
    travelling = true;
    const name = names[depth];
    if (navigation && name) navigation.traverseTo(name).finished?.catch(() => {});
    else history.go(depth - at);
  };
  const match = () => {
    if (travelling) return; // called again once the running navigation has ended
    names[at] = navigation?.currentEntry?.key;
    const depth = backSteps();
    while (at < depth) {
      history.pushState({ depth: ++at }, "");
      names[at] = navigation?.currentEntry?.key;
    }
    if (at > depth) goTo(depth);
  };

  window.addEventListener("popstate", (event) => {
    const before = at;
    at = event.state?.depth ?? 0;
    const byUser = !travelling;
    travelling = false;
    if (byUser && at < before) goBack();
    match();
  });
  window.addEventListener("keydown", ({ key }) => {
    if (key === "Escape") goBack();
  });
  void followBackButton(() => {
    const isFirstPage = backSteps() === 0;
    // The first page stays, but the user is told if a running action holds it.
    if (isFirstPage) goBack();
    else history.back();
    return !isFirstPage || isUserHeld();
  });
  onStackChange(match);
  match(); // after a reload, rewinds the history to the first page
}
