// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp, nextTick } from "vue";
import { ENTRY, open } from "#/overlay/stack";
import { countChange } from "#/utils/changes";
import { keepsFresh, keepsToday } from "./keeps_fresh";

const draw = () => null;

/** Opens a page with this setup. */
function mount(setup: () => void) {
  // The entry is provided under `ENTRY` before the mount, since `setup` runs during it and
  // `readAnewAfter` compares other entries with this page's id.
  const self = open<unknown>({ look: "page", draw });
  const app = createApp({
    setup() {
      setup();
      return draw;
    },
  });
  app.provide(ENTRY, self);
  app.mount(document.createElement("div"));
  return app;
}

test("a page reads anew when the user comes back to it after a change, and only then", async () => {
  const reload = vi.fn();
  const app = mount(() => keepsFresh({ reload }));
  const visit = async (look: "page" | "sheet", onVisit?: () => void) => {
    const other = open({ look, draw });
    // This tick lets the watcher see the page covered before anything changes, so `readAt` keeps
    // the old count until `close`.
    await nextTick();
    onVisit?.();
    other.close();
    await nextTick();
    return reload.mock.calls.length;
  };

  expect(await visit("page")).toBe(0);
  expect(await visit("page", countChange)).toBe(1);
  expect(await visit("page")).toBe(1);
  // A sheet leaves `isCovered` false, so closing it is no return to the page and the count stays
  // at 1.
  expect(await visit("sheet", countChange)).toBe(1); // the page itself knows when its sheet is done
  app.unmount();
  expect(await visit("page", countChange)).toBe(1);
});

test("the figures of the day are read anew after midnight, once the user can see them", async () => {
  // Ten minutes before midnight. `keepsToday` looks at the clock before it takes its first
  // version, so the real date at import does not count as a change.
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 23, 50) });
  let isHidden = false;
  vi.spyOn(document, "hidden", "get").mockImplementation(() => isHidden);
  const reload = vi.fn();
  const app = mount(() => keepsToday({ reload }));
  const readsAfter = async (minutes: number) => {
    await vi.advanceTimersByTimeAsync(minutes * 60_000);
    return reload.mock.calls.length;
  };
  const show = (isShown: boolean) => {
    isHidden = !isShown;
    document.dispatchEvent(new Event("visibilitychange"));
  };

  expect(await readsAfter(9)).toBe(0);
  expect(await readsAfter(2)).toBe(1);

  const other = open({ look: "page", draw });
  // The day changes beneath another page, where the watcher keeps returning `readAt`; the single
  // read comes after `close`.
  expect(await readsAfter(24 * 60)).toBe(1);
  other.close();
  expect(await readsAfter(0)).toBe(2);

  show(false);
  // Hiding the document clears the timer without setting another, so only `visibilitychange` can
  // bring the next read.
  expect(vi.getTimerCount()).toBe(0);
  expect(await readsAfter(24 * 60)).toBe(2);
  show(true);
  expect(await readsAfter(0)).toBe(3);
  app.unmount();
  vi.useRealTimers();
});
