import { toRaw } from "vue";

// The lines of stored documents, by the cart lines that were made from them. A cart replaces a line when it changes, so a cart line
// that is still known here is untouched, and goes back exactly as it was received.
const STORED = new WeakMap<object, object>();

/** Notes that the cart lines were made from these stored lines, one by one. */
export function madeFrom<L extends object>(lines: L[], stored: readonly object[] | null) {
  for (const [i, line] of lines.entries()) STORED.set(toRaw(line), stored![i]!);
  return lines;
}

export const isStored = (line: object) => STORED.has(toRaw(line));

/** The stored line from which an untouched cart line was made. */
export const storedOf = <S extends object>(line: object) => STORED.get(toRaw(line)) as S | undefined;
