// @vitest-environment happy-dom
// @vitest-environment-options {"settings":{"handleDisabledFileLoadingAsSuccess":true}}
import { afterEach, expect, test, vi } from "vitest";
import { RequestFailed } from "#/utils/request_failed";
import { AppUpdated, importFetched } from "./scripts";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each<[string, () => Promise<Response>]>([
  ["hangs", () => new Promise(() => {})],
  ["is refused", () => Promise.reject(new TypeError("Failed to fetch"))],
  ["is not there", async () => new Response("", { status: 503 })],
  ["gives way to a notice", async () => new Response("<!doctype html>")],
])("a script that %s is never left to the browser, and is asked for again at the next try", async (how, answer) => {
  vi.useFakeTimers();
  const asked: string[] = [];
  let reply = answer;
  vi.stubGlobal("fetch", (url: string) => {
    asked.push(url);
    return url.includes("page") ? reply() : Promise.resolve(new Response("code"));
  });
  const load = vi.fn(async () => "page");
  // The case's name makes the addresses unique, because `fetched` outlives a test and would skip
  // files that an earlier case had loaded.
  const files = [`${how}/page.js`, `${how}/shared.js`];

  // The expectation is attached before the clock moves, so the rejection is already handled when
  // it comes. The advance lets the hanging request run into its time limit.
  const first = expect(importFetched(load, files)).rejects.toThrow(RequestFailed);
  await vi.advanceTimersByTimeAsync(30_000);
  await first;
  expect(load).not.toHaveBeenCalled();

  asked.splice(0);
  reply = async () => new Response("code");
  expect(await importFetched(load, files)).toBe("page");
  // Only the failed file is fetched anew: `once` forgets a failure, while `shared.js` stays in
  // `fetched`.
  expect(asked).toEqual([`/${files[0]}`]);
});

// An update shows as the same title with another module script. A different title means a foreign
// page, whatever its script.
test.each([
  ["this app with other files", "<title>App</title><script type=module src=/new.js></script>", true],
  ["this app as it was", "<title>App</title><script type=module src=/old.js></script>", false],
  ["another page", "<title>Wi-Fi</title><script type=module src=/new.js></script>", false],
])("a file is gone, and the start page is %s", async (name, startPage, isUpdated) => {
  document.head.innerHTML = "<title>App</title><script type=module src=/old.js></script>";
  const file = `${name}.css`;
  // The 404 makes `fetchFile` throw `Gone`, which leads `isUpdated` to request the start page;
  // that request gets the other answer.
  vi.stubGlobal("fetch", async (url: string) =>
    url.endsWith(file) ? new Response("", { status: 404 }) : new Response(startPage),
  );
  const error = await importFetched(async () => "page", [file]).catch((reason) => reason);
  // `AppUpdated` extends `RequestFailed`, so the first value is true in each case and the second
  // tells them apart.
  expect([error instanceof RequestFailed, error instanceof AppUpdated]).toEqual([true, isUpdated]);
});
