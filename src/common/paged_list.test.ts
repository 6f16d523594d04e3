import { expect, test } from "vitest";
import { PagedList, type RowPage } from "./paged_list";

test("a list grows page by page; a failed page is asked for again, an overtaken answer dropped", async () => {
  const asked: number[] = [];
  const answers: ((answer: RowPage<string> | null | Error) => void)[] = [];
  const list = new PagedList<string>((page) => {
    asked.push(page);
    return new Promise((resolve, reject) => {
      answers.push((answer) => (answer instanceof Error ? reject(answer) : resolve(answer)));
    });
  });
  const old = list.refresh();
  const current = list.refresh();
  answers[1]!({ rows: ["a"], more: true });
  await current;
  answers[0]!({ rows: ["x"], more: false });
  await old;
  expect([list.rows, list.status]).toEqual([["a"], "idle"]);

  const lost = list.loadMore();
  void list.loadMore(); // one at a time
  answers[2]!(new Error("offline"));
  await expect(lost).rejects.toThrow("offline");
  expect(list.status).toBe("failed");

  const again = list.loadMore();
  answers[3]!({ rows: ["a", "b"], more: false }); // a newer row has pushed "a" on to this page
  await again;
  await list.loadMore();
  expect(asked).toEqual([1, 1, 2, 2]);
  expect([list.rows, list.status]).toEqual([["a", "b"], "end"]);
});

test("a row that changed is asked for anew with all others in view", async () => {
  let names = ["a", "b", "c", "d", "e"];
  const list = new PagedList(async (page) => ({ rows: names.slice(page * 2 - 2, page * 2), more: page < 3, total: 5 }));
  await list.refresh();
  await list.loadMore();
  names = ["a", "B", "d", "e"];
  await list.reload();
  expect([list.rows, list.status, list.refreshes]).toEqual([["a", "B", "d", "e"], "idle", 1]);
});

test("when a list fails to begin anew, the next try begins it anew", async () => {
  const answers = [["a"], null, ["b"]];
  const list = new PagedList(async () => {
    const rows = answers.shift();
    return rows ? { rows, more: true } : null;
  });
  await list.refresh();
  await list.refresh();
  expect([list.rows, list.status]).toEqual([["a"], "failed"]);
  await list.loadMore();
  expect(list.rows).toEqual(["b"]);
});
