import { expect, onTestFinished, test, vi } from "vitest";
import { isActingSince } from "#/utils/guarded";
import { RequestFailed } from "#/utils/request_failed";
import type { RecordList } from "./declaration";
import { RecordListState } from "./record_list_state";

function listOf(more: Partial<Pick<RecordList<string>, "reloadsAlways" | "open">> = {}) {
  const asked: string[] = [];
  const days: string[] = [];
  const list = new RecordListState<string>({
    title: "",
    keyOf: (row) => row,
    card: (no) => ({ no, rows: [] }),
    load: async ({ text, tab, startDate, endDate }, page) => {
      days.push(`${startDate.slice(8)}~${endDate.slice(8)}`);
      asked.push(`${text}/${tab}/${page}`);
      return { rows: [`${text}${page}`], more: true };
    },
    ...more,
  });
  return { list, asked, days };
}

test("typed text joins the next question, but never a further page of the old one", async () => {
  const { list, asked } = listOf();
  await list.search("a");
  await list.type("ab");
  await list.records.loadMore();
  const changed = list.ask({ tab: 1 });
  expect(list.records.rows).toEqual([]);
  await changed;
  await list.type("");
  expect(asked).toEqual(["a/null/1", "a/null/2", "ab/1/1", "/1/1"]);
});

test("every refresh takes the day on which it is made, until the user chooses a period", async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 23), toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const { list, days } = listOf();
  const refresh = () => list.records.reload({ fromTop: true });
  await refresh();
  vi.setSystemTime(new Date(2026, 2, 2, 1));
  await list.records.loadMore();
  await list.change(async () => true);
  const refreshed = refresh();
  expect(list.records.rows).toEqual([]);
  await refreshed;
  await list.ask({ startDate: "2026-03-01", endDate: "2026-03-01" });
  vi.setSystemTime(new Date(2026, 2, 3, 1));
  await refresh();
  await list.ask({ tab: 1 });
  await list.ask({ startDate: "2026-03-03", endDate: "2026-03-03" });
  vi.setSystemTime(new Date(2026, 2, 4, 1));
  await refresh();
  const moves = ["01~01", "01~01", "01~02", "01~02", "02~02", "01~01", "01~01", "01~01", "03~03", "04~04"];
  expect(days).toEqual(moves);
});

test.each([
  ["a page closed without a result", async () => undefined, {}, 0],
  ["the same, in a list that always reloads", async () => undefined, { reloadsAlways: true }, 1],
  ["a refusal", async () => ({ state: "refused" }), {}, 0],
  ["a failed request", () => Promise.reject(new RequestFailed("offline")), {}, 0],
  ["an unknown outcome", async () => ({ state: "unknown" }), {}, 1],
  ["a success", async () => true, {}, 1],
])("reloads after %s", async (_, run, more, reloads) => {
  const { list, asked } = listOf(more);
  await Promise.all([list.press({ label: "", run }), list.press({ label: "", run })]);
  expect(asked).toHaveLength(reloads);
});

test("no record opens while a button's change is under way, and the page is held until the list shows its outcome", async () => {
  const open = vi.fn();
  const { list } = listOf({ open });
  const reload = vi.spyOn(list.records, "reload").mockReturnValue(new Promise(() => {}));
  let answer = (_: true) => {};
  void list.press({ label: "", run: () => new Promise((resolve) => (answer = resolve)) });
  await list.open("a");
  expect([open.mock.calls.length, isActingSince(0)]).toEqual([0, true]);
  answer(true);
  await vi.waitFor(() => expect(reload).toHaveBeenCalled());
  expect(isActingSince(0)).toBe(true);
});
