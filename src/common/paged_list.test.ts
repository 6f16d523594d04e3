/*
 * Drives a `PagedList` with answers that are held back, rejected or sliced from an array, then
 * compares its rows, its status and often the pages it asked for. Where the order of replies
 * matters, promises are settled by hand. Elsewhere `scrolled` supplies a list loaded to some
 * depth, along with a `backend` whose rows and `offline` flag a test may change between calls.
 */
import { expect, test } from "vitest";
import { countChange } from "#/utils/changes";
import { RequestFailed } from "#/utils/request_failed";
import { PagedList, type RowPage } from "./paged_list";

test("a list grows page by page; a bug is thrown and its page asked for again, an overtaken answer dropped", async () => {
  const asked: number[] = [];
  const answers: ((answer: RowPage<string> | null | Error) => void)[] = [];
  const list = new PagedList<string>((page) => {
    asked.push(page);
    return new Promise((resolve, reject) => {
      answers.push((answer) => (answer instanceof Error ? reject(answer) : resolve(answer)));
    });
  });
  const old = list.load();
  const current = list.load();
  answers[1]!({ rows: ["a"], more: true });
  await current;
  answers[0]!({ rows: ["x"], more: false });
  await old;
  expect([list.rows, list.status]).toEqual([["a"], "idle"]);

  // The bug leaves page 2 pending with the status "failed", so the next `loadMore` repeats page 2
  // instead of going on to page 3.
  const lost = list.loadMore();
  void list.loadMore(); // one at a time
  answers[2]!(new TypeError("a bug"));
  await expect(lost).rejects.toThrow("a bug");
  expect(list.status).toBe("failed");

  const again = list.loadMore();
  answers[3]!({ rows: ["a", "b"], more: false }); // a newer row has pushed "a" on to this page
  await again;
  await list.loadMore();
  expect(asked).toEqual([1, 1, 2, 2]);
  expect([list.rows, list.status]).toEqual([["a", "b"], "end"]);
});

/** A list of `count` numbers in pages of ten, scrolled to its end. */
async function scrolled(count: number, pages = count / 10) {
  // The rows are looked up at every request, so replacing `backend.rows` takes effect with the
  // next page. The log is emptied after the scrolling, and tests see only their own requests.
  const backend = { rows: Array.from({ length: count }, (_, i) => i), asked: [] as number[], offline: false };
  const list = new PagedList(async (page) => {
    backend.asked.push(page);
    if (backend.offline) throw new RequestFailed();
    const { rows } = backend;
    return { rows: rows.slice(page * 10 - 10, page * 10), more: page * 10 < rows.length, total: rows.length };
  });
  for (let page = 1; page <= pages; page++) await list.loadMore();
  backend.asked.length = 0;
  return { list, backend };
}

test.each([
  ["deleted on screen", (rows: number[]) => rows.filter((row) => row !== 55)],
  ["deleted above", (rows: number[]) => rows.slice(3)],
  ["added above", (rows: number[]) => [-2, -1, ...rows]],
])("with rows %s, a reload asks for the pages on screen and the others when reached", async (_, change) => {
  const { list, backend } = await scrolled(100);
  // Rows 53 to 55 lie on page 6, which holds rows 50 to 59. Nothing is stale yet, so this only
  // records what is on screen.
  await list.show(53, 55);
  backend.rows = change(backend.rows);
  await list.reload();
  expect(backend.asked).toEqual([6]);
  expect(list.rows).toEqual([...new Set(list.rows)]);
  expect(list.rows).toEqual(expect.arrayContaining(backend.rows.slice(50, 60)));

  // Steps of 4 pass over every page of ten, so stale pages are reloaded as they are reached. With
  // two rows added, `loadMore` then has an eleventh page to fetch.
  for (let first = 0; first < 100; first += 4) await list.show(first, first + 4);
  await list.loadMore();
  expect(backend.asked).toEqual([...new Set(backend.asked)]);
  expect([list.rows, list.status, list.refreshes]).toEqual([backend.rows, "end", 0]);
});

test("a list that has shrunk ends earlier; a failed reload keeps the rows and is not repeated unasked", async () => {
  const { list, backend } = await scrolled(100);
  await list.show(23, 27);
  backend.offline = true;
  await list.reload();
  // Page 3 is stale and on screen, but it is also in the failed request, so scrolling does not ask
  // for it again.
  await list.show(24, 28);
  expect([backend.asked, list.rows.length, list.status]).toEqual([[3], 100, "failed"]);

  Object.assign(backend, { offline: false, rows: backend.rows.slice(0, 25) });
  // Repeats page 3, which now brings rows 20 to 24 and says that no more follow, so pages 4 to 10
  // are cut off.
  await list.loadMore();
  expect([list.rows, list.total, list.status]).toEqual([backend.rows, 25, "end"]);
});

test("a deleted row goes without a request, and the row that moves up in its place is not skipped", async () => {
  const { list, backend } = await scrolled(30, 2);
  backend.rows.splice(4, 1);
  list.remove(4);
  expect([backend.asked, list.rows, list.total]).toEqual([[], backend.rows.slice(0, 19), 29]);
  // Page 2 is asked for again along with page 3: row 20 has moved up to it and would otherwise be
  // missed. Rows 11 to 19 are already held, so only 20 is added there.
  await list.loadMore();
  expect(list.rows).toEqual(backend.rows);
});

test("the rows of another question go at once, and stay away when it fails", async () => {
  const { list, backend } = await scrolled(20);
  backend.offline = true;
  const restarted = list.load();
  expect([list.rows, list.total]).toEqual([[], 0]);
  await restarted;
  expect([list.rows, list.status]).toEqual([[], "failed"]);
});

test("when a list fails to begin anew, the next try begins it anew", async () => {
  const answers = [["a"], null, ["b"]];
  const list = new PagedList(async () => {
    const rows = answers.shift();
    return rows ? { rows, more: true } : null;
  });
  await list.load();
  await list.reload({ fromTop: true });
  expect([list.rows, list.status]).toEqual([["a"], "failed"]);
  // The failed request still means to replace the list, so the result is "b" alone and not "a"
  // followed by "b".
  await list.loadMore();
  expect(list.rows).toEqual(["b"]);
});

test.each([
  ["a mere visit keeps the rows", false, {}, ["old"]],
  ["a change freezes the rows meanwhile, and then drops them", true, {}, []],
  ["a change does so for a pull to refresh too", true, { fromTop: true }, []],
])("a reload that fails after %s", async (_, isChanged, how, rowsLeft) => {
  let answer: string[] | null = ["old"];
  const list = new PagedList(async () => answer && { rows: answer, more: false });
  await list.load();
  if (isChanged) countChange();
  answer = null;
  const reloaded = list.reload(how);
  // Checked before the await, because `isOutdated` is set as the request starts and cleared once
  // it settles.
  expect(list.isOutdated).toBe(isChanged);
  await reloaded;
  expect([list.status, list.rows]).toEqual(["failed", rowsLeft]);

  answer = ["new"];
  await list.loadMore();
  expect([list.rows, list.isOutdated]).toEqual([["new"], false]);
});
