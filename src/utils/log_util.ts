const TAG = "KDW-LOG";
const SEPARATOR = "~";
const PIECE = 800;
const SPLIT = SEPARATOR.repeat(9);

let isDebug = false;

/** Debug output is off until start-up asks for it. */
export function init(options: { isDebug: boolean }) {
  isDebug = options.isDebug;
}

/** A framed message, a long one in pieces that every console shows whole. Pass a function for a text that is costly to build. */
export function log(tag: string, message: string | (() => string)) {
  if (!isDebug) return;
  const text = typeof message === "string" ? message : message();
  const tagged = tag === "" ? text : tag + SEPARATOR + text;
  const lines = text.length < PIECE ? [tagged] : pieces(tagged);
  for (const line of [SPLIT + TAG + SPLIT, "", ...lines, "", SPLIT.repeat(3)]) console.log(line);
}

const pieces = (text: string) =>
  Array.from({ length: Math.ceil(text.length / PIECE) }, (_, i) => text.slice(i * PIECE, (i + 1) * PIECE));
