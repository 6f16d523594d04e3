import { getDoubleByValueStr, getNoRoundNumByValueDouble, realText, tidy } from "./num_util";

/** An amount in yuan as a record holds it: any key of a response may be absent. */
export type Amount = number | null | undefined;

/** Amounts are compared, added and subtracted in whole cents. An absent amount counts as 0. */
export const cents = (yuan: Amount) => Math.round((yuan ?? 0) * 100);

export const fromCents = (count: number) => count / 100;

/** The sum of amounts in yuan, each rounded to the cent first. */
export const sumOf = <T>(items: readonly T[], amountOf: (item: T) => Amount) =>
  fromCents(items.reduce((sum, item) => sum + cents(amountOf(item)), 0));

/** Cuts to the cent, as lines and totals are priced: 12.3456 is 12.34. */
export const cut = (yuan: number) => getNoRoundNumByValueDouble(yuan, 2) ?? 0;

/** Plain digits above 0, to the cent. Eight digits at most, so that a pay code scanned into the field is no amount. */
export const isAmount = (text: string) => /^\d{1,8}(\.\d{1,2})?$/.test(text) && getDoubleByValueStr(text) > 0;

const FORMATS = {
  /** 12.00, 12.35 */
  rounded: (yuan: number) => yuan.toFixed(2),
  /** 12.00, 12.34 */
  cut: (yuan: number) => cut(yuan).toFixed(2),
  /** 12.0, 12.346 */
  real: (yuan: number) => realText(tidy(yuan)),
  /** As it came: 12, 12.346 */
  plain: (yuan: number) => String(tidy(yuan)),
};

export interface AmountStyle {
  /** "rounded" by default. */
  format?: keyof typeof FORMATS | undefined;
  /** Shown instead of the digits of an absent amount, such as "--" or "". Without it, an absent amount reads as 0. */
  absent?: string | undefined;
}

/** Most screens use the full-width ￥ (U+FFE5), some the narrow ¥ (U+00A5). A minus marks a deduction. */
export type MoneySign = `${"" | "-" | "+"}${"￥" | "¥"}${"" | " "}` | "";

export interface MoneyStyle extends AmountStyle {
  /** "￥" by default. */
  sign?: MoneySign | undefined;
}

/** The digits of an amount. Never "-0.00", "null" or "NaN". */
export function amountText(yuan: Amount, { format = "rounded", absent }: AmountStyle = {}): string {
  const write = FORMATS[format];
  if (yuan == null || !Number.isFinite(yuan)) return absent ?? write(0);
  return write(yuan).replace(/^-(?=[0.]+$)/, "");
}

/** An amount with its sign, for a toast, a confirmation or a label. On a screen, `Money` draws it. */
export const moneyText = (yuan: Amount, style: MoneyStyle = {}) => `${style.sign ?? "￥"}${amountText(yuan, style)}`;
