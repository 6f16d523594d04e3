/** True for null, undefined, "" and the word "null", which some backends send. Whitespace is not empty. */
export const isEmpty = (text: string | null | undefined): text is null | undefined | "" | "null" =>
  text == null || text === "" || text === "null";

/** True for at least one character. Not the exact opposite of `isEmpty`: the word "null" counts as text here. */
export const isNotEmpty = (text: string | null | undefined): text is string => text != null && text !== "";

/** What follows the first `mark` in a text, to the end; "" without it. */
export function textAfter(text: string, mark: string) {
  const at = text.indexOf(mark);
  return at < 0 ? "" : text.slice(at + mark.length);
}
