// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { followTaps, noteShown, WAIT } from "./second_tap";

let now = 0;
vi.spyOn(performance, "now").mockImplementation(() => now);
const frames: (() => void)[] = [];
const draw = () => {
  for (const frame of frames.splice(0)) frame();
};
vi.stubGlobal("requestAnimationFrame", (draw: () => void) => frames.push(draw));
/** What was put there last lies on top. */
document.elementFromPoint = (x, y) => {
  const isThere = (element: Element) => {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    return x > left && x < right && y > top && y < bottom;
  };
  return [...document.querySelectorAll("[data-entry] > * > *")].filter(isThere).pop() ?? null;
};
followTaps();

beforeEach(() => {
  now += 10_000;
  document.body.innerHTML = "<div data-entry=1></div>";
});

/** Puts a button on the page, 100 px wide and 40 high, in a row of its own. */
function put(text: string, x: number, y: number, width = 100) {
  const button = document.createElement("button");
  button.textContent = text;
  button.dataset.waits = "";
  button.getBoundingClientRect = () => new DOMRect(x, y, width, 40);
  const row = document.createElement("div");
  row.append(button);
  document.body.firstElementChild!.append(row);
  return button;
}
/** One that need not wait for long, or is no button. */
function putPlain(text: string, tag: string) {
  const { getBoundingClientRect } = put(text, 0, 0);
  const element = Object.assign(document.createElement(tag), { textContent: text, getBoundingClientRect });
  document.body.firstElementChild!.lastElementChild!.replaceChildren(element);
  return element;
}
const putCard = (text: string) => putPlain(text, "article");
const press = (target: Element, x: number, y: number) =>
  target.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true, clientX: x, clientY: y }));

/** Whether a tap in the middle of the button, or beside that, reaches it. */
function tap(button: Element, dx = 0) {
  const { x, y, width, height } = button.getBoundingClientRect();
  const at = { clientX: x + width / 2 + dx, clientY: y + height / 2 };
  const heard = vi.fn();
  button.addEventListener("click", heard, { once: true });
  press(button, at.clientX, at.clientY);
  now += 80; // a finger stays down for a while
  button.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 1, ...at }));
  button.removeEventListener("click", heard);
  return heard.mock.calls.length > 0;
}

/** Replaces what is on screen; drawing it takes a while. */
function show(what: Parameters<typeof noteShown>[0], change: () => void = () => {}) {
  noteShown(what);
  change();
  now += 2 * WAIT;
  return draw;
}

test("a button that has come under the finger takes no taps for a while", () => {
  const next = put("下一步", 0, 0);
  tap(next);
  const drawn = show("screen", () => next.remove());
  const pay = put("收款", 0, 0);
  expect(tap(pay)).toBe(false); // a tap that has waited until the page was drawn
  drawn();
  tap(putCard("合计")); // the page is still sliding in
  now += WAIT - 81;
  expect([tap(pay, 10), tap(pay)]).toEqual([false, true]); // what counts is when the finger went down
});

test.each([
  ["a digit", "button", 299, false],
  ["a choice", "label", 299, false],
  ["a digit", "button", 300, true],
])("%s waits for as long as a double tap lasts", (text, tag, ms, counts) => {
  tap(putCard("B1"));
  show("screen")();
  const choice = putPlain(text, tag);
  now += ms;
  expect(tap(choice)).toBe(counts);
});

test.each<[string, (last: HTMLElement) => Element, boolean]>([
  ["puts another line's button there", () => put("−", 0, 0), false],
  ["puts a choice there", () => putPlain("中辣", "label"), false],
  ["gives the button another word: 编辑 becomes 完成", (last) => Object.assign(last, { textContent: "完成" }), false],
  ["changes nothing: the same button once more", (last) => last, true],
  ["changes nothing: its neighbour", () => put("+", 75, 0, 0), true],
])("a tap that %s", (_, second, counts) => {
  const last = put("−", 0, 0);
  tap(last);
  expect(tap(second(last))).toBe(counts);
});

test("three quick taps are one, also where the second one meets no button, but whoever taps on is heard", () => {
  tap(putCard("扫码收款"));
  show("screen")();
  const [gap, digit] = [putCard(""), putPlain("8", "button")];
  const heard = [gap, digit, digit, digit].map((key) => {
    now += 130;
    return tap(key);
  });
  expect(heard).toEqual([true, false, true, true]);
});

test("a dialog that is closing swallows a tap, which does not end the wait", () => {
  const cancel = put("取消", 0, 0);
  tap(cancel);
  show("screen")();
  cancel.className = "move-leave-active";
  expect(tap(cancel)).toBe(false);
  cancel.remove();
  expect(tap(put("选择", 0, 0))).toBe(false);
});

test.each<[string, (first: HTMLElement) => Element, boolean]>([
  ["the same button again", (first) => first, true],
  [
    "the same with another text: the order's next step",
    (first) => Object.assign(first, { textContent: "出餐" }),
    false,
  ],
  ["another one with the same text: another order's", () => put("接单", 0, 0), false],
  ["a button beside it", () => put("取消", 110, 0), true],
  ["a card", () => putCard("A8"), true],
])("after a change, at once: %s", (_, second, counts) => {
  const first = put("接单", 0, 0);
  tap(first);
  show("record")();
  expect(tap(second(first))).toBe(counts);
});

test("the last touch counts, also one that only moved the page, and a tap elsewhere or scrolling ends the wait", () => {
  const accept = put("接单", 0, 0);
  tap(accept);
  press(document.body, 200, 300);
  show("screen")();
  expect(tap(put("接单", 0, 0))).toBe(true);

  tap(accept);
  show("screen")();
  tap(put("取消", 200, 300));
  expect(tap(put("出餐", 0, 0))).toBe(true);

  show("list")();
  press(document.body, 200, 300);
  document.body.dispatchEvent(new PointerEvent("pointercancel", { bubbles: true }));
  accept.getBoundingClientRect = () => new DOMRect(200, 300, 100, 40); // scrolled to where 取消 stood
  expect(tap(accept)).toBe(true);
});

test("what changes while the finger is down is not tapped", () => {
  const step = put("接单", 0, 0);
  const heard = vi.fn();
  step.addEventListener("click", heard);
  press(step, 50, 20);
  now++;
  show("record", () => {
    step.textContent = "出餐";
  })();
  step.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 1, clientX: 50, clientY: 20 }));
  expect(heard).not.toHaveBeenCalled();
});

test("after a list was read anew, a button takes no taps where one of another row stood", () => {
  const [first, second, bar] = [put("接单", 0, 100), put("接单", 0, 200), put("新建", 0, 200)];
  const third = put("开始配送", 0, 300);
  tap(first);
  const moveUp = () => {
    first.remove();
    second.getBoundingClientRect = () => new DOMRect(0, 100, 100, 40);
  };
  press(document.body, 300, 300); // the finger is elsewhere by now
  show("list", moveUp)();
  expect(tap(second)).toBe(false);
  expect(tap(bar)).toBe(true); // it has stood there all along, over the rows

  show("list")();
  const next = put("配送完成", 0, 300);
  third.replaceWith(next); // the order's next step
  expect(tap(next)).toBe(true);

  press(document.body, 300, 300);
  show("screen", moveUp)(); // after a pull
  expect(tap(second)).toBe(true);
});
