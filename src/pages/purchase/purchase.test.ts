import { beforeEach, expect, test, vi } from "vitest";
import { confirm } from "#/common/widgets/comm_dialog";
import { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { MerchantPag } from "#/model/merchant_paglist_resp";
import { PurchaseRecordDetail, PurchaseRecordGoods } from "#/model/purchase/purchase_record_detail_resp";
import { toasts } from "#/overlay/toast";
import * as Application from "#/router/application";
import { PurchaseGoodsManager as cart } from "#/services/purchase/purchase_goods_manager";
import { cartLinesOf, storedLineOf } from "#/services/purchase/stored_lines";
import { fakeBackend } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { GoodsSearchState } from "#/widgets/stock/goods_search_state";
import { addScanned, editLine } from "#/widgets/stock/line_actions";
import { purchaseGoods } from "./goods/purchase_goods";
import {
  purchaseOperate,
  purchaseRecordDetail,
  purchaseRecordUpdate,
  queryMerchantPagList,
} from "./presenter/purchase_record_presenter";
import { PurchaseHeadState } from "./purchase_head_state";

vi.mock("#/common/widgets/comm_dialog", () => ({ confirm: vi.fn() }));
vi.mock("#/router/application", () => ({ pushForResult: vi.fn() }));

const STORAGE = "retail/procurement/orderStorage";
const ok = (result?: unknown) => ({ code: "SUCCESS", msg: "好", result });
const offer = (goodsBarcode: string, unit: object) => ({
  goodsBarcode,
  goodsName: goodsBarcode,
  packageResponseList: [unit],
});
const counted = (count: number, unit: object, barcode = "a") =>
  cart.withCount(PurchaseGoods.fromJson(offer(barcode, unit)), count);

beforeEach(() => {
  signInAs(HEAD_OFFICE);
  cart.setPurchaseRecord({ merchantCode: "S1", supplierCode: "G", supplierMerchantType: 2 });
});

test.each([
  // factor, minimum, count, after "+", after "−"
  [2, 5, 0, 5, 0],
  [2, 5, 5, 7, 0],
  [2, 5, 7, 9, 5],
  [6, 4, 0, 6, 0],
  [3, 5, 7, 10, 2],
  [0.1, 0.2, 0.3, 0.4, 0.2],
])("factor %d, minimum %d: from %d the steps lead to %d and %d", (purchaseFactor, minQuantity, count, more, less) => {
  const line = counted(count, { purchaseFactor, minQuantity });
  expect(count + purchaseGoods.count.up!(line)).toBeCloseTo(more);
  expect(Math.max(count - purchaseGoods.count.down!(line), 0)).toBeCloseTo(less);
});

test("a new order is sent in pieces, cut to four decimals, and never without a price", async () => {
  const backend = fakeBackend({ [STORAGE]: ok({ recordNo: "CG1" }) });
  const line = counted(3, { purchaseFactor: 9, wholesalePrice: 0.33333 });
  expect(await purchaseOperate(cart.recordBean, [counted(1, {}, "盐"), line, counted(1, {}, "糖")], 0)).toBeNull();
  expect(toasts.current?.text).toBe("盐、糖进货价不能为0");

  await purchaseOperate(cart.recordBean, [line], 1, "CG1");
  const [{ procurementOrderJson, ...head } = {}, ...others] = backend.sent(STORAGE);
  expect(others).toEqual([]);
  expect(head).toEqual({
    appId: "H",
    superMerchantCode: "H",
    merchantCode: "S1",
    supplierCode: "G",
    recordNo: "CG1",
    operatorId: "7",
    status: "1",
    auditStatus: "1",
  });
  const [sent] = JSON.parse(procurementOrderJson);
  expect(sent).toMatchObject({
    purchaseCnt: 3,
    deliveryNumber: 0.3333,
    purchasePrice: 0.33333,
    purchaseAmt: 0.9999,
    retailPrice: null,
  });
  expect(sent).not.toHaveProperty("goodsPackageId");
});

const stored = (goodsBarcode: string, ...packageResponseList: object[]) => ({
  goodsBarcode,
  goodsName: goodsBarcode,
  goodsPackageId: 5,
  purchaseCnt: 24,
  deliveryNumber: 1.9,
  purchaseAmt: "83.99",
  packageResponseList,
});

test("a stored line goes back as it came, and a changed one at the last matching unit's price", async () => {
  const backend = fakeBackend({ [STORAGE]: ok() });
  const order = PurchaseRecordDetail.fromJson({
    merchantCode: "S2",
    operatorId: 99,
    validityDate: "2030-01-01",
    detailResponseList: [
      stored("a", { goodsBarcode: "a", wholesalePrice: 3.5 }),
      stored(
        "b",
        { goodsBarcode: "b", wholesalePrice: 9 },
        { goodsBarcode: "b", wholesalePrice: 3.5, purchaseFactor: 12 },
      ),
      { ...stored("c", { goodsBarcode: "c", wholesalePrice: 2 }), purchaseCnt: null, purchaseAmt: null },
    ],
  });
  cart.setNewGoodsList(cartLinesOf(order.detailResponseList));
  cart.updateGoods(cart.withCount(cart.goodsList[1]!, 36));
  await purchaseRecordUpdate(order, 2, cart.linesToSend.map(storedLineOf));
  const [sent] = backend.sent(STORAGE);
  expect(sent).toMatchObject({
    merchantCode: "S2",
    operatorId: "99",
    shopDate: "2030-01-01",
    orderMoney: "0",
    status: "2",
  });
  expect(JSON.parse(sent!.procurementOrderJson)).toMatchObject([
    { goodsPackageId: 5, purchaseCnt: 24, deliveryNumber: 1.9, purchaseAmt: 83.99, purchaseFactor: null },
    { purchaseCnt: 36, deliveryNumber: 3, purchaseAmt: 126, purchasePrice: 3.5, purchaseFactor: 12 },
    { goodsBarcode: "c", deliveryNumber: 1.9 },
  ]);
});

const today = () => counted(12, { goodsBarcode: "a", wholesalePrice: 5, purchaseFactor: 12 });
/** The line's page is left with 保存, after a count was typed there. */
async function visit(...typed: number[]) {
  const line = cart.goodsList[0]!;
  const changed = typed.reduce((copy, count) => cart.withCount(copy, count), line);
  vi.mocked(Application.pushForResult).mockResolvedValueOnce(changed);
  await editLine(purchaseGoods, line);
}
async function search(count?: number) {
  const state = new GoodsSearchState({ ...purchaseGoods, find: async () => ({ rows: [today()], more: false }) }, "a");
  await state.search();
  await state.search();
  const goods = state.found!.rows[0]!;
  if (count) state.enter(goods, cart.withCount(state.lineOf(goods), count));
  state.confirm();
}

test.each<[string, number | undefined, () => unknown, number, string, number]>([
  ["a scan", 3.5, () => addScanned(purchaseGoods, today()), 36, "126", 3.5],
  ["a count in the search", 3.5, () => search(48), 48, "168", 3.5],
  ["a mere search", 3.5, () => search(), 24, "83.99", 3.5],
  ["a count on its page", 3.5, () => visit(48), 48, "168", 3.5],
  ["a mere visit to its page", 3.5, () => visit(), 24, "83.99", 3.5],
  ["a count on its page that is taken back", 3.5, () => visit(48, 24), 24, "83.99", 3.5],
  ["a search, which prices it", undefined, () => search(), 24, "120", 5],
])("what a stored line goes back with after %s", async (_, price, act, purchaseCnt, purchaseAmt, wholesalePrice) => {
  const line = PurchaseRecordGoods.fromJson(stored("a", { goodsBarcode: "a", wholesalePrice: price }));
  cart.setNewGoodsList(cartLinesOf([line]));
  await act();
  expect(cart.linesToSend.map(storedLineOf)).toMatchObject([{ purchaseCnt, purchaseAmt, unit: { wholesalePrice } }]);
});

test.each<[object, number | undefined]>([
  [{ goodsBarcode: "盐" }, undefined],
  [{ goodsBarcode: "other", wholesalePrice: 2 }, 2],
  [{ wholesalePrice: 2 }, 2],
])(
  "a stored line with only the unit %j is sent at %s, changed or not, and refused without a price",
  async (unit, price) => {
    const backend = fakeBackend({ [STORAGE]: ok() });
    const order = PurchaseRecordDetail.fromJson({ detailResponseList: [stored("盐", unit)] });
    const changed = cart.withCount(cartLinesOf(order.detailResponseList)[0]!, 5);
    expect(await purchaseRecordUpdate(order, 2)).toBe(!!price);
    expect(await purchaseRecordUpdate(order, 2, [storedLineOf(changed)])).toBe(!!price);
    if (!price) expect(toasts.current?.text).toBe("盐进货价不能为0");
    const sent = backend.sent(STORAGE).flatMap(({ procurementOrderJson }) => JSON.parse(procurementOrderJson));
    expect(sent.map(({ purchasePrice }) => purchasePrice)).toEqual(price ? [price, price] : []);
  },
);

test("a scan takes the goods with that very barcode: first the minimum order, then one step", async () => {
  const unit = { purchaseFactor: 2, minQuantity: 5 };
  const backend = fakeBackend({
    "retail/supplier/queryListSupplierGoodsAndPackageByBarCode": ok({
      items: [{ goodsBarcode: "1234" }, { goodsBarcode: "123" }],
    }),
    "retail/procurement/goodsCodeByMessageList": ok([offer("1234", unit), offer("123", unit)]),
  });
  const first = await purchaseGoods.scan!("123");
  expect(first).toMatchObject({ goodsBarcode: "123", stockInCnt: 5 });
  cart.addOrUpdateGoods(first!);
  expect(await purchaseGoods.scan!("123")).toMatchObject({ stockInCnt: 2 });
  expect(await purchaseGoods.scan!("12")).toMatchObject({ goodsBarcode: "1234" });

  backend.replies["retail/procurement/goodsCodeByMessageList"] = ok([]);
  expect(await purchaseGoods.scan!("123")).toBeUndefined();
});

test("an order that comes without its number goes back with the one that opened it", async () => {
  const backend = fakeBackend({
    "retail/procurement/getProcurementOrderByGoodsMessage": ok({ merchantCode: "S2" }),
    [STORAGE]: ok(),
  });
  await purchaseRecordUpdate((await purchaseRecordDetail("S2", "CG1"))!, 1);
  expect(backend.sent(STORAGE)).toMatchObject([{ recordNo: "CG1" }]);
});

test("a page of stores offers no supplier, but does not end the list", async () => {
  fakeBackend({
    "retail/merchantInfo/pagList": ok({ merchantInfoList: [{ merchantType: 0 }, null, { merchantType: 6 }] }),
  });
  expect(await queryMerchantPagList("", true, 1)).toMatchObject({ rows: [], more: true });
  expect((await queryMerchantPagList("", false, 1))?.rows).toHaveLength(2);
});

test.each([
  [{}, null],
  [{ isEdit: true, earnestMoney: 30 }, 30],
])("a deposit that was typed and then emptied leaves what is stored: %j gives %s", (order, left) => {
  const state = new PurchaseHeadState(order);
  for (const deposit of [50, null]) {
    state.deposit = deposit;
    state.confirm();
  }
  expect(state.head.earnestMoney).toBe(left);
});

test("a new head inherits nothing, each side narrows the other, and another institution takes no old lines", async () => {
  cart.recordBean.remark = "上一单";
  const state = new PurchaseHeadState({ merchantCode: "S1", isClearGoodsList: true });
  expect(state.head).toMatchObject({ merchantCode: "", remark: null });
  const choose = (merchantCode: string, isSupplier = true) => state.take(new MerchantPag({ merchantCode }), isSupplier);

  await choose("G");
  expect(state.pickerFor(false).groupMemberCode).toBe("G");
  expect(state.pickerFor(true).groupMemberCode).toBe("");
  cart.addOrUpdateGoods(counted(1, {}));
  await choose("G");
  for (const [isAgreed, supplierCode, length] of [
    [false, "G", 1],
    [true, "W", 0],
  ] as const) {
    vi.mocked(confirm).mockResolvedValueOnce(isAgreed);
    await choose("W");
    expect([state.head.supplierCode, cart.length]).toEqual([supplierCode, length]);
  }
  cart.addOrUpdateGoods(counted(1, {}));
  await choose("S1", false);
  expect(cart.length).toBe(1);
  vi.mocked(confirm).mockResolvedValueOnce(true);
  await choose("S2", false);
  expect([state.head.merchantCode, cart.length]).toEqual(["S2", 0]);
});
