// @vitest-environment happy-dom
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { confirm, showAgreeDialog } from "#/common/widgets/comm_dialog";
import { Goods } from "#/model/goods/goods_list_resp";
import { masked } from "#/overlay/loading_mask";
import { open } from "#/overlay/stack";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { GoodsCart, PRICED_GOODS } from "#/services/stock/goods_cart";
import { signInAs } from "#/testing/sign_in";
import { RequestFailed } from "#/utils/request_failed";
import { type SavedReader, type Step, SubmitFlow } from "./submit_flow";

// Unless a test queues an answer, both dialogs give undefined: `confirm` then counts as declined
// and `showAgreeDialog` as closed.
vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn(), showAgreeDialog: vi.fn() }));
vi.mock("#/router/application", { spy: true });
beforeEach(() => {
  // Drops answers queued with `mockResolvedValueOnce` that a test left unused, as they would
  // answer the dialogs of the next one.
  vi.resetAllMocks();
  signInAs();
});

/**
 * Builds a form with one line, 1 of a at 1.425, and three steps that share one `reply`; by default
 * each succeeds with the number D1. `sent` notes the label and the `saved` that the step was
 * given, so a first 提交 gives "提交 null" and the 审核 after it "审核 D1".
 */
function flowOf(reply: () => Promise<string | null> = async () => "D1", reader?: SavedReader<string>, store = "S1") {
  const cart = new GoodsCart(PRICED_GOODS);
  cart.addOrUpdateGoods(new Goods({ goodsBarcode: "a", stockInCnt: 1, stockInPrice: 1.425 }));
  const sent: string[] = [];
  const step = (label: string, more?: Partial<Step<string>>): Step<string> => ({
    label,
    send(saved) {
      sent.push(`${label} ${saved}`);
      return reply();
    },
    ...more,
  });
  const close = vi.fn();
  // 保存 may be skipped, as no step names it in `after`, but 审核 stays shut until 提交 is done.
  const flow = new SubmitFlow({
    cart,
    steps: [step("保存"), step("提交", { locks: true }), step("审核", { after: "提交", closes: true })],
    list: Routes.stockInRecordListPage,
    close,
    reader,
    // Part of what identifies a new document: equal lines under another `store` make another
    // document.
    parties: () => [store],
  });
  const press = (label: string) => flow.press(flow.steps.find((one) => one.label === label)!);
  const open = () => flow.steps.filter((one) => flow.isOpen(one)).map(({ label }) => label);
  return { flow, cart, sent, close, press, open };
}

test("a step is sent once, ends those before it and hands its number on", async () => {
  const { flow, cart, sent, close, press, open } = flowOf();
  expect(open()).toEqual(["保存", "提交"]);
  await Promise.all([press("提交"), press("提交"), press("保存")]);
  // 保存 was never done, yet it is shut as well, because `isOpen` looks for a completed step from
  // its own place in the list onwards.
  expect([open(), flow.frozen]).toEqual([["审核"], true]);
  await press("审核");
  expect(sent).toEqual(["提交 null", "审核 D1"]);
  expect([close.mock.calls.length, cart.length]).toEqual([1, 0]);
});

test("lines and a header that no step has sent are given up only after a question", async () => {
  const head = { merchantCode: "S1" };
  const reader = { key: "length", head: () => head, read: async () => null, isOpen: () => true } as const;
  const { flow, cart, press } = flowOf(undefined, reader);
  // Gives whether the form may be left and how many questions that took. The user declines each
  // question, so true can only come without one.
  const asked = async () => {
    vi.mocked(confirm).mockClear().mockResolvedValueOnce(false);
    return [await flow.mayLeave(), vi.mocked(confirm).mock.calls.length];
  };
  expect(await asked()).toEqual([false, 1]);
  head.merchantCode = "S2";
  await press("保存");
  expect(await asked()).toEqual([true, 0]);
  head.merchantCode = "S3";
  expect(await asked()).toEqual([false, 1]);
  // Back to the header that was sent, so that the next question is due to the new line alone.
  head.merchantCode = "S2";
  cart.addOrUpdateGoods(new Goods({ goodsBarcode: "b", stockInCnt: 1 }));
  expect(await asked()).toEqual([false, 1]);
});

test("nothing can be changed while a step is under way, and everything again after its refusal", async () => {
  // Receives the resolver of the pending reply, so that the test decides when the step ends.
  let refuse = (_: null) => {};
  const { flow, sent, press, open } = flowOf(() => new Promise((resolve) => (refuse = resolve)));
  const pressed = press("提交");
  // The press may pass several awaits before `send` runs, and only from then on does `refuse`
  // settle the reply.
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  expect(masked.value).toBe(1);
  refuse(null);
  await pressed;
  expect([open(), masked.value, flow.wasSent]).toEqual([["保存", "提交"], 0, false]);
});

test("after a lost response no step is sent without a warning", async () => {
  const { flow, sent, press } = flowOf(() => Promise.reject(new RequestFailed("offline")));
  await press("保存");
  expect(confirm).toHaveBeenCalledWith(expect.any(String), expect.objectContaining({ title: "保存结果未知" }));
  // No step is done, so this rests on `runner.unknown` alone.
  expect(flow.wasSent).toBe(true);
  // Its lines are not given up without a question.
  vi.mocked(confirm).mockResolvedValueOnce(false);
  expect(await flow.mayLeave()).toBe(false);
  // The warning is closed, and then answered with 仍要提交.
  vi.mocked(showAgreeDialog).mockResolvedValueOnce(undefined).mockResolvedValueOnce(false);
  // The lost step was 保存, yet 提交 is held up too: the unknown result concerns the whole form and
  // not one button.
  await press("提交");
  expect(sent).toHaveLength(1);
  await press("提交");
  expect(sent).toHaveLength(2);
});

test("an equal document goes out from another form only after a warning, also after a restart", async () => {
  // A form with the lines a and b, which sets it apart from a plain `flowOf()` with a alone.
  const begin = (reply?: () => Promise<null>, store?: string) => {
    const form = flowOf(reply, undefined, store);
    form.cart.addOrUpdateGoods(new Goods({ goodsBarcode: "b", stockInCnt: 1 }));
    return form;
  };
  await begin(() => Promise.reject(new RequestFailed("offline"))).press("提交");
  signInAs(); // what the app keeps in memory goes with the session
  // The first has fewer lines and the second has the same lines for another store, so neither
  // equals the lost document.
  for (const other of [flowOf(), begin(undefined, "S2")]) {
    await other.press("提交");
    expect([other.sent.length, vi.mocked(showAgreeDialog).mock.calls.length]).toEqual([1, 0]);
  }
  const equal = begin();
  // The order of the lines must not matter when documents are compared.
  equal.cart.setNewGoodsList([...equal.cart.goodsList].reverse());
  vi.mocked(showAgreeDialog).mockResolvedValueOnce(undefined).mockResolvedValueOnce(false);
  await equal.press("提交");
  expect(equal.sent).toHaveLength(0);
  await equal.press("提交");
  // The dialogs stay at the 2 that `equal` caused: once it has gone through, a further equal
  // document brings no warning.
  await begin().press("提交");
  expect([equal.sent.length, vi.mocked(showAgreeDialog).mock.calls.length]).toEqual([1, 2]);
});

test("the list in which a lost entry is looked up reaches back to its day", async () => {
  // Months count from 0, so this is late on 1 March. Only `Date` is faked, and real timers keep
  // running for the code under test.
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 23, 30), toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const visit = vi.mocked(Application.pushForResult).mockResolvedValue(undefined);
  const lost = flowOf(() => Promise.reject(new RequestFailed("offline")));
  await lost.press("提交");
  vi.setSystemTime(new Date(2026, 2, 2, 8));
  // Both the form that lost the entry and a new one with an equal document offer the list, and
  // true opens it. It is 2 March by now, but `since` has to be the day of the loss.
  for (const form of [lost, flowOf()]) {
    vi.mocked(showAgreeDialog).mockResolvedValueOnce(true);
    await form.press("提交");
  }
  const list = [Routes.stockInRecordListPage, { since: "2026-03-01" }];
  expect(visit.mock.calls).toEqual([list, list]);
});

test("a step that reads the document itself is not sent if it finds a change", async () => {
  const { flow, sent, press } = flowOf();
  // Without a reader the flow's own check would let the step pass, so only the step's `isCurrent`
  // can stop it here.
  Object.assign(flow.steps[0]!, { isCurrent: async () => false });
  await press("保存");
  expect(sent).toEqual([]);
});

test.each([
  ["comes back to the lines of the form", false, ["a"]],
  ["signs out there leaves the next cashier no lines", true, []],
])("who opens another document from the list, and %s", async (_, signsOut, lines) => {
  // `visitList` takes the top of the stack for the form and asks it afterwards whether it is still
  // open, so a page has to lie there.
  const form = open({ look: "page", draw: () => null });
  const { cart, press } = flowOf(() => Promise.reject(new RequestFailed("offline")));
  await press("保存");
  vi.mocked(Application.pushForResult).mockImplementationOnce(async () => {
    cart.setNewGoodsList([new Goods({ goodsBarcode: "other", stockInCnt: 1 })]); // all documents of a kind share one cart
    if (!signsOut) return;
    cart.clear();
    // Once the form is closed, `visitList` does not put its snapshot back; otherwise line a would
    // return to the emptied cart.
    form.close();
  });
  vi.mocked(showAgreeDialog).mockResolvedValueOnce(true);
  await press("保存");
  expect(cart.goodsList.map(({ goodsBarcode }) => goodsBarcode)).toEqual(lines);
  form.close();
});

test("between its steps, a new document is compared with what was sent", async () => {
  type Stored = Awaited<ReturnType<SavedReader<string>["read"]>>;
  const [OPEN, BOOKED] = [1, 2];
  const stored = (status: number | null, ...lines: NonNullable<Stored>["lines"]) => ({
    status,
    head: { merchantCode: "S1" },
    lines,
  });
  const dialogs = () => vi.mocked(showAgreeDialog).mock.calls.length + vi.mocked(confirm).mock.calls.length;
  /** Saves 1 a and 2 b, and gives what then happens to the document, here and on another till. */
  const begin = async () => {
    // This equals what was saved, though b comes first here. 1 × 1.425 lies halfway between 1.42
    // and 1.43, and the replies in this test use either amount for an unchanged line.
    const read = vi.fn(async (): Promise<Stored> => stored(OPEN, ["b", 2, 0], ["a", 1, 1.43]));
    const reply = vi.fn(async (): Promise<string | null> => "D1");
    const isOpen = ({ status }: { status: number | null }) => status === OPEN;
    // `saved` is a string, so the key `length` gives 2 for "D1". That is not empty, and so the
    // flow reads the document before its next step.
    const form = flowOf(reply, { key: "length", head: () => ({ merchantCode: "S1" }), read, isOpen });
    form.cart.addOrUpdateGoods(new Goods({ goodsBarcode: "b", stockInCnt: 2 }));
    await form.press("保存");
    // `saved` was still null before the first step, so there was nothing to read.
    expect(read).not.toHaveBeenCalled();
    return { ...form, read, reply };
  };
  // The first line is b, the one added last: its count goes from 2 to 7, which makes 8 with the 1
  // of a.
  const recount = ({ cart }: { cart: GoodsCart<Goods> }) => cart.updateGoods(cart.withCount(cart.goodsList[0]!, 7));

  // Lines in another order, an amount that was rounded up, and replies without some of the keys are no change.
  for (const reply of [stored(null, [null, 2], [null, 1]), { status: OPEN, head: {}, lines: [] }]) {
    const form = await begin();
    await form.press("提交");
    // Replaced only now, so 提交 was checked against the default reply and 审核 is checked against
    // this one. For a reply without lines, `contentOf` fills in those of the form.
    form.read.mockResolvedValue(reply);
    await form.press("审核");
    expect([form.sent, form.close.mock.calls.length, dialogs()]).toEqual([["保存 null", "提交 D1", "审核 D1"], 1, 0]);
  }

  // Another till has counted 500, changed the price or the goods, or has finished the document: the form gives way to the list.
  for (const reply of [
    stored(OPEN, ["a", 500, 712.5], ["b", 2, 0]),
    stored(OPEN, ["a", 1, 1.8], ["b", 2, 0]),
    stored(OPEN, ["c", 1, 1.42], ["b", 2, 0]),
    stored(BOOKED, ["a", 1, 1.42], ["b", 2, 0]),
  ]) {
    // Each reply differs in one respect: 500 × 1.425 = 712.5 keeps the price, 1.8 does not, c has
    // the count and amount of a, and the last has only a status that `isOpen` rejects.
    const form = await begin();
    form.read.mockResolvedValue(reply);
    await form.press("提交");
    expect(showAgreeDialog).toHaveBeenLastCalledWith(expect.objectContaining({ title: "单据有变化" }));
    // `show` marked the form as outdated, so `press` closed it and emptied the cart without
    // sending 提交.
    expect([form.sent, form.close.mock.calls.length, form.cart.length]).toEqual([["保存 null"], 1, 0]);
  }

  // What was changed here stays, and goes over the other till's lines only if the user says so.
  const edited = await begin();
  edited.read.mockResolvedValue(stored(OPEN, ["a", 500, 712.5], ["b", 2, 0]));
  recount(edited);
  // The first answer keeps the form and its 8 pieces as they are, and the second lets 提交 go out.
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await edited.press("提交");
  expect([edited.sent.length, edited.close.mock.calls.length, edited.cart.totalCount]).toEqual([1, 0, 8]);
  await edited.press("提交");
  expect(edited.sent).toEqual(["保存 null", "提交 D1"]);

  // A failed reading sends nothing. After a lost response the document may be as it was, or as it was sent.
  const retried = await begin();
  recount(retried);
  retried.read.mockResolvedValueOnce(null);
  await retried.press("提交");
  expect(retried.sent).toHaveLength(1);
  // The reading is back to the saved 2 of b, so 提交 goes out this time, and its reply is lost.
  retried.reply.mockRejectedValueOnce(new RequestFailed("offline"));
  await retried.press("提交");
  // The 7 of b is what the lost 提交 sent, so it does not count as another till's change. The one
  // dialog is the warning about the unknown result, and false sends the step again.
  retried.read.mockResolvedValue(stored(OPEN, ["a", 1, 1.42], ["b", 7, 0]));
  vi.mocked(showAgreeDialog).mockClear().mockResolvedValueOnce(false);
  await retried.press("提交");
  expect([retried.sent.length, vi.mocked(showAgreeDialog).mock.calls.length]).toEqual([3, 1]);
});
