import { reactive } from "vue";

/** Whether the on-screen keyboard covers a part of the page. */
export const keyboard = reactive({ covers: false });

/**
 * Keeps the app above the on-screen keyboard where that only covers the page, as on iOS. Elsewhere the page itself becomes smaller, which
 * index.html asks for.
 */
export function followKeyboard() {
  const view = window.visualViewport;
  view?.addEventListener("resize", () => {
    const covered = view.scale === 1 ? Math.max(0, window.innerHeight - view.height) : 0; // any other scale: the user has zoomed
    keyboard.covers = covered > 0;
    const { style } = document.documentElement;
    style.setProperty("--keyboard", `${covered}px`);
    style.setProperty("--inset-bottom", covered ? "0px" : ""); // the keyboard covers the system's bottom bar
    if (!covered) return;
    window.scrollTo(0, 0); // the browser had pushed the page up
    document.activeElement?.scrollIntoView({ block: "nearest" });
  });
}
