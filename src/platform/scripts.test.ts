// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from "vitest";
import { RequestFailed } from "#/utils/request_failed";
import { importFetched } from "./scripts";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each<[string, () => Promise<Response>]>([
  ["hangs", () => new Promise(() => {})],
  ["is refused", () => Promise.reject(new TypeError("Failed to fetch"))],
  ["is not there", async () => new Response("", { status: 503 })],
])("a script that %s is never left to the browser, and is asked for again at the next try", async (how, answer) => {
  vi.useFakeTimers();
  const asked: string[] = [];
  let reply = answer;
  vi.stubGlobal("fetch", (url: string) => {
    asked.push(url);
    return url.includes("page") ? reply() : Promise.resolve(new Response("code"));
  });
  const load = vi.fn(async () => "page");
  const files = [`${how}/page.js`, `${how}/shared.js`];

  const first = expect(importFetched(load, files)).rejects.toThrow(RequestFailed);
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  expect(load).not.toHaveBeenCalled();

  reply = async () => new Response("code");
  expect(await importFetched(load, files)).toBe("page");
  expect(asked).toEqual([...files, files[0]].map((file) => `/${file}`));
});
