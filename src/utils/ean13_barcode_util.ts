import { randomInt } from "./num_util";

/** A barcode for goods that came without one: an EAN-13 code of the range that shops give out themselves. */
export function getEAN13BarCode() {
  const digits = `2002${String(randomInt(100_000_000)).padStart(8, "0")}`;
  const sum = [...digits].reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}
