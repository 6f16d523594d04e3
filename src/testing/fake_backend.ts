import { onTestFinished, vi } from "vitest";
import { readJson, writeJson } from "#/utils/json";

// biome-ignore lint/suspicious/noExplicitAny: each test knows what its requests carry
type Params = Record<string, any>;

/** In the place of a reply: the connection breaks. */
export const NO_ANSWER = Symbol("no answer");
/** In the place of a reply: the sign-in is not accepted. */
export const SIGNED_OUT = Symbol("signed out");

/** By path, such as "order/list": the JSON of the reply, or a function of the request's parameters that gives it. */
type Replies = Record<string, object | typeof NO_ANSWER | typeof SIGNED_OUT | ((params: Params) => unknown)>;

/**
 * For unit tests: stands in for the network until the test ends, so that requests are really encoded and replies really read.
 * `replies` can be changed on the way. A request without a reply fails the test.
 */
export function fakeBackend(replies: Replies) {
  const requests: { path: string; params: Params }[] = [];
  const unanswered: string[] = [];
  vi.stubGlobal("fetch", async (url: string, { body = "" }: { body?: string }) => {
    const path = url.replace(/^\/backend\/\w+\/|\?.*$/g, "");
    const params = paramsOf(body);
    requests.push({ path, params });
    const found = replies[path];
    if (!found) unanswered.push(path);
    const reply = typeof found === "function" ? await found(params) : found;
    if (!reply || reply === NO_ANSWER) throw new TypeError("Failed to fetch");
    return reply === SIGNED_OUT ? new Response("", { status: 401 }) : new Response(writeJson(reply));
  });
  onTestFinished(() => {
    vi.unstubAllGlobals();
    if (unanswered.length) throw new Error(`no reply for ${unanswered.join(", ")}`);
  });
  return {
    replies,
    requests,
    /** The parameters of every request to a path, the oldest first. */
    sent: (path: string) => requests.filter((request) => request.path === path).map(({ params }) => params),
  };
}

function paramsOf(body: string): Params {
  if (/^[{[]/.test(body)) return readJson(body) as Params;
  return Object.fromEntries(
    [...body.matchAll(/name="([^"]+)"\r\n\r\n(.*?)\r\n--/gs)].map(([, name, text]) => [name, text]),
  );
}
