import { md5 } from "@noble/hashes/legacy.js";
import { bytesToHex, utf8ToBytes } from "@noble/hashes/utils.js";
import { Digits, readJson, writeJson } from "#/utils/json";

export type Params = Record<string, unknown>;

/** The MD5 of a text, as 32 lower-case hexadecimal digits. */
export const generateMd5 = (text: string) => bytesToHex(md5(utf8ToBytes(text)));

/** By UTF-16 code units, as the backends sort. */
const byCodeUnit = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);

/** A value as the backends write it into the text that is signed. */
function valueText(value: unknown): string {
  if (Array.isArray(value)) return `[${value.map(valueText).join(", ")}]`;
  if (value === null || typeof value !== "object" || value instanceof Digits) return String(value);
  const entries = Object.entries(value).map(([name, one]) => `${name}: ${valueText(one)}`);
  return `{${entries.join(", ")}}`;
}

/** Sorts a list for signing: numbers by value, strings by code unit. Records keep their order; a list of mixed types throws. */
function sorted(list: unknown[]): unknown[] {
  const kinds = new Set(list.map((one) => (one instanceof Digits ? "number" : typeof one)));
  if (kinds.size > 1) throw new TypeError("a list of mixed values cannot be signed");
  if (kinds.has("string")) return [...(list as string[])].sort(byCodeUnit);
  if (!kinds.has("number")) return list;
  return [...list].sort((a, b) => {
    const [x, y] = [a, b].map((one) => (one instanceof Digits ? BigInt(String(one)) : (one as number)));
    return x! < y! ? -1 : x! > y! ? 1 : 0;
  });
}

/** A parameter's value in the signed text: a list's items joined with ",". */
export const stringArr2String = (value: unknown) =>
  Array.isArray(value) ? sorted(value).map(valueText).join(",") : valueText(value);

/** The parameter sign: every entry but "sign" and "key" as name=value&, sorted as whole texts ("a1=" before "a="), then the key. */
export function getSortedString(params: Params, key: string) {
  const items = Object.entries(params)
    .filter(([name]) => name !== "sign" && name !== "key")
    .map(([name, value]) => `${name}=${stringArr2String(value)}`);
  return generateMd5([...items.sort(byCodeUnit), `key=${key}`].join("&"));
}

/**
 * Prepares parameters for sending: drops empty entries, sorts lists as they are signed, and appends "sign". The "key" itself is
 * never sent; without one the request goes unsigned.
 */
export function wrapParams({ key, ...params }: Params): Params {
  if (key != null && typeof key !== "string") throw new TypeError("the signing key is not a text");
  const kept: Params = {};
  for (const [name, value] of Object.entries(params)) {
    if (value != null && value !== "") kept[name] = Array.isArray(value) ? sorted(value) : value;
  }
  if (key) kept.sign = getSortedString(kept, key);
  return kept;
}

/** The headers that sign a catering request. */
export function cateringHeaders(client: { clientId: string | null; clientKey: string | null }, body: string) {
  const time = String(Date.now());
  return {
    "client-id": client.clientId ?? "",
    "client-time": time,
    "client-sign": generateMd5((client.clientId ?? "") + time + (client.clientKey ?? "") + body),
  };
}

/** The gateway signature: entries sorted by name and joined with "&", empty strings skipped, then the key with no separator. */
export function gatewaySign(params: Params, key: string) {
  const names = Object.keys(params).sort(byCodeUnit);
  const items = names.map((name, i) => {
    const text = valueText(params[name]);
    return text === "" ? "" : `${name}=${text}${i < names.length - 1 ? "&" : ""}`;
  });
  return generateMd5(items.join("") + key);
}

/** Records and lists as plain values, exactly what their JSON text says. */
export const plain = (params: Params): Params => readJson(writeJson(params)) as Params;
