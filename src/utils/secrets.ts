import { Digits, readJson, writeJson } from "./json";

// Keys, passwords, tokens and pay codes stay out of every log and error report.

const NAMES =
  "(?:\\w*(?:pass_?word|pwd|token)|(?:\\w*(?:app|client|partner|secret)_?)?key|auth_?code|mqtt_username|extra)";
const NAME = new RegExp(`^${NAMES}$`, "i");
/** A secret's name before its value, as in JSON (also escaped within JSON) or in an address. */
const NAMED_VALUE = new RegExp(`\\b(${NAMES}\\\\*["']?\\s*[:=]).*`, "is");

export const isSecret = (name: string) => NAME.test(name);

/** JSON loses its secret entries, at any depth and inside its texts. Any other text is cut off where a secret begins. */
export function withoutSecrets(text: string): string {
  if (/^\s*[{["]/.test(text)) {
    try {
      return writeJson(cleaned(readJson(text)));
    } catch {
      // Not JSON after all.
    }
  }
  return text.replace(NAMED_VALUE, "$1…");
}

function cleaned(value: unknown): unknown {
  if (typeof value === "string") return withoutSecrets(value);
  if (Array.isArray(value)) return value.map(cleaned);
  if (typeof value !== "object" || value === null || value instanceof Digits) return value;
  return Object.fromEntries(
    Object.entries(value).flatMap(([name, one]) => (isSecret(name) ? [] : [[name, cleaned(one)]])),
  );
}
