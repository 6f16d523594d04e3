import { expect, test } from "vitest";
import { PagedList, type RowPage } from "#/common/paged_list";
import { untilEmpty, untilPageCount, untilShort, untilTotalCount } from "./page_readers";

type Row = { id: string | null };
type Reader = (page: number, rows: Row[]) => RowPage<Row>;
const empty: Reader = (_, rows) => untilEmpty(rows);
const pages =
  (totalPage: number | null): Reader =>
  (page, rows) =>
    untilPageCount(page, rows, { totalPage });

// A letter is a row with that id, "-" one without. Beyond its pages, the backend repeats the last.
test.each<[string, Reader, string[], string, number]>([
  ["an empty page", empty, ["ab", "c", ""], "abc", 3],
  ["a repeated page", empty, ["ab", "c"], "abc", 3],
  ["a page that is repeated in another order", empty, ["ab", "cd", "dc", "e"], "abcd", 3],
  ["an empty page, not at one that only begins and ends like another", empty, ["-a-", "-b-", ""], "-a--b-", 3],
  ["a repeated page without ids", empty, ["--", "-"], "---", 3],
  ["an empty page, not at rows that new ones have pushed down", empty, ["ab", "cd", "bc", "de", ""], "abcde", 5],
  ["an empty page, with all rows of one reply", empty, ["aa--", "a-", ""], "aa---", 3],
  ["an empty page, not at one that was filtered", (_, all) => ({ ...untilEmpty(all), rows: [] }), ["a", "b"], "", 3],
  ["the page count", pages(2), ["ab", "c", "d"], "abc", 2],
  ["an empty page before the page count", pages(9), ["ab", ""], "ab", 2],
  ["an empty page without a page count", pages(null), ["ab", "c", ""], "abc", 3],
  ["the total count", (_, rows) => untilTotalCount(rows, 3), ["ab", "c", "d"], "abc", 2],
  ["a short page", (_, rows) => untilShort(rows, 2), ["ab", "c", "d"], "abc", 2],
])("a list ends at %s", async (_, read, replies, shown, requests) => {
  let asked = 0;
  const list = new PagedList(
    async (page) => {
      asked++;
      const rows = [...replies[Math.min(page, replies.length) - 1]!].map((id) => ({ id: id === "-" ? null : id }));
      return read(page, rows);
    },
    (row) => row.id,
  );
  for (let i = 0; i < 10; i++) await list.loadMore();
  expect([list.rows.map(({ id }) => id ?? "-").join(""), asked, list.status]).toEqual([shown, requests, "end"]);
});
