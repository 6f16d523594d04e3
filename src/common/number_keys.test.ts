// @vitest-environment happy-dom
import { expect, onTestFinished, test } from "vitest";
import { createApp } from "vue";
import { ENTRY, open } from "#/overlay/stack";
import { useNumberKeys } from "./number_keys";

/** A pad that shows "5", on a sheet of its own. */
function mountPad() {
  const confirmed: string[] = [];
  // `useNumberKeys` reads `value` from this same object at every key, so `onChange` has to write
  // it back here.
  const pad = {
    value: "5",
    onChange: (text: string) => {
      pad.value = text;
    },
    onDone: () => confirmed.push(pad.value),
  };
  const app = createApp({
    setup() {
      useNumberKeys(pad);
      return () => null;
    },
  });
  app.provide(ENTRY, open({ look: "sheet", draw: () => null })).mount(document.createElement("div"));
  onTestFinished(() => app.unmount());
  return { pad, confirmed };
}

function press(keys: string[], gap: number) {
  for (const [i, key] of keys.entries()) {
    // The own property hides the event's read-only `timeStamp`: with a gap of 200, two keys carry
    // 1000 and 1200.
    const event = new KeyboardEvent("keydown", { key });
    window.dispatchEvent(Object.defineProperty(event, "timeStamp", { value: 1000 + i * gap }));
  }
}

// From "5": "1" gives "51", "x" is ignored, the comma becomes a point, "28" makes "51.28" and
// Backspace leaves "51.2" for Enter to confirm. After Tab, Enter is left to the focused button.
test.each([
  ["a person", [..."1x,28", "Backspace", "Enter"], 200, "51.2", ["51.2"]],
  ["Enter on a button reached with Tab", ["1", "Tab", "Enter"], 200, "51", []],
])("keys from %s", (_, keys, gap, text, done) => {
  const { pad, confirmed } = mountPad();
  press(keys, gap);
  expect([pad.value, confirmed]).toEqual([text, done]);
});

test("a pad below a dialog takes no keys", () => {
  const { pad, confirmed } = mountPad();
  open({ look: "dialog", draw: () => null });
  press(["1", "Enter"], 200);
  expect([pad.value, confirmed]).toEqual(["5", []]);
});
