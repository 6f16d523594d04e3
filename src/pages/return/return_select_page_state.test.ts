import { expect, test, vi } from "vitest";
import { MerchantList } from "#/model/merchant_list_resp";
import { ReturnStockInRecord } from "#/model/return/return_stock_inrecord_resp";
import { RETURN_STATE, ReturnStockRecord, ReturnStockRecordDetail } from "#/model/return/return_stock_record";
import type { ReturnSelectParams } from "#/router/routes/return";
import { returnCart } from "#/services/return/return_cart";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { auditReturn, loadDocument } from "./return_actions";
import { beginReturn } from "./return_select_page_state";

/** What the user has seen, in this order. */
const seen: string[] = [];
vi.mock("#/common/widgets/comm_dialog", () => ({
  confirm: async () => true,
  showAgreeDialog: async ({ title }: { title: string }) => void seen.push(title),
}));

const SAVED = { code: "1000", result: { id: 41, recordNo: "TH1" } };
const document = ReturnStockRecordDetail.fromJson({
  recordId: 41,
  recordNo: "TH1",
  relationRecordId: 0,
  stockInRecordDetailList: [
    { goodsBarcode: "a", goodsCostPrice: 2, returnStock: 2.7, returnAmount: 5.4, remark: "破损" },
  ],
});
const stockIn = ReturnStockInRecord.fromJson({
  relationRecordId: 9,
  stockInRecordDetailList: [
    { relationStockInId: 91, goodsBarcode: "a", goodsCostPrice: 1.1, stock: 10, amount: 11, returnStockCnt: 3 },
    { relationStockInId: 92, goodsBarcode: "b", goodsCostPrice: 0.333, stock: 3, amount: 0.99, returnStockCnt: 3 },
    { relationStockInId: 93, goodsBarcode: "c", goodsCostPrice: 5, stock: 4, amount: 20, returnStockCnt: 0 },
  ],
});

async function press(params: Partial<ReturnSelectParams>, ...labels: string[]) {
  signInAs();
  const store = new MerchantList({ merchantCode: "S2" });
  const { flow } = beginReturn(
    { store, supplier: { supplierId: 3, supplierName: "麦田" }, reason: "临期", ...params },
    () => seen.push("the list"),
  );
  for (const label of labels) await flow.press(flow.steps.find((step) => step.label === label)!);
}

const DETAIL = "retail/stock/returnStockDetail";
const changesOf = ({ requests }: ReturnType<typeof fakeBackend>) =>
  requests.filter(({ path }) => path !== DETAIL).map(own);
const own = ({ params: { key, random, sign, ...params } }: { params: Record<string, string> }) => params;
const always = { appId: "H", merchantCode: "S2", operatorId: "7" };

test("a tied return starts with what can still be returned, and later steps address the saved document", async () => {
  const backend = fakeBackend({
    "retail/stock/returnStock": SAVED,
    "retail/stock/returnStockUpdate": { code: "1000" }, // without the number
    "retail/stock/returnStockAudit": { code: "200" },
    [DETAIL]: {
      code: "200",
      result: {
        status: 1,
        stockInRecordDetailList: [
          { goodsBarcode: "b", returnStock: 3, returnAmount: 0.99 },
          { goodsBarcode: "a", returnStock: 3, returnAmount: 3.3 },
        ],
      },
    },
  });
  await press({ stockIn }, "保存", "提交", "审核");

  const line = (id: number, amount: number) =>
    `{"relationStockInId":${id},"untaxedAmount":null,"inputTaxRate":null,"amount":${amount},"stock":3,"remark":""}`;
  const content = {
    ...always,
    relationRecordId: "9",
    reason: "临期",
    amount: "4.29",
    stockInRecordData: `[${line(91, 3.3)}, ${line(92, 0.99)}]`,
  };
  const known = { recordId: "41", recordNo: "TH1" };
  expect(changesOf(backend)).toEqual([
    { ...content, operationType: "0", status: "0" },
    { ...content, ...known, operationType: "1", status: "1" },
    { ...always, ...known },
  ]);
});

test("a stored untied return goes back with its fractions and the remarks of its lines", async () => {
  const backend = fakeBackend({
    "retail/stock/returnGoodsStock": SAVED,
    [DETAIL]: { code: "200", result: document.toJson() },
  });
  await press({ document }, "提交", "审核");

  const whole = {
    ...always,
    ...{ superMerchantCode: "H", auditOperator: "7", supplierId: "3", supplierName: "麦田" },
    ...{ id: "41", recordNo: "TH1", reason: "临期", amount: "5.4" },
    stockInRecordData: expect.stringMatching(/"packageFactor":null,"amount":5\.4,"stock":2\.7,"remark":"破损"\}\]$/),
  };
  expect(changesOf(backend)).toEqual([
    { ...whole, operationType: "1" },
    { ...whole, operationType: "2" },
  ]);
});

test.each([
  [0, { goodsCostPrice: null }],
  [9, { relationStockInId: null }],
])("a stored line without a price or a count is not returned for nothing (tied to %d)", async (tie, keys) => {
  const stored = [{ returnStock: 3 }, { goodsCostPrice: 2 }];
  const partial = { recordId: 41, relationRecordId: tie, stockInRecordDetailList: stored };
  const backend = fakeBackend({ "retail/stock/returnGoodsStock": SAVED, "retail/stock/returnStockUpdate": SAVED });
  await press({ document: ReturnStockRecordDetail.fromJson(partial) }, "提交");
  expect(JSON.parse(changesOf(backend)[0]!.stockInRecordData!)).toMatchObject([
    { ...keys, amount: null, stock: 3 },
    { amount: null, stock: null },
  ]);
});

test("tying a stored return replaces its lines", async () => {
  await press({ document, stockIn });
  expect(returnCart.goodsList.map((line) => line.relationStockInId)).toEqual([91, 92, 93]);
});

test("a return that was accepted without an id is not sent a second time", async () => {
  const backend = fakeBackend({ "retail/stock/returnStock": { code: "SUCCESS" } });
  await press({ stockIn }, "保存", "保存", "提交");
  expect(backend.requests).toHaveLength(1);
});

test("a stored return that comes without its number keeps the one that it was opened by", async () => {
  signInAs();
  const { recordId, recordNo, ...nameless } = document.toJson() as Record<string, unknown>;
  const backend = fakeBackend({
    [DETAIL]: { code: "200", result: nameless },
    "retail/stock/returnGoodsStock": SAVED,
  });
  const opened = await loadDocument(ReturnStockRecord.fromJson({ recordId, recordNo }));
  await auditReturn(opened!);
  // Without them, the backend would store the return a second time.
  expect(backend.sent("retail/stock/returnGoodsStock")).toMatchObject([{ id: "41", recordNo: "TH1" }]);
});

test("a return that another till has voided stays open until the user has been told", async () => {
  fakeBackend({ [DETAIL]: { code: "200", result: { ...document.toJson(), status: RETURN_STATE.voided } } });
  seen.length = 0;
  await press({ document }, "提交");
  expect(seen).toEqual(["单据有变化", "the list"]);
});
