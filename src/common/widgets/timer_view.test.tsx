// @vitest-environment happy-dom
import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import { ENTRY, type Entry, open } from "#/overlay/stack";
import { TimerView } from "./timer_view";

test("a countdown acts once, at its end or when pressed, and never after it is gone or under another page", () => {
  vi.useFakeTimers();
  const openPage = () => open({ look: "page", draw: () => null }) as Entry;
  const page = openPage();
  const show = () => {
    const done = vi.fn();
    const host = document.createElement("div");
    const app = createApp(() => <TimerView label="继续核销" onDone={done} />);
    app.provide(ENTRY, page);
    app.mount(host);
    return { done, app, button: host.querySelector("button")! };
  };
  const [left, pressed, gone] = [show(), show(), show()];
  expect(left.button.textContent).toBe("继续核销(10s)");
  vi.advanceTimersByTime(9000);
  pressed.button.click();
  gone.app.unmount();
  const calls = () => [left, pressed, gone].map(({ done }) => done.mock.calls.length);
  expect(calls()).toEqual([0, 1, 0]);
  const other = openPage();
  vi.advanceTimersByTime(60_000);
  expect(calls()).toEqual([0, 1, 0]);
  other.close();
  vi.advanceTimersByTime(60_000);
  expect(calls()).toEqual([1, 1, 0]);
  vi.useRealTimers();
});
