/**
 * Cuts an amount to `digits` decimals: written with one decimal more, which rounds there, and that decimal dropped.
 * So 12.3456 gives 12.34 and 1.2396 gives 1.24. Every line and total in the app is brought to its decimals by this one rule.
 */
export function getNoRoundNumByValueDouble(value: number, digits: number): number | null {
  const text = value.toFixed(digits + 1);
  const cut = Number(text.slice(0, digits === 0 ? -2 : -1));
  return Number.isFinite(value) ? cut : null;
}

/** 12.1 + 3.3 is 15.4, not 15.399999999999999: removes floating-point noise. */
export const tidy = (value: number) => Number(value.toFixed(8));

/** Rounds to 2 decimals, halves away from zero. */
export const getNumByValueDouble = (value: number | null) => (value == null ? null : Number(value.toFixed(2)));

/** A number as it was meant: a Chinese keyboard may write "１２。5", and others "12,5". The comma of "1,200" stays. */
export const withPoint = (typed: string) => typed.normalize("NFKC").replace(/。|,(?!\d{3}(?!\d))/g, ".");

/** The whole number in a text, 0 for anything else. */
export const getIntByValueStr = (text: string | null) => (/^\s*[+-]?\d+\s*$/.test(text ?? "") ? Number(text) : 0);

/** The number in a text, 0 for anything else. */
export const getDoubleByValueStr = (text: string | null) =>
  /^\s*[+-]?(\d+(\.\d*)?|\.\d+)([eE][+-]?\d+)?\s*$/.test(text ?? "") ? Number(text) : 0;

/** 12 as "12.0", 12.5 as "12.5": for receipts and spoken amounts, which always show a decimal. */
export const realText = (value: number) =>
  Number.isInteger(value) && Math.abs(value) < 1e21 ? value.toFixed(1) : String(value);

/** Rounded to a whole number, halves away from zero; never "-0". */
export const wholeText = (value: number) => String(Number(value.toFixed(0)));

/** A whole number from 0 up to but not including `end`. */
export const randomInt = (end: number) => Math.floor(Math.random() * end);
