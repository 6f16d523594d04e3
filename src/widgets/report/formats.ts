import { getDoubleByValueStr, realText, tidy } from "#/utils/num_util";

/** A figure as a reply holds it: any key may be absent, and a few numbers come as texts. */
export type Value = number | string | null | undefined;
export type Format = (value: Value) => string;

export const numberOf = (value: Value) => (typeof value === "string" ? getDoubleByValueStr(value) : value) ?? 0;

const digitsOf = (value: number, digits: number) => value.toFixed(digits).replace(/^-(?=[0.]+$)/, "");

/** So many decimals, rounded; `absent` stands for a missing figure. */
export const fixed =
  (digits: number, absent = digitsOf(0, digits)): Format =>
  (value) =>
    value == null ? absent : digitsOf(numberOf(value), digits);

/** As it came. */
export const plain: Format = (value) => String(typeof value === "number" ? tidy(value) : (value ?? 0));

/** A fraction in percent: 0.5 is "50.0%" and 0.07 "7.0%", but a whole 1 is "100%". */
export const rate: Format = (value) => {
  const fraction = numberOf(value);
  const percent = Number((fraction * 100).toFixed(2));
  return `${Number.isInteger(fraction) ? percent : realText(percent)}%`;
};

/** A fraction in percent, with so many decimals. */
export const percent = (fraction: number, digits: number) => `${digitsOf(fraction * 100, digits)}%`;

/** Behind a currency sign. */
export const signed =
  (sign: "￥" | "¥ ", format: Format): Format =>
  (value) =>
    sign + format(value);

/** ￥12.00 */
export const money = signed("￥", fixed(2));

/** The change from the day before as a fraction. Any change from nothing counts as the whole. */
export const calculateChainRelativeRatio = (previous: number, current: number) =>
  previous === 0 ? Math.sign(current) : (current - previous) / Math.abs(previous);
