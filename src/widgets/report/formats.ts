import { getDoubleByValueStr, realText, tidy } from "#/utils/num_util";

/** A figure as it comes in a reply: it may be absent, and a few numbers come as strings. */
export type Value = number | string | null | undefined;
export type Format = (value: Value) => string;

export const numberOf = (value: Value) => (typeof value === "string" ? getDoubleByValueStr(value) : value) ?? 0;

const digitsOf = (value: number, digits: number) => value.toFixed(digits).replace(/^-(?=[0.]+$)/, "");

/** Rounds to `digits` decimals. `absent` is shown for a missing figure. */
export const fixed =
  (digits: number, absent = digitsOf(0, digits)): Format =>
  (value) =>
    value == null ? absent : digitsOf(numberOf(value), digits);

/** Shows the value without fixed decimals; a missing one is 0. */
export const plain: Format = (value) => String(typeof value === "number" ? tidy(value) : (value ?? 0));

/** A fraction in percent: 0.5 is "50.0%" and 0.07 "7.0%", but a whole 1 is "100%". */
export const rate: Format = (value) => {
  const fraction = numberOf(value);
  const percent = Number((fraction * 100).toFixed(2));
  return `${Number.isInteger(fraction) ? percent : realText(percent)}%`;
};

/** Formats a fraction as a percentage with `digits` decimals. */
export const percent = (fraction: number, digits: number) => `${digitsOf(fraction * 100, digits)}%`;

/** Puts a currency sign in front of another format. */
export const signed =
  (sign: "￥" | "¥ ", format: Format): Format =>
  (value) =>
    sign + format(value);

/** ￥12.00 */
export const money = signed("￥", fixed(2));

/** The change from the day before, as a fraction. Any change from 0 counts as ±100%. */
export const calculateChainRelativeRatio = (previous: number, current: number) =>
  previous === 0 ? Math.sign(current) : (current - previous) / Math.abs(previous);
