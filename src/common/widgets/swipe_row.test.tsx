// @vitest-environment happy-dom
import { expect, onTestFinished, test, vi } from "vitest";
import { createApp, nextTick } from "vue";
import { SwipeRow } from "./swipe_row";

test("a swipe shows the actions; a tap on the row only closes them, and a tap on one runs it", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const [openRecord, remove] = [vi.fn(), vi.fn()];
  const host = document.body.appendChild(document.createElement("div"));
  createApp(() => (
    <SwipeRow actions={[{ label: "删除", danger: true, onClick: remove }]}>
      <button type="button" onClick={openRecord}>
        可乐
      </button>
    </SwipeRow>
  )).mount(host);
  const row = host.firstElementChild as HTMLElement;
  const [record, action] = [...host.querySelectorAll("button")];
  vi.setSystemTime(Date.now() - 3_600_000); // the device's clock is set back
  row.setPointerCapture = () => {};
  Object.defineProperty(action!.parentElement, "offsetWidth", { value: 72 });
  const point = (type: string, clientX: number) =>
    record!.dispatchEvent(new PointerEvent(type, { clientX, clientY: 10, bubbles: true }));
  const swipe = async () => {
    point("pointerdown", 300);
    point("pointermove", 200);
    point("pointerup", 200);
    await nextTick();
  };
  const tap = async (button?: HTMLElement) => {
    button?.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
    button?.dispatchEvent(new PointerEvent("pointerup", { bubbles: true }));
    button?.click();
    await nextTick();
  };
  const isOpen = () => host.querySelector("[data-open]") !== null;

  await swipe();
  expect(isOpen()).toBe(true);
  await tap(record);
  expect([isOpen(), openRecord.mock.calls.length]).toEqual([false, 0]);
  await swipe();
  await tap(action);
  expect([isOpen(), remove.mock.calls.length]).toEqual([false, 1]);
  await tap(record);
  expect(openRecord).toHaveBeenCalledOnce();
});
