// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from "vitest";
import { countChange } from "./changes";
import { guarded, holding } from "./guarded";
import { nextMoment } from "./moment";
import { followTaps, noteLoaded } from "./second_tap";

followTaps();
let now = 0;
vi.spyOn(performance, "now").mockImplementation(() => now);

beforeEach(() => {
  now += 10_000;
  document.body.replaceChildren();
});

/** Opens a page or a dialog. What it returns taps there, and tells whether the tap counted. */
function open(role = "") {
  const layer = document.createElement("div");
  layer.dataset.entry = String(nextMoment());
  layer.innerHTML = `<div role="${role}"></div>`;
  document.body.append(layer);
  return (clientX: number, clientY: number, action = () => {}) => {
    const heard = vi.fn(action);
    layer.addEventListener("click", heard, { once: true });
    layer.firstElementChild!.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 1, clientX, clientY }));
    layer.removeEventListener("click", heard);
    return heard.mock.calls.length > 0;
  };
}
const change = () => holding(async () => countChange());
const read = async () => noteLoaded({ isNewer: true });
const cancelledQuestion = async () => void open("dialog")(200, 200);

test.each([
  ["made a change", [change], false],
  ["found that another till has changed the order", [read], false],
  ["was refused", [async () => {}], true],
  ["led to a question that was cancelled", [read, cancelledQuestion], true],
])("a second tap at the place of one that %s", async (_, steps, counts) => {
  const tap = open();
  const act = guarded(async () => {
    for (const step of steps) await step();
  });
  let done = Promise.resolve();
  tap(100, 100, () => (done = act()));
  await done;
  expect({ second: tap(110, 95), nextRow: tap(100, 150) }).toEqual({ second: counts, nextRow: true });
});

test("after a question, its button and the one that asked rest until the outcome has shown for a second", async () => {
  const tap = open();
  let done = Promise.resolve();
  tap(100, 100);
  open("dialog")(200, 200, () => (done = change()));
  await done;
  now += 900;
  noteLoaded({ isNewer: true }); // a slow list
  now += 900;
  expect([tap(100, 100), tap(200, 200)]).toEqual([false, false]);
  tap(100, 300);
  expect(open("dialog")(200, 200)).toBe(true); // asked by the tap before
  now += 100;
  expect(tap(100, 100)).toBe(true);
});
