// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { choosePhoto, sizeToSend } from "./photo";

test.each([
  ["the picker says so", (field: EventTarget) => field.dispatchEvent(new Event("cancel"))],
  ["an older web view is touched later", () => window.dispatchEvent(new Event("pointerdown"))],
])("a double tap opens one picker, and a cancelled choice settles when %s", async (_, cancel) => {
  vi.useFakeTimers();
  const click = vi.spyOn(HTMLInputElement.prototype, "click").mockImplementation(() => {});
  const chosen = choosePhoto();
  const settled = vi.fn();
  void chosen.then(settled);
  // This touch comes within the second that `opensUntil` covers, so it must not settle the choice.
  window.dispatchEvent(new Event("pointerdown"));
  expect(await choosePhoto()).toBeUndefined();
  expect(settled).not.toHaveBeenCalled();
  expect(click).toHaveBeenCalledOnce();

  vi.advanceTimersByTime(1000);
  // The field is in no document; the mocked click's `this` is the way to reach it.
  cancel(click.mock.contexts.pop() as EventTarget);
  expect(await chosen).toBeUndefined();
  click.mockRestore();
  vi.useRealTimers();
});

// The last case is limited by pixels: the scale √(16,000,000 / 25,600,000) ≈ 0.79 gives 1012 by
// 15811, and the height is then cut to floor(16,000,000 / 1012) = 15810.
test.each([
  ["a long picture for a description", [790, 8000], [790, 8000]],
  ["a photo from a camera", [3000, 4000], [1280, 1707]],
  ["one too long to be drawn", [1280, 20000], [1012, 15810]],
])("%s is sent as wide as a phone shows it", (_, [width = 0, height = 0], sent) => {
  expect(Object.values(sizeToSend({ width, height }))).toEqual(sent);
});
