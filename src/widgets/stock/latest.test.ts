/*
 * Runs `LatestCheck` behind an `ActionRunner`, the way a button on a document's page does. A fake
 * till keeps the stored document, the one held on the page and the list of what was sent. A test
 * overwrites `stored` to play another till, or `held` to play the user's typing, then presses and
 * compares the outcome. The last test checks `isRowCurrent` against a paged list instead.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { RowPage } from "#/common/paged_list";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { log } from "#/utils/log_util";
import { RequestFailed } from "#/utils/request_failed";
import type { ListQuery, RecordList } from "#/widgets/record_list/declaration";
import { ActionRunner } from "./buttons";
import { type Content, isRowCurrent, LatestCheck } from "./latest";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
vi.mock("#/utils/log_util", () => ({ log: vi.fn() }));
// After the reset every mock returns undefined. A `confirm` that a test has not prepared therefore
// counts as a no.
beforeEach(() => void vi.resetAllMocks());

const [DRAFT, SUBMITTED, AUDITED] = [0, 1, 2];
const paper = (status: number | null, ...counts: number[]): Content => ({
  status,
  head: { supplier: "鹭岛酒水", operator: null },
  lines: counts.map((count, i) => [`69${i}`, count, count * 1.005]),
});

/** A till that has opened `stored`, which another till can change. */
function till(stored: Content) {
  const sent: Content[] = [];
  const till = { stored, held: stored, sent };
  const latest = new LatestCheck<Content>({
    read: async () => till.stored,
    contentOf: (document) => document,
    held: () => till.held,
    // `saw` has to follow the new `held`, as `Shown.show` demands, so that the next press compares
    // with what is now displayed.
    show: (document) => {
      till.held = document;
      latest.saw(document);
    },
  });
  latest.saw(stored);
  const runner = new ActionRunner(async () => {});
  const press = async (removes = false, isLost = false) => {
    const { state } = await runner.press({
      label: "提交",
      isCurrent: (isRepeated) => latest.isCurrent({ removes, isRepeated, fits: ({ status }) => status !== AUDITED }),
      async run() {
        // Recorded before the error is thrown: a lost response stands for a request that did go
        // out.
        sent.push(till.held);
        if (isLost) throw new RequestFailed("offline");
        return true;
      },
    });
    return state;
  };
  // `Object.assign` returns the same object that the closures above read, so a test's assignment
  // to `stored` or `held` takes effect at the next press.
  return Object.assign(till, { press, latest });
}

test("what another till has changed is shown, and sent only with the next press", async () => {
  const here = till(paper(DRAFT, 1));
  here.stored = paper(DRAFT, 25);
  expect(await here.press()).toBe("changed");
  expect(here.sent).toEqual([]);
  expect(showAgreeDialog).toHaveBeenCalledWith(expect.objectContaining({ title: "单据有变化" }));
  expect(log).toHaveBeenCalledWith(expect.anything(), "lines");
  expect(await here.press()).toBe("done");
  expect(here.sent).toEqual([paper(DRAFT, 25)]);

  // `fits` refuses AUDITED even once the page has shown that status, so the second press is
  // stopped as well and the count of sent documents stays at 1.
  here.stored = paper(AUDITED, 25);
  expect([await here.press(), await here.press(), here.sent.length]).toEqual(["changed", "changed", 1]);
});

const OPENED = paper(DRAFT, 1, 2);
const FIRST = OPENED.lines[0]!;
// A status change alone leaves the lines and head equal to the page's, which is `ours`: a write
// still goes out, but a deletion shows the document first.
test.each<[string, string, string, Partial<Content>]>([
  ["nothing", "done", "done", {}],
  ["only the status", "done", "changed", { status: SUBMITTED }],
  ["the supplier", "changed", "changed", { head: { supplier: "海晟粮油", operator: null } }],
  ["the goods of a line", "changed", "changed", { lines: [FIRST, ["697", 2, 2.01]] }],
  ["a price", "changed", "changed", { lines: [FIRST, ["691", 2, 1.8]] }],
  ["the number of lines", "changed", "changed", { lines: [FIRST] }],
])("another till has changed %s: a write is %s, a deletion %s", async (_, write, deletion, change) => {
  const press = (isDeletion: boolean) =>
    Object.assign(till(OPENED), { stored: { ...OPENED, ...change } }).press(isDeletion);
  expect([await press(false), await press(true)]).toEqual([write, deletion]);
});

test("the user's own lines stay, and overwrite another till's only when the user says so", async () => {
  const here = till(paper(DRAFT, 1, 2));
  here.held = paper(DRAFT, 1, 3);
  here.stored = paper(DRAFT, 25, 2);
  // The refusal leaves `seen` untouched, so the second press finds the same conflict and asks
  // again.
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  expect([await here.press(), here.sent.length]).toEqual(["changed", 0]);
  expect([await here.press(), here.sent]).toEqual(["done", [paper(DRAFT, 1, 3)]]);
});

// The first press takes over only the new status into `seen`. In the second row the stored count
// 25 still differs from both the seen 1 and the held 3, so the next press asks, and the unprepared
// `confirm` declines.
test.each([
  ["still allows the action", SUBMITTED, 1, ["changed", "done"]],
  ["still does, and another till's lines, which need a question", SUBMITTED, 25, ["changed", "changed"]],
  ["no longer does", AUDITED, 1, ["changed", "changed"]],
])("own lines stay when the document has another status, which %s", async (_, status, count, outcomes) => {
  const here = till(paper(DRAFT, 1));
  here.held = paper(DRAFT, 3);
  here.stored = paper(status, count);
  expect([await here.press(), await here.press()]).toEqual(outcomes);
  expect(here.held).toEqual(paper(DRAFT, 3));
});

test("nothing is asked after a lost response, a write of one's own, or where a reply lacks a key", async () => {
  const here = till(paper(DRAFT, 1));
  here.held = paper(DRAFT, 3);
  here.stored = paper(SUBMITTED, 3);
  expect(await here.press()).toBe("done");

  here.latest.sent();
  // 3.02 is within a cent of the 3.015 sent, and the operator was blank before, so neither counts
  // as a change.
  here.stored = { ...paper(DRAFT), head: { supplier: "鹭岛酒水", operator: "王芳" }, lines: [["690", 3, 3.02]] };
  expect(await here.press()).toBe("done");
  here.stored = { status: null, head: {}, lines: [["690", 3]] };
  expect(await here.press()).toBe("done");
  expect([confirm, showAgreeDialog].map((dialog) => vi.mocked(dialog).mock.calls.length)).toEqual([0, 0]);
});

test("a second press after a lost response shows what the first has done, and does not deny it", async () => {
  const here = till(paper(SUBMITTED, 6));
  here.held = paper(SUBMITTED, 5);
  // The runner now knows of an attempt with an unknown outcome. The next check must receive
  // `isRepeated`, or the edited page would keep its 5 as `movedOn` instead of showing the stored
  // document.
  expect(await here.press(false, true)).toBe("unknown");
  // The backend has worked out the amounts anew.
  here.stored = { ...paper(AUDITED, 5), lines: [["690", 5, 4.2]] };
  vi.mocked(showAgreeDialog).mockResolvedValueOnce(false);
  expect(await here.press()).toBe("changed");
  expect([here.held, here.sent.length]).toEqual([here.stored, 1]);
  // `LatestCheck` answers this case with a toast, so the single dialog is not the notice that
  // nothing was done.
  expect(showAgreeDialog).toHaveBeenCalledTimes(1);
});

test("a deletion names what has changed once, and a document that cannot be read is left alone", async () => {
  for (const status of [DRAFT, SUBMITTED]) {
    const here = till(paper(DRAFT, 1));
    here.held = paper(DRAFT, 3);
    here.stored = paper(status, 25);
    // A stopped deletion keeps the user's lines but takes the whole stored document as seen, so
    // the second press finds nothing new.
    expect([await here.press(true), await here.press(true)]).toEqual(["changed", "done"]);
  }

  const run = vi.fn();
  const isCurrent = () => Promise.reject(new RequestFailed("offline"));
  expect(await new ActionRunner(async () => {}).press({ label: "删除", isCurrent, run })).toEqual({ state: "refused" });
  expect(run).not.toHaveBeenCalled();
});

test("a row is looked up in its list, on any page, by its state and total", async () => {
  interface Row {
    no: string;
    status: number;
    amount: number | null;
  }
  const pages: Row[][] = [
    [{ no: "A", status: 1, amount: 46.8 }],
    [
      { no: "B", status: 1, amount: 3927.3 },
      { no: "C", status: 1, amount: null },
    ],
  ];
  const list = {
    load: async (_: ListQuery, page: number): Promise<RowPage<Row>> => ({
      rows: pages[page - 1] ?? [],
      more: !!pages[page - 1],
    }),
    keyOf: ({ no }: Row) => no,
  };
  // The row on screen always has 46.8. B differs with 3927.3, while C's null amount tells nothing
  // and passes.
  const isCurrent = (no: string, from: Pick<RecordList<Row>, "load" | "keyOf"> = list) =>
    isRowCurrent(from, {} as ListQuery, { no, status: 1, amount: 46.8 }, ["status", "amount"])();
  expect(await Promise.all(["A", "B", "C", "gone"].map((no) => isCurrent(no)))).toEqual([true, false, true, false]);
  const refused = { ...list, load: async () => null };
  expect(await isCurrent("A", refused)).toBeNull(); // nothing is sent
});
