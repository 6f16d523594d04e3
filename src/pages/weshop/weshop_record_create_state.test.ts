// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { WeShopRecord } from "#/model/weshop/weshop_record_list_resp";
import { unlessFailed } from "#/services/lost_answer";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { WeShopRecordCreateState } from "./weshop_record_create_state";

/**
 * Vitest moves vi.mock above the imports, so the values that its factory uses have to be hoisted
 * too.
 */
const user = vi.hoisted(() => ({ beginsAnew: true, isTheirs: vi.fn() }));
// Each question is answered with yes except two: beginsAnew answers the offer to stock in again,
// and isTheirs answers whether an equal document belongs to the bill.
vi.mock("#/common/widgets/comm_dialog", () => ({
  confirm: async (_: string, { okButton }: { okButton: string }) => okButton !== "重新入库" || user.beginsAnew,
  showAgreeDialog: ({ title }: { title: string }) => title !== "可能已经入库" || user.isTheirs(),
}));

const OK = { code: "SUCCESS", result: { id: 41 } };
const NO = { code: "FAILED", msg: "不行" };
/**
 * In these tests a document of status 1 still has to be audited, and one of status 2 is already
 * booked.
 */
const inState = (status: number) => ({ code: "SUCCESS", result: { status } });
const PATHS = {
  save: "retail/stock/inByZQ",
  audit: "retail/stock/audit",
  remove: "retail/stock/del",
  ask: "retail/stock/stockInRecordDetail",
  mark: "zq/orderBill/inOutTb",
  list: "zq/orderBill/getStoOrderList",
  find: "retail/stock/stockInRecord",
};
type Replies = Partial<Record<keyof typeof PATHS, object | typeof NO_ANSWER>>;

/**
 * Progress is kept under the store and the bill number, so a fresh number keeps one test's
 * progress away from the next bill.
 */
let bills = 0;
/**
 * Both lines have barcode "a": 3 at 1.1, and 2.5 with a blank price that counts as 0. Joined they
 * make 5.5 pieces for 3.3, the figures that asBill answers with. The unread fields are there to
 * show that a bill is sent back with them.
 */
const newBill = (stoDate?: string) =>
  WeShopRecord.fromJson({
    billno: `B${++bills}`,
    stoDate,
    superMerchantCode: "H",
    merchantCode: "S1",
    unread: 1,
    goods: [
      { barcode: "a", sendcount: "3", price: "1.1", total: 9, unread: 2 },
      { barcode: "a", sendcount: 2.5, price: "" },
    ],
  });

beforeEach(() => {
  signInAs(HEAD_OFFICE);
  user.beginsAnew = true;
  user.isTheirs.mockReset();
  // Just setTimeout is faked, so that attempt can skip the waiting while other timers and the date
  // stay real.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
});
afterEach(() => void vi.useRealTimers());

const billsAre = (...result: object[]) => ({ success: true, result });
/** The stock-in documents of the store, by their ids. All have the bill's goods, of which the backend has joined two lines. */
const documents = (...ids: number[]) => ({
  code: "SUCCESS",
  result: { items: ids.map((recordId) => ({ recordId, amount: 3.3 })) },
});
const asBill = (status: number) => ({
  code: "SUCCESS",
  result: { status, stockInRecordDetailList: [{ goodsBarcode: "a", stock: 5.5, amount: 3.3 }] },
});

/**
 * Opens the bill's page anew and presses 入库: the requests that went out, without the readings before the first step. All but the
 * look-up must name the bill's store.
 */
async function attempt(bill: WeShopRecord, replies: Replies) {
  const names = Object.keys(PATHS) as (keyof typeof PATHS)[];
  // Unless a case says otherwise, the backend lists no bills and no documents, and every other
  // path answers OK.
  const all: Replies = { list: billsAre(), find: documents(), ...replies };
  const backend = fakeBackend(Object.fromEntries(names.map((name) => [PATHS[name], all[name] ?? OK])));
  const state = new WeShopRecordCreateState(bill);
  state.supplier = { supplierId: 3, supplierName: "甲" };
  let isDone: boolean | null | undefined;
  void unlessFailed(state.audit()).then((result) => {
    isDone = result;
  });
  // Undefined means that audit has not settled; false and null are results and end the loop. Each
  // turn moves the faked clock on by 100 ms.
  while (isDone === undefined) await vi.advanceTimersByTimeAsync(100);
  for (const { path, params } of backend.requests) {
    expect(params.merchantCode, path).toBe(path === PATHS.ask ? "H" : "S1");
  }
  return backend.requests
    .map(({ path }) => names.find((name) => PATHS[name] === path)!)
    .filter((name) => name !== "list" && name !== "find")
    .join(" ");
}

// A row holds the replies to the first attempt and the steps it sends, then the same for the
// second. A lost audit is followed by a look-up, since it may have been booked. A refused one is
// followed by removing the document, and if that is refused too, the next attempt looks the
// document up before it saves anew.
test.each<[string, Replies, string, Replies, string]>([
  ["a refused marking", { mark: NO }, "save audit mark", {}, "mark"],
  ["a lost marking", { mark: NO_ANSWER }, "save audit mark", {}, "mark"],
  [
    "a lost audit that was booked",
    { audit: NO_ANSWER, ask: NO_ANSWER },
    "save audit ask",
    { ask: inState(2) },
    "ask mark",
  ],
  [
    "a lost audit that was not",
    { audit: NO_ANSWER, ask: inState(1) },
    "save audit ask",
    { ask: inState(1) },
    "ask audit mark",
  ],
  ["a lost audit, still offline", { audit: NO_ANSWER, ask: NO_ANSWER }, "save audit ask", { ask: NO_ANSWER }, "ask"],
  ["a refused audit", { audit: NO }, "save audit remove", {}, "save audit mark"],
  ["a document deleted meanwhile", { audit: NO, remove: NO }, "save audit remove", { ask: NO }, "ask save audit mark"],
])("after %s the bill goes on where it stopped", async (_, first, firstSent, second, secondSent) => {
  const bill = newBill();
  expect(await attempt(bill, first)).toBe(firstSent);
  // The second attempt builds a new state, so what it knows of the first comes from the stored
  // progress.
  expect(await attempt(bill, second)).toBe(secondSent);
});

test.each<[string, Replies["save"]]>([
  ["a lost save", NO_ANSWER],
  ["a save that names no id", { code: "SUCCESS" }],
])("after %s nothing more is sent, and no second document is made unasked", async (_, save) => {
  const bill = newBill();
  // The user first declines to stock in again, so the second attempt sends no step. The third,
  // with consent, runs through from the save.
  user.beginsAnew = false;
  expect(await attempt(bill, { save })).toBe("save");
  expect(await attempt(bill, {})).toBe("");
  user.beginsAnew = true;
  expect(await attempt(bill, {})).toBe("save audit mark");
});

test("the app is closed while a save is under way: no second document is made unasked", async () => {
  const bill = newBill();
  const { requests } = fakeBackend({
    [PATHS.list]: billsAre(),
    [PATHS.find]: documents(),
    // This save never settles, as if the app had been closed while waiting. The later attempt can
    // know of it only if the progress was stored before the request went out.
    [PATHS.save]: () => new Promise(() => {}),
  });
  const state = new WeShopRecordCreateState(bill);
  state.supplier = { supplierId: 3, supplierName: "甲" };
  void state.audit();
  await vi.waitFor(() => expect(requests.at(-1)?.path).toBe(PATHS.save));
  user.beginsAnew = false;
  expect(await attempt(bill, {})).toBe("");
});

// The entry named "other" is marked as stocked in throughout, so the first row passes only if the
// bill is picked by its number. Dates in another notation, or absent, must not keep the bill from
// being found.
test.each([
  ["2024-03-05 08:00:00", 0, "save audit mark"],
  ["2024-03-05 08:00:00", 1, ""],
  ["2024/03/05 08:00", 1, ""],
  [undefined, 1, ""],
])("a bill of %s that the backend now has with inoutStatus %i sends: %s", async (date, inoutStatus, sent) => {
  const bill = newBill(date);
  const list = billsAre({ billno: "other", inoutStatus: 1 }, { billno: bill.billno, inoutStatus });
  expect(await attempt(bill, { list })).toBe(sent);
});

// Undefined stands for a question left unanswered: the attempt then stops after the look-up and
// neither adopts the document nor saves a new one.
test.each([
  ["is the bill's, finished", 2, true, "ask mark"],
  ["is the bill's, and waits", 1, true, "ask audit mark"],
  ["is another's", 2, false, "ask save audit mark"],
  ["may be either", 2, undefined, "ask"],
])("an equal document that %s", async (_, status, isTheirs, sent) => {
  user.isTheirs.mockResolvedValue(isTheirs);
  const bill = newBill();
  // The store remembers which bill a document was made for, so each case uses an id of its own;
  // one adopted by an earlier case would be passed over.
  expect(await attempt(bill, { find: documents(100 + bills), ask: asBill(status) })).toBe(sent);
});

test("after a lost save the user is asked about each equal document that has appeared since, and about no older one", async () => {
  const older = { find: documents(7), ask: asBill(2) };
  const newer = { find: documents(9, 8, 7), ask: asBill(2) };
  const bill = newBill();
  user.isTheirs.mockResolvedValue(false);
  // Document 7 exists before the save and is declined, so it is known as an older one when the
  // answer to the save is lost.
  expect(await attempt(bill, { ...older, save: NO_ANSWER })).toBe("ask save");

  user.beginsAnew = false;
  user.isTheirs.mockReset();
  expect(await attempt(bill, older)).toBe("ask");
  expect(user.isTheirs).not.toHaveBeenCalled();
  // The reset mock answers undefined, so the questions end after the first newer document.
  expect(await attempt(bill, newer)).toMatch(/^[ask ]+$/);
  user.isTheirs.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  expect(await attempt(bill, newer)).toMatch(/^[ask ]+ mark$/);
  // One question in the unanswered attempt and two in the last, declined and then accepted, make
  // three. Document 7 adds none.
  expect(user.isTheirs).toHaveBeenCalledTimes(3);
});

test("the document that was made for one bill is neither offered to another with equal lines nor taken by it", async () => {
  // "fresh" has no progress at all, while "lost" has a save without a known id. Document 51 equals
  // both but belongs to "bill", so each of them must save a document of its own.
  const [bill, fresh, lost] = [newBill(), newBill(), newBill()];
  expect(await attempt(lost, { save: NO_ANSWER })).toBe("save");
  expect(await attempt(bill, { save: { code: "SUCCESS", result: { id: 51 } } })).toBe("save audit mark");
  for (const other of [fresh, lost]) {
    const sent = await attempt(other, { find: documents(51), ask: asBill(2) });
    expect(sent).toMatch(/save audit mark$/);
  }
  expect(user.isTheirs).not.toHaveBeenCalled();
});

test("the second of two lines with one barcode is changed, and the bill goes back whole", async () => {
  const backend = fakeBackend({
    "zq/orderBill/goodsTb": OK,
    [PATHS.list]: billsAre(),
    [PATHS.find]: documents(),
    [PATHS.save]: NO,
  });
  const state = new WeShopRecordCreateState(newBill());
  const second = state.cart.goodsList[1]!;
  state.cart.updateGoods(state.cart.withCount(second, 4), second);
  await state.syncGoods();
  const [sent] = backend.sent("zq/orderBill/goodsTb");
  // The edit reaches the second line although both share a barcode. The old total of 9 and the
  // unread fields go back as they came, but the cart's own position does not.
  expect(sent).toMatchObject({ unread: 1, goods: [{ sendcount: 3, total: 9, unread: 2 }, { sendcount: 4 }] });
  expect(sent?.goods[0]).not.toHaveProperty("position");

  state.supplier = { supplierId: 3, supplierName: "甲" };
  await state.audit();
  // The two lines are sent unjoined and their amounts unrounded; the blank price makes the second
  // amount 4 × 0 = 0.
  expect(backend.sent(PATHS.save)[0]?.stockInRecordData).toBe(
    '[{"goodsBarcode":"a","stock":3,"goodsCostPrice":1.1,"amount":3.3000000000000003},{"goodsBarcode":"a","stock":4,"goodsCostPrice":0,"amount":0}]',
  );
});

test.each(["syncGoods", "audit"] as const)("%s leaves the lines that another till has corrected", async (press) => {
  const bill = newBill();
  const corrected = { billno: bill.billno, goodsStatus: 1, goods: [{ barcode: "a", sendcount: 2, price: 1 }] };
  const { requests } = fakeBackend({ [PATHS.list]: billsAre(corrected), [PATHS.find]: documents(), [PATHS.save]: NO });
  const state = new WeShopRecordCreateState(bill);
  state.supplier = { supplierId: 3, supplierName: "甲" };
  await state[press]();
  // The first press stops after reading the bill: its lines differ from those on the page, so the
  // cart takes over the corrected count of 2 in place of 5.5. The next press then saves that
  // count.
  expect(requests.map(({ path }) => path)).toEqual([PATHS.list]);
  expect(state.cart.totalCount).toBe(2);
  await state.audit();
  expect(requests.at(-1)).toMatchObject({
    path: PATHS.save,
    params: { stockInRecordData: expect.stringContaining('"stock":2,') },
  });
});
