// @vitest-environment happy-dom
import { expect, test } from "vitest";
import { masked } from "#/overlay/loading_mask";
import { open } from "#/overlay/stack";
import { countChange } from "#/utils/changes";
import { RequestFailed } from "#/utils/request_failed";
import { Loaded, LoadedFigures } from "./loaded";

/**
 * Each call of `ask` leaves its `resolve` and `reject` in `requests`, so a test can settle the
 * calls in any order.
 */
function asking(Kind = Loaded<number>) {
  const requests: { resolve: (value: number | null) => void; reject: (error: Error) => void }[] = [];
  const loaded = new Kind(() => new Promise((resolve, reject) => requests.push({ resolve, reject })));
  return { loaded, requests, shown: () => [loaded.status, loaded.value] };
}

test("a late response or failure does not replace the latest one", async () => {
  const { loaded, requests, shown } = asking();
  // Three turns are taken and only the third may fill the value. The other two give null, even the
  // one whose `RequestFailed` is swallowed. The winning answer is 0, which must count as a value
  // and not as a missing one.
  const results = Promise.all([loaded.load(), loaded.load(), loaded.load()]);
  requests[2]!.resolve(0);
  requests[1]!.reject(new RequestFailed("offline"));
  requests[0]!.resolve(1);
  expect(await results).toEqual([null, null, 0]);
  expect(shown()).toEqual(["there", 0]);
});

test("a late response does not replace what was set meanwhile", async () => {
  const { loaded, requests, shown } = asking();
  const late = loaded.load();
  // `set` takes a turn of its own, which makes the pending request an overtaken one.
  loaded.set(1);
  requests[0]!.resolve(0);
  expect([await late, ...shown()]).toEqual([null, "there", 1]);
});

test("a failed reload keeps the value; a changed question drops it at once", async () => {
  const { loaded, requests, shown } = asking();
  loaded.set(1);
  const refreshed = loaded.reload();
  expect(shown()).toEqual(["there", 1]);
  requests[0]!.reject(new RequestFailed("offline"));
  expect(await refreshed).toBeNull();
  expect(shown()).toEqual(["there", 1]);

  const changed = loaded.load();
  expect(shown()).toEqual(["loading", null]);
  requests[1]!.resolve(null);
  await changed;
  expect(shown()).toEqual(["failed", null]);
});

// The columns after the name are the class, when a change is counted, the expected `masked` count
// during the reload, and the status and value after it fails. "meanwhile" works because `read`
// notes the count before it asks, so the value that arrives is already outdated.
test.each([
  ["a mere visit keeps the value", Loaded, null, 0, ["there", 1]],
  ["a change covers the value meanwhile, and then drops it", Loaded, "since", 1, ["failed", null]],
  ["a change while the value was read does so too", Loaded, "meanwhile", 1, ["failed", null]],
  ["a change drops figures without covering them", LoadedFigures, "since", 0, ["failed", null]],
])("a reload that fails after %s", async (_, Kind, changed, masks, after) => {
  const { loaded, requests, shown } = asking(Kind<number>);
  const first = loaded.load();
  if (changed === "meanwhile") countChange();
  requests[0]!.resolve(1);
  await first;
  if (changed === "since") countChange();
  // The reload starts under the dialog, but its mask belongs to the page below, so closing the
  // dialog must leave the mask in place.
  const [, dialog] = (["page", "dialog"] as const).map((look) => open({ look, name: look, draw: () => null }));
  const reloaded = loaded.reload();
  dialog!.close(); // in which the change was made
  expect(masked.value).toBe(masks);
  requests[1]!.reject(new RequestFailed("offline"));
  await reloaded;
  expect(shown()).toEqual(after);
});

test("a bug ends the loading and reaches the caller", async () => {
  const { loaded, requests, shown } = asking();
  const result = loaded.load();
  requests[0]!.reject(new TypeError("bug"));
  // `read` marks the failure in its `finally` and still lets the error through, so the status does
  // not stay at "loading".
  await expect(result).rejects.toThrow("bug");
  expect(shown()).toEqual(["failed", null]);
});
