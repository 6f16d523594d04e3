import type { HttpReply, HttpRequest } from "#/platform/http";

// What the console shows of every request, in every build: addresses, headers and states, and never a body, key or password.

const SECRET = /^(key|token|client_?key|.*pass_?word|.*pwd)$/i;
const headerLines = (headers: Record<string, string>) => [
  "headers:",
  ...Object.entries(headers)
    .filter(([name]) => !SECRET.test(name))
    .map(([name, value]) => ` ${name}: ${value}`),
];

const print = (lines: string[]) => console.log([...lines, ""].join("\n"));

export const logRequest = ({ method, url, headers }: HttpRequest) =>
  print(["*** Request ***", `uri: ${url}`, `method: ${method}`, ...headerLines(headers)]);

const replyLines = (url: string, { status, headers }: HttpReply) => [
  `uri: ${url}`,
  `statusCode: ${status}`,
  ...headerLines(headers),
];

export const logReply = (url: string, reply: HttpReply) => print(["*** Response ***", ...replyLines(url, reply)]);

export const logFailure = (url: string, message: string, reply?: HttpReply) =>
  print(["*** Failure ***:", `uri: ${url}`, message, ...(reply ? replyLines(url, reply) : [])]);

/** A JSON text for the debug log, without the values that nobody may see. */
export function withoutSecrets(json: string) {
  try {
    return JSON.stringify(JSON.parse(json), (name, value) => (SECRET.test(name) ? undefined : value));
  } catch {
    return `${json.length} characters that are not JSON`;
  }
}
