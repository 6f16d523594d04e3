/** An integer too large for a double, kept and written digit for digit. Equal numbers share one instance, so === compares them. */
export class Digits {
  private static readonly known = new Map<string, Digits>();
  private constructor(readonly text: string) {
    Object.freeze(this);
  }
  static of(text: string) {
    const digits = Digits.known.get(text) ?? new Digits(text);
    Digits.known.set(text, digits);
    return digits;
  }
  toString() {
    return this.text;
  }
}

const TOKEN = /"[^"\\]*(?:\\.[^"\\]*)*"|-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/g;
const MARK = "\0";

const isTooLong = (token: string) => /^-?\d{16,}$/.test(token) && !Number.isSafeInteger(Number(token));

/** `JSON.parse`, but a whole number that a double cannot hold arrives as `Digits`. */
export function readJson(text: string): unknown {
  try {
    return parse(text);
  } catch {
    // The parser's own message quotes the text, which may hold a secret.
    throw new SyntaxError(`${text.length} characters that are not JSON`);
  }
}

function parse(text: string): unknown {
  if (!/\d{16}/.test(text)) return JSON.parse(text);
  const marked = text.replace(TOKEN, (token) => (isTooLong(token) ? `"\\u0000${token}"` : token));
  return JSON.parse(marked, (_, value) =>
    typeof value === "string" && value.startsWith(MARK) ? Digits.of(value.slice(1)) : value,
  );
}

/** JSON text. null is written, a key whose value is undefined is left out, NaN and Infinity throw. */
export function writeJson(value: unknown): string {
  if (value == null) return "null";
  if (value instanceof Digits) return String(value);
  if (typeof value === "string" || typeof value === "boolean" || Number.isFinite(value)) return JSON.stringify(value);
  if (Array.isArray(value)) return `[${value.map(writeJson).join(",")}]`;
  if (typeof (value as { toJson?: unknown }).toJson === "function") {
    return writeJson((value as { toJson(): unknown }).toJson());
  }
  if (typeof value === "object") {
    const entries = Object.entries(value).filter(([, one]) => one !== undefined);
    return `{${entries.map(([name, one]) => `${JSON.stringify(name)}:${writeJson(one)}`).join(",")}}`;
  }
  throw new TypeError(`not JSON: ${String(value)}`);
}
