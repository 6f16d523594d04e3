import { int, or, record, sparse, text } from "#/model/record";

/** One printed line, as the printer channel takes it. */
export class LineText extends record({
  type: or(text, "text"),
  content: sparse(text),
  size: or(int, 0),
  /** 0: left, 1: centred. */
  align: or(int, 0),
  /** 1: bold. */
  weight: or(int, 0),
  /** 1: characters twice as wide. */
  width: or(int, 0),
  /** 1: characters twice as high. */
  height: or(int, 0),
  underline: or(int, 0),
  /** 1: the next line begins below. */
  linefeed: or(int, 1),
  // Where the line stands on label paper.
  x: or(int, 0),
  y: or(int, 0),
}) {}
