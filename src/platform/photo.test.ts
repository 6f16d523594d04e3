// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { choosePhoto } from "./photo";

test.each([
  ["the picker says so", (field: EventTarget) => field.dispatchEvent(new Event("cancel"))],
  ["an older web view is touched again", () => window.dispatchEvent(new Event("pointerdown"))],
])("a cancelled choice of a photo settles when %s", async (_, cancel) => {
  const click = vi.spyOn(HTMLInputElement.prototype, "click").mockImplementation(() => {});
  const chosen = choosePhoto();
  cancel(click.mock.contexts.pop() as EventTarget);
  click.mockRestore();
  expect(await chosen).toBeUndefined();
});
