// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp, nextTick } from "vue";
import { ENTRY, open } from "#/overlay/stack";
import { countChange } from "#/utils/changes";
import { keepsFresh } from "./keeps_fresh";

test("a page reads anew when the user comes back to it after a change, and only then", async () => {
  const draw = () => null;
  const self = open<unknown>({ look: "page", draw });
  const reload = vi.fn();
  const app = createApp({
    setup() {
      keepsFresh({ reload });
      return draw;
    },
  });
  app.provide(ENTRY, self);
  app.mount(document.createElement("div"));
  const visit = async (look: "page" | "sheet", onVisit?: () => void) => {
    const other = open({ look, draw });
    await nextTick();
    onVisit?.();
    other.close();
    await nextTick();
    return reload.mock.calls.length;
  };

  expect(await visit("page")).toBe(0);
  expect(await visit("page", countChange)).toBe(1);
  expect(await visit("page")).toBe(1);
  expect(await visit("sheet", countChange)).toBe(1); // the page itself knows when its sheet is done
  app.unmount();
  expect(await visit("page", countChange)).toBe(1);
});
