/*
 * Runs the web view module against a mocked plugin, with the test playing the shell's part. The
 * mock records calls in `shell.calls` and keeps one listener per event; `asks` fires such a
 * listener, and `since` collects the calls that follow.
 */
import { expect, test, vi } from "vitest";

/**
 * Vitest moves `vi.mock` to the top of the file, so the state that its factory uses has to be
 * hoisted too.
 */
const shell = vi.hoisted(() => ({
  listeners: new Map<string, (data: object) => void>(),
  calls: [] as unknown[][],
  launches: true,
}));
vi.mock("@capacitor/core", () => ({
  registerPlugin: () => ({
    open: async (page: object) => shell.calls.push(["open", page]),
    close: async () => shell.calls.push(["close"]),
    launch: async ({ value }: { value: string }) => {
      shell.calls.push(["launch", value]);
      return { value: shell.launches };
    },
    answer: async ({ id, value }: { id: number; value: boolean }) => shell.calls.push(["answer", id, value]),
    addListener: async (event: string, listener: (data: object) => void) => {
      shell.listeners.set(event, listener);
      return { remove: async () => shell.listeners.delete(event) };
    },
  }),
}));
const { open } = await import("./web_view");

const PLACE = { noCache: false, left: 0, top: 47, width: 375, height: 765, hiddenTop: 56 };
/**
 * Returns soon after the first call. A request that leads to two, such as "launch" and then
 * "answer", needs a `waitFor` of its own.
 */
const since = async (act: () => unknown) => {
  shell.calls = [];
  await act();
  await vi.waitFor(() => expect(shell.calls.length).toBeGreaterThan(0));
  await Promise.resolve();
  return shell.calls;
};
const asks = (event: string, id: number, value: string) => () => shell.listeners.get(event)!({ id, value });

test("the shell's view asks where it may go, and leaves with its listeners", async () => {
  const view = await open({ url: "https://open.example/auth", ...PLACE }, () => {});
  expect(shell.calls).toEqual([["open", { url: "https://open.example/auth", ...PLACE }]]);

  expect(await since(asks("navigation", 1, "https://pay.example"))).toEqual([["answer", 1, true]]);
  expect(await since(asks("navigation", 2, "file:///card.txt"))).toEqual([["answer", 2, false]]);
  await since(asks("navigation", 3, "weixin://dl"));
  await vi.waitFor(() =>
    expect(shell.calls).toEqual([
      ["launch", "weixin://dl"],
      ["answer", 3, false],
    ]),
  );
  // With no app to take the address, `staysInside` turns the failed launch into true: the view
  // loads it itself.
  shell.launches = false;
  await since(asks("navigation", 4, "nobody://x"));
  await vi.waitFor(() => expect(shell.calls[1]).toEqual(["answer", 4, true]));
  expect(await since(asks("permission", 5, "https://pay.example"))).toEqual([["answer", 5, false]]);

  // A second page opens before the first has closed.
  shell.calls = [];
  const next = open({ url: "https://open.example/help", ...PLACE }, () => {});
  // Both this `close` and the second `open` close the first view. They share its `closed` promise,
  // so "close" is recorded once.
  await Promise.all([view.close(), next]);
  expect(shell.calls.map(([call]) => call)).toEqual(["close", "open"]);
  await (await next).close();
  expect(shell.listeners.size).toBe(0);
});
