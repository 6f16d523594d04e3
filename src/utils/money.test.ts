/*
 * Pins how yuan amounts become text, cents and sums, and which typed texts count as amounts,
 * mostly with values that are absent, negative or inexact in floating point.
 */
import { expect, test } from "vitest";
import { type Amount, cents, fromCents, isAmount, type MoneyStyle, moneyText, sumOf } from "./money";

// -0.001 is written "-0.00" and then loses its minus; -0.05 keeps it.
test.each<[Amount, MoneyStyle, string]>([
  [12.346, {}, "￥12.35"],
  [12.346, { format: "cut" }, "￥12.34"],
  [0.29, { format: "cut" }, "￥0.29"],
  [12, { format: "real", sign: "¥ " }, "¥ 12.0"],
  [12, { format: "plain", sign: "-￥" }, "-￥12"],
  [12.1 + 3.3, { format: "plain" }, "￥15.4"],
  [-0.05, {}, "￥-0.05"],
  [-0.001, {}, "￥0.00"],
  [0.3 - 0.1 - 0.2, { format: "real" }, "￥0.0"],
  [null, {}, "￥0.00"],
  [undefined, { absent: "" }, "￥"],
  [Number.NaN, { absent: "--" }, "￥--"],
  [0, { absent: "--" }, "￥0.00"],
])("%s as %o reads %s", (yuan, style, text) => {
  expect(moneyText(yuan, style)).toBe(text);
});

// 0.29 * 100 is 28.999999999999996, so cents must round, not truncate.
test("every amount up to 20 yuan survives the way to cents and back", () => {
  const counts = Array.from({ length: 2001 }, (_, count) => count);
  expect(counts.map((count) => cents(fromCents(count)))).toEqual(counts);
});

test("a sum is exact to the cent, and skips what is absent", () => {
  expect(sumOf([0.1, null, 0.2], (yuan) => yuan)).toBe(0.3);
});

// The eighteen digits fail on length alone: at most eight may precede the point.
test("an amount is plain digits above 0, to the cent", () => {
  const bad = ["", "0", "0.00", ".", "-5", "12.345", "1e3", "Infinity", "5-3", " 5", "130000000000000001"];
  expect([...bad, "50", "0.50", "100.0"].filter(isAmount)).toEqual(["50", "0.50", "100.0"]);
});
