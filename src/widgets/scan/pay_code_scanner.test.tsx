// @vitest-environment happy-dom
import { expect, onTestFinished, test, vi } from "vitest";
import { createApp } from "vue";
import { PayCodeScanner } from "./pay_code_scanner";

interface Scanner {
  faultOf(code: string): string | false;
  onCode(code: string): Promise<void>;
}
const shown = vi.hoisted(() => ({ scanner: null as Scanner | null }));
vi.mock("./code_scanner", () => ({
  // A functional component that declares no props finds everything it is given in `attrs`, so the
  // test gets hold of the real `faultOf` and `onCode`.
  CodeScanner: (_: object, { attrs }: { attrs: object }) => {
    shown.scanner = attrs as Scanner;
  },
}));

test("a pay code is taken once a minute, unless it was not charged", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const [charged, other] = ["130000000000000001", "130000000000000002"];
  // Only `charged` calls `onSend`. The other code resolves without it, so it must not be
  // remembered.
  const onCode = async (code: string, onSend: () => void) => code === charged && onSend();
  createApp(() => <PayCodeScanner title="" onCode={onCode} />).mount(document.createElement("div"));
  const { faultOf, onCode: take } = shown.scanner!;
  const faults = () => [charged, other].map(faultOf);

  await take(other);
  expect(faults()).toEqual([false, false]);
  await take(charged);
  expect(faults()).toEqual([expect.stringContaining("该付款码已扫过"), false]);
  // The fake clock also drives `Date.now()`. The comparison with the end is strict, so at exactly
  // 60,000 ms the code is accepted again.
  vi.advanceTimersByTime(60_000);
  expect(faults()).toEqual([false, false]);
});
