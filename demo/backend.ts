import type { IncomingMessage, ServerResponse } from "node:http";
import { readJson, writeJson } from "#/utils/json";
import { type Answers, BACKENDS, type Backend, failed, HANG_UP, type Question, refused } from "./answer";
import { photoAt } from "./data/photos";
import { pageAt } from "./pages";
import { handlePanel } from "./panel/panel";
import { pictureAt } from "./pictures";
import { cateringSignerOf, gatewaySignerOf, signerOf } from "./signatures";

/** Every feature answers in a file of its own. */
const features = import.meta.glob<{ default: Answers }>(["./answers/*.ts", "!**/*.test.ts"], { eager: true });
export const answers: Answers = {};
for (const [file, feature] of Object.entries(features)) {
  for (const [name, answer] of Object.entries(feature.default)) {
    if (name in answers) throw new Error(`${file} answers "${name}" a second time`);
    answers[name] = answer;
  }
}

/** The requests that had no answer here, or whose answer threw. Journeys fail on them. */
export const faults: string[] = [];
function fault(text: string) {
  console.error(text);
  if (faults.length < 100) faults.push(text);
}

const PREFIX = "/backend/";

/** Answers a request to one of the backends; false: it is none. */
export async function handle(request: IncomingMessage, response: ServerResponse): Promise<boolean> {
  const url = new URL(request.url ?? "", "http://localhost");
  const { pathname, searchParams } = url;
  if (!pathname.startsWith(PREFIX)) return false;
  if (/^\/backend\/panel(\/|$)/.test(pathname)) {
    await handlePanel(request, response, url, await textOf(request));
    return true;
  }
  const [, backend = "", path = ""] = /^([^/]*)\/+(.*)$/.exec(pathname.slice(PREFIX.length)) ?? [];

  if (backend === "pages") {
    const html = pageAt(path);
    response.writeHead(html ? 200 : 404, { "content-type": "text/html; charset=utf-8" }).end(html ?? "没有这个页面");
    return true;
  }
  if (backend === "pictures") {
    const picture = pictureAt(path);
    response.writeHead(picture ? 200 : 404, { "content-type": "image/svg+xml", "cache-control": "max-age=3600" });
    response.end(picture);
    return true;
  }
  if (backend === "photos") {
    const photo = photoAt(path);
    response.writeHead(photo ? 200 : 404, { "content-type": "image/jpeg" }).end(photo);
    return true;
  }
  if (!BACKENDS.includes(backend as Backend)) {
    response.writeHead(404).end();
    return true;
  }
  const body = await textOf(request);
  let reply: unknown;
  try {
    const params = request.method === "GET" ? Object.fromEntries(searchParams) : parametersOf(request, body);
    reply = answer(request, backend as Backend, path, params, body);
  } catch (error) {
    fault(`${backend} ${path}: ${error instanceof Error ? error.stack : error}`);
    response.writeHead(500).end();
    return true;
  }
  response.writeHead(200, { "content-type": "application/json; charset=utf-8" });
  // The head goes out first: a browser silently repeats a request whose connection closed before any response.
  if (reply === HANG_UP) response.write(" ", () => response.destroy());
  else response.end(writeJson(reply));
  return true;
}

function answer(request: IncomingMessage, backend: Backend, path: string, params: Question["params"], body: string) {
  const no = backend === "catering" ? refused : failed;
  const found = answers[`${backend} ${path}`];
  if (!found) {
    fault(`no answer for ${backend} ${path}`);
    return no("接口不存在");
  }
  const { signedWith, answer } = typeof found === "function" ? { signedWith: "key" as const, answer: found } : found;
  const isUnsigned = signedWith === "optional" && !("sign" in params) && !("key" in params);
  if (signedWith === "none" || isUnsigned) return answer({ params } as Question);
  let account: Question["account"] | undefined;
  if (request.headers["client-sign"]) account = cateringSignerOf(request.headers, body);
  else if (backend === "gateway") account = gatewaySignerOf(request.headers, params.head, params.body);
  else if (backend !== "catering") {
    account = signerOf(params, signedWith === "clientKey" ? signedWith : "key");
    if (signedWith === "eitherKey") account ??= signerOf(params, "clientKey");
  }
  return account ? answer({ params, account, origin: `http://${request.headers.host}` }) : no("签名错误");
}

async function textOf(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  return Buffer.concat(chunks).toString("utf8");
}

function parametersOf(request: IncomingMessage, body: string): Question["params"] {
  const type = request.headers["content-type"] ?? "";
  if (type.startsWith("application/json")) return readJson(body) as Question["params"];
  const boundary = /^multipart\/form-data; boundary=(.+)$/.exec(type)?.[1];
  if (!boundary) throw new Error(`unexpected content type ${type}`);
  const parts = body.split(`--${boundary}`).slice(1, -1);
  return Object.fromEntries(
    parts.map((part) => {
      const [, name, text] =
        /^\r\ncontent-disposition: form-data; name="([^"]*)"\r\n\r\n([\s\S]*)\r\n$/i.exec(part) ?? [];
      if (name === undefined) throw new Error("a part of the form cannot be read");
      return [name, text];
    }),
  );
}
