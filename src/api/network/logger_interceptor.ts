import type { HttpReply, HttpRequest } from "#/platform/http";
import { isSecret, withoutSecrets } from "#/utils/secrets";

// What the console shows of every request, in every build: addresses, headers and states, and never a body, key or password.

const headerLines = (headers: Record<string, string>) => [
  "headers:",
  ...Object.entries(headers)
    .filter(([name]) => !isSecret(name))
    .map(([name, value]) => ` ${name}: ${value}`),
];

const print = (lines: string[]) => console.log([...lines.map(withoutSecrets), ""].join("\n"));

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
