import { expect, test } from "vitest";
import { masked } from "#/overlay/loading_mask";
import { countChange } from "#/utils/changes";
import { RequestFailed } from "#/utils/request_failed";
import { Loaded, LoadedFigures } from "./loaded";

function asking(Kind = Loaded<number>) {
  const requests: { resolve: (value: number | null) => void; reject: (error: Error) => void }[] = [];
  const loaded = new Kind(() => new Promise((resolve, reject) => requests.push({ resolve, reject })));
  return { loaded, requests, shown: () => [loaded.status, loaded.value] };
}

test("a late response or failure does not replace the latest one", async () => {
  const { loaded, requests, shown } = asking();
  const results = Promise.all([loaded.load(), loaded.load(), loaded.load()]);
  requests[2]!.resolve(0);
  requests[1]!.reject(new RequestFailed("offline"));
  requests[0]!.resolve(1);
  expect(await results).toEqual([null, null, 0]);
  expect(shown()).toEqual(["there", 0]);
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

test.each([
  ["a mere visit keeps the value", Loaded, false, 0, ["there", 1]],
  ["a change covers the value meanwhile, and then drops it", Loaded, true, 1, ["failed", null]],
  ["a change drops figures without covering them", LoadedFigures, true, 0, ["failed", null]],
])("a reload that fails after %s", async (_, Kind, isChanged, masks, after) => {
  const { loaded, requests, shown } = asking(Kind<number>);
  loaded.set(1);
  if (isChanged) countChange();
  const reloaded = loaded.reload();
  expect(masked.value).toBe(masks);
  requests[0]!.reject(new RequestFailed("offline"));
  await reloaded;
  expect(shown()).toEqual(after);
});

test("a bug ends the loading and reaches the caller", async () => {
  const { loaded, requests, shown } = asking();
  const result = loaded.load();
  requests[0]!.reject(new TypeError("bug"));
  await expect(result).rejects.toThrow("bug");
  expect(shown()).toEqual(["failed", null]);
});
