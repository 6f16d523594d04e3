import { expect, test, vi } from "vitest";
import { guarded } from "./guarded";
import { Digits, readJson, writeJson } from "./json";
import * as LogUtil from "./log_util";
import * as NumUtil from "./num_util";
import { loadPinyinMatcher } from "./pinyin";
import * as StringTool from "./string_tool";

test("the word null is empty to one test and text to the other", () => {
  const texts = [null, "", "null", "NULL", " ", "0"];
  expect(texts.map(StringTool.isEmpty)).toEqual([true, true, true, false, false, false]);
  expect(texts.map(StringTool.isNotEmpty)).toEqual([false, false, true, true, true, true]);
});

test.each([
  [12.3456, 2, 12.34],
  [1.2394, 2, 1.23],
  [1.2396, 2, 1.24],
  [19.9996, 2, 20],
  [0.1999, 2, 0.2],
  [-1.239, 2, -1.23],
  [2.123456, 4, 2.1234],
  [12.94, 0, 12],
  [12.96, 0, 13],
  [Number.NaN, 2, null],
])("%d cut to %d decimals is %d", (value, digits, cut) => {
  expect(NumUtil.getNoRoundNumByValueDouble(value, digits)).toBe(cut);
});

test("rounding and reading numbers", () => {
  expect([1.005, 0.125, 2.675, null].map(NumUtil.getNumByValueDouble)).toEqual([1, 0.13, 2.67, null]);
  expect(["12", " 7 ", "1.5", "", null].map(NumUtil.getIntByValueStr)).toEqual([12, 7, 0, 0, 0]);
  expect(["3.50", "1e2", "abc", "1x", null].map(NumUtil.getDoubleByValueStr)).toEqual([3.5, 100, 0, 0, 0]);
  expect([12, 12.5].map(NumUtil.realText)).toEqual(["12.0", "12.5"]);
  expect([6.6 * 3, 12.1 + 3.3, 12].map(NumUtil.tidy)).toEqual([19.8, 15.4, 12]);
});

test("numbers too long for a double pass through JSON digit for digit", () => {
  const text = '{"id":12345678901234567890,"list":[9007199254740993],"text":"12345678901234567890 \\"1\\"","n":1.5}';
  const read = readJson(text) as { id: Digits };
  expect(read.id).toBe(Digits.of("12345678901234567890"));
  expect(writeJson(read)).toBe(text);
  expect(writeJson({ a: undefined, b: null })).toBe('{"b":null}');
  expect(() => writeJson({ a: Number.NaN })).toThrow();
});

test("long messages are logged in pieces, and none while debug output is off", () => {
  const print = vi.spyOn(console, "log").mockImplementation(() => {});
  LogUtil.log("", "x");
  expect(print).not.toHaveBeenCalled();
  LogUtil.init({ isDebug: true });
  LogUtil.log("T", "a".repeat(799));
  LogUtil.log("", "a".repeat(1700));
  LogUtil.init({ isDebug: false });
  const lengths = print.mock.calls.map(([line]) => line.length);
  expect(lengths).toEqual([25, 0, 801, 0, 27, 25, 0, 800, 800, 100, 0, 27]);
});

test.each([
  ["重庆解放碑店", "重", true],
  ["重庆解放碑店", "zhongqing", true],
  ["重庆解放碑店", "ChongQing", true],
  ["銀行門店", "门", true],
  ["门店", "们", true],
  ["门店", "md", false],
  ["海风 A1（绿）", "feng a1（lv", true],
  ["门店", "", true],
])("%s, searched for %s, is found: %s", async (name, typed, isFound) => {
  expect((await loadPinyinMatcher())(name, typed)).toBe(isFound);
});

test("a guarded action ignores taps while it runs, and takes the next one even after a failure", async () => {
  let finish = (_?: Error) => {};
  const work = vi.fn(
    () =>
      new Promise<void>((resolve, reject) => {
        finish = (error) => (error ? reject(error) : resolve());
      }),
  );
  const pay = guarded(work);
  const first = pay();
  await pay();
  expect(work).toHaveBeenCalledTimes(1);
  finish(new Error("lost"));
  await expect(first).rejects.toThrow("lost");
  void pay();
  expect(work).toHaveBeenCalledTimes(2);
});
