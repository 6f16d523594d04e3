// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { createApp, nextTick } from "vue";
import { withMask } from "./loading_mask";
import { OverlayHost } from "./overlay_host";

test("several short requests of one action have one mask, whose spinner does not begin anew with each", async () => {
  const host = document.createElement("div");
  createApp(OverlayHost).mount(host);
  const mask = () => host.querySelector("[aria-label=加载中]");
  const moment = () => new Promise((resolve) => setTimeout(resolve));
  const seen = [];
  for (let requests = 0; requests < 2; requests++) {
    const work = withMask(moment);
    await nextTick();
    seen.push(mask());
    await work;
    await nextTick();
  }
  expect(seen[0]).not.toBeNull();
  // toBe compares the element itself. The mask is taken down by a timer set when the count falls
  // to 0, and the second request starts before that fires.
  expect(seen[1]).toBe(seen[0]);
  // This timer is set after the mask's own, so it fires later; nextTick then lets Vue remove the
  // element.
  await moment();
  await nextTick();
  expect(mask()).toBeNull();
});
