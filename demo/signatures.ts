import { createHash } from "node:crypto";
import type { IncomingHttpHeaders } from "node:http";
import { ACCOUNTS, type Account } from "./data/accounts";

// The three signatures as the backends compute them: written for the check alone, so that a fault in the app's own signing shows.

const md5 = (text: string) => createHash("md5").update(text, "utf8").digest("hex");

/** A value of a JSON body in the text that is signed. */
function written(value: unknown, inside = false): string {
  if (Array.isArray(value)) {
    const items = value.map((item) => written(item, true));
    return inside ? `[${items.join(", ")}]` : items.join(",");
  }
  if (value !== null && typeof value === "object" && Object.getPrototypeOf(value) === Object.prototype) {
    const entries = Object.entries(value).map(([name, item]) => `${name}: ${written(item, true)}`);
    return `{${entries.join(", ")}}`;
  }
  return String(value);
}

/** Whose key signed these parameters. */
export function signerOf(params: Record<string, unknown>, which: "key" | "clientKey"): Account | undefined {
  if ("key" in params) return undefined; // the key itself must never travel
  const { sign, ...rest } = params;
  const items = Object.keys(rest).map((name) => `${name}=${written(rest[name])}`);
  const signed = `${items.sort((a, b) => (a < b ? -1 : 1)).join("&")}&key=`;
  return ACCOUNTS.find((account) => account.appId === params.appId && md5(signed + account[which]) === sign);
}

const FIVE_MINUTES = 300_000;

/** Whose catering key signed this body. */
export function cateringSignerOf(headers: IncomingHttpHeaders, body: string): Account | undefined {
  const [id, time, sign] = [headers["client-id"], headers["client-time"], headers["client-sign"]].map(String);
  if (Math.abs(Date.now() - Number(time)) > FIVE_MINUTES) return undefined;
  return ACCOUNTS.find((account) => account.appId === id && md5(`${id}${time}${account.clientKey}${body}`) === sign);
}

/** Whose key signed this call of the gateway: the head's entries stand among the body's. */
export function gatewaySignerOf(headers: IncomingHttpHeaders, head: Record<string, unknown>, body: object) {
  const { sign, ...entries } = head;
  if (["service", "sign"].some((name) => headers[name] !== head[name])) return undefined;
  const all: Record<string, unknown> = { ...body, ...entries };
  let signed = "";
  const names = Object.keys(all).sort((a, b) => (a < b ? -1 : 1));
  for (const name of names) {
    const text = written(all[name], true);
    if (text !== "") signed += `${name}=${text}${name === names[names.length - 1] ? "" : "&"}`;
  }
  return ACCOUNTS.find((account) => md5(signed + account.key) === sign);
}
