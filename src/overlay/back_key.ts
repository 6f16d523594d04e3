import { backSteps, goBack, onStackChange } from "./stack";

/**
 * Ties the back key (on a keyboard, Escape), which walks through the browser's history, to the stack: the history holds one entry for
 * each step back that the app handles. The address never changes, and what pages hand each other is not in it.
 */
export function followBackKey() {
  let at: number = history.state?.depth ?? 0;
  let travelling = false;
  // Links followed in a web page inside the app stand in the history too. Where entries have names, the way back leads past them.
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
  onStackChange(match);
  match(); // after a reload, back to where the first page stands
}
