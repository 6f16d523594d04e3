import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { RequestFailed } from "#/utils/request_failed";
import { pagesOf, type ReportQuestion, ReportState } from "./report_state";

const on = (day: string) => ({ begin: day, end: day });
const FIRST: ReportQuestion = { store: null, ...on("2024-03-01"), isToday: false };

/** Two requests that answer with the day that they were asked for, unless they are among `failing`. */
function reportWith(failing: string[]) {
  return new ReportState(FIRST, {
    refused: async ({ begin }) => (failing.includes("refused") ? null : begin),
    async lost({ begin }) {
      if (failing.includes("lost")) throw new RequestFailed("offline");
      return begin;
    },
  });
}

beforeEach(() => signInAs(HEAD_OFFICE));

test("figures never stand under another question than their own", async () => {
  const failing = ["refused", "lost"];
  const report = reportWith(failing);
  await report.ask();
  expect([report.answers, report.hasFailed]).toEqual([null, true]);

  failing.length = 0;
  await report.ask();
  failing.push("refused", "lost");
  await report.ask(on("2024-03-02"));
  expect([report.question, report.asked, report.hasFailed]).toEqual([FIRST, FIRST, false]);
  expect(report.answers).toEqual({ refused: "2024-03-01", lost: "2024-03-01" });

  failing.pop();
  await report.ask(on("2024-03-03"));
  expect([report.question.begin, report.hasFailed]).toEqual(["2024-03-03", true]);
  expect(report.answers).toEqual({ refused: null, lost: "2024-03-03" });
});

test("a pull of which a part fails keeps that part's figures", async () => {
  const failing: string[] = [];
  const report = reportWith(failing);
  await report.ask();
  failing.push("refused");
  await report.ask();
  expect([report.answers, report.hasFailed]).toEqual([{ refused: "2024-03-01", lost: "2024-03-01" }, false]);
});

test("only the latest question is answered, and it shows with its answer", async () => {
  const waiting: (() => void)[] = [];
  const report = new ReportState(FIRST, {
    day: ({ begin }) => new Promise<string>((resolve) => waiting.push(() => resolve(begin))),
  });
  const first = report.ask();
  waiting[0]!();
  await first;
  const [overtaken, latest] = [report.ask(on("2024-03-02")), report.ask(on("2024-03-03"))];
  expect(report.question).toEqual(FIRST);
  waiting[2]!();
  await latest;
  waiting[1]!();
  await overtaken;
  expect([report.question.begin, report.answers, report.busy]).toEqual(["2024-03-03", { day: "2024-03-03" }, false]);
});

test("each answer is drawn as it comes, and one that the page does not draw cannot fail it", async () => {
  const waiting: ((answer: string | null) => void)[] = [];
  const wait = () => new Promise<string | null>((resolve) => waiting.push(resolve));
  const report = new ReportState(FIRST, { a: wait, b: wait, stores: wait }, () => ["stores"]);
  const answer = async (value: string | null) => {
    waiting.shift()!(value);
    await new Promise((resolve) => setTimeout(resolve, 200));
    return [report.question.begin, ...Object.values(report.answers!), report.hasFailed];
  };
  void report.ask();
  expect(await answer("a1")).toEqual(["2024-03-01", "a1", null, null, false]);
  await answer("b1");
  expect(await answer(null)).toEqual(["2024-03-01", "a1", "b1", null, false]);

  void report.ask();
  expect(await answer("a2")).toEqual(["2024-03-01", "a2", "b1", null, false]);
  await answer("b2");
  await answer(null);

  void report.ask(on("2024-03-02"));
  expect(await answer("a3")).toEqual(["2024-03-02", "a3", null, null, false]);
  expect(await answer(null)).toEqual(["2024-03-02", "a3", null, null, true]);
});

test("the earlier day comes first, and the head office is no store", async () => {
  const report = reportWith([]);
  await report.ask({ begin: "2024-03-10", end: "2024-03-04", store: new MerchantList({ merchantCode: "H" }) });
  expect(report.question).toMatchObject({ begin: "2024-03-04", end: "2024-03-10", store: null });
});

test("until another period is chosen, a report is that of the present day", async () => {
  vi.useFakeTimers({ now: new Date(2024, 2, 1, 23), toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const failing: string[] = [];
  const report = reportWith(failing);
  await report.ask();
  vi.setSystemTime(new Date(2024, 2, 2, 8));
  failing.push("refused", "lost");
  await report.ask();
  expect([report.question.begin, report.answers, report.hasFailed]).toEqual(["2024-03-02", null, true]);
  failing.length = 0;
  await report.ask({ begin: "2024-03-01" });
  vi.setSystemTime(new Date(2024, 2, 3, 8));
  await report.ask({ store: null });
  expect(report.question).toMatchObject({ begin: "2024-03-01", end: "2024-03-02" });
});

test("a list's first page is requested once, and again at a pull", async () => {
  const asked: number[] = [];
  const { list } = (await pagesOf(async (page) => ({ rows: [asked.push(page)], more: true })))!;
  await list.load();
  await list.loadMore();
  await list.load();
  expect(asked).toEqual([1, 2, 1]);
});
