import { sumOf } from "#/utils/money";
import { getDoubleByValueStr, realText } from "#/utils/num_util";

/** Starts with a digit; every term has at most two decimals, and only the last may still be empty. */
const SUM = /^(?=\d)(?!.*\+\+)\d*(\.\d{0,2})?(\+\d*(\.\d{0,2})?)*$/;

/** Whether the text is valid keypad input. */
export const isKeyable = (text: string) => text === "" || SUM.test(text);

/** What a sum comes to: a single term exactly as it was keyed, several added in cents. A term without a digit does not count. */
export function figureOf(sum: string) {
  const terms = sum.split("+").filter((term) => /\d/.test(term));
  return terms.length > 1 ? realText(sumOf(terms, getDoubleByValueStr)) : (terms[0] ?? "");
}
