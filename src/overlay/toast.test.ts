/*
 * Checks which message is on screen when payment outcomes and ordinary toasts compete. A fake
 * clock is moved to just before and just after each change.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { makeRoom, tellOutcome, toast, toasts } from "./toast";

beforeEach(() => {
  vi.useFakeTimers();
  toasts.current = null;
  return () => vi.useRealTimers();
});
const shown = () => toasts.current?.text;

test("the outcome of a payment is not displaced by what the app reports next", () => {
  tellOutcome("done", "支付成功", 41.4);
  toast("蓝牙打印机没有连接");
  expect(toasts.current).toMatchObject({ text: "支付成功", amount: "￥41.40" });
  vi.advanceTimersByTime(3900);
  expect(shown()).toBe("支付成功");
  vi.advanceTimersByTime(200);
  expect(shown()).toBe("蓝牙打印机没有连接");
});

// After 200 ms the outcome still gets its remaining 800; after 2000 it has had its 1000 and goes
// at once.
test.each([200, 2000])("who presses on after %i ms has it out of the way, but not before it can be read", (after) => {
  tellOutcome("failed", "余额不足", 41.4);
  vi.advanceTimersByTime(after);
  makeRoom();
  expect(shown()).toBe(after < 1000 ? "余额不足" : undefined);
  vi.advanceTimersByTime(1000 - Math.min(after, 1000));
  expect(shown()).toBeUndefined();
  toast("请输入金额");
  expect(shown()).toBe("请输入金额");
});

test("what was left out of a form can be read before the success of its save", () => {
  // A toast that lasts is cut to 1000 ms once another follows, hence the checks at 900 and 1100.
  toast("只能输入整数", { lasts: true });
  toast("保存成功");
  vi.advanceTimersByTime(900);
  expect(shown()).toBe("只能输入整数");
  vi.advanceTimersByTime(200);
  expect(shown()).toBe("保存成功");
});

test("of two outcomes at once, each can be read", () => {
  tellOutcome("done", "上一笔收款已成功");
  tellOutcome("failed", "余额不足", 15);
  toast("蓝牙打印机没有连接");
  vi.advanceTimersByTime(900);
  expect(shown()).toBe("上一笔收款已成功");
  vi.advanceTimersByTime(200);
  expect(shown()).toBe("余额不足");
  // The second outcome came up at 1000 and stays 4000, so it ends at 5000: 900 + 200 + 3900.
  vi.advanceTimersByTime(3900);
  expect(shown()).toBe("蓝牙打印机没有连接");
});
