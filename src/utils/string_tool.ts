/** No text, "" and the word "null", which some backends send for it. A blank counts as text. */
export const isEmpty = (text: string | null | undefined): text is null | undefined | "" | "null" =>
  text == null || text === "" || text === "null";

/** Has at least one character. The word "null" is text here: each caller picks the test whose answer for it fits. */
export const isNotEmpty = (text: string | null | undefined): text is string => text != null && text !== "";
