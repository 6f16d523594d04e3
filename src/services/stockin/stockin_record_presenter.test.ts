import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { StockInRecordDetail } from "#/model/stockin/stockin_record_detail_resp";
import { stockInGoods2GoodsList } from "#/services/goods/goods_lines";
import { withStoredAmounts } from "#/services/stock/documents";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { readJson } from "#/utils/json";
import { StockInGoodsManager as cart } from "./stockin_goods_manager";
import { checkParams, stockInRecordUpdate, weShopStockIn } from "./stockin_record_presenter";

const OK = { code: "SUCCESS", result: { id: 41 } };
const NO = { code: "FAILED", msg: "不行" };

beforeEach(() => signInAs());

test("stored lines go back as they came, and a changed one with its new amount", async () => {
  const backend = fakeBackend({ "retail/stock/update": OK });
  const detail = StockInRecordDetail.fromJson(
    readJson(`{"recordId":1234567890123456789,"merchantCode":"S2","supplierId":3,"operatorId":99,"stockInRecordDetailList":[
      {"goodsId":1234567890123456781,"goodsBarcode":"a","stock":2.7,"goodsCostPrice":1.11,"amount":2.997},null,
      {"goodsId":2,"goodsBarcode":"b","stock":1,"goodsCostPrice":12.345,"amount":12.34}]}`),
  );
  const stored = detail.stockInRecordDetailList;
  cart.setNewGoodsList(withStoredAmounts(stockInGoods2GoodsList(stored), stored));
  cart.updateGoods(cart.withCount(cart.goodsList[1]!, 3));
  await stockInRecordUpdate(detail, cart.linesToSend);
  expect(backend.sent("retail/stock/update")).toEqual([
    {
      appId: "H",
      merchantCode: "S2",
      recordId: "1234567890123456789",
      operationType: "1",
      supplierId: "3",
      operatorId: "99",
      stockInRecordData:
        '[{"goodsId":1234567890123456781,"stock":2.7,"goodsCostPrice":1.11,"amount":2.997},{"goodsId":2,"stock":3,"goodsCostPrice":12.345,"amount":37.03}]',
      amount: "40.027",
    },
  ]);
});

test("the head office is no store, and the next session finds no document", () => {
  signInAs(HEAD_OFFICE);
  const lines = stockInGoods2GoodsList(
    StockInRecordDetail.fromJson({ stockInRecordDetailList: [{ stock: 1 }] }).stockInRecordDetailList,
  );
  cart.setNewGoodsList(lines);
  cart.setStockInRecord({ merchantCode: "H", supplierId: 3 });
  expect(checkParams(cart.stockInRecord, lines)).toBe(false);
  cart.setStockInRecord({ merchantCode: "S1", supplierId: 3 });
  expect(checkParams(cart.stockInRecord, lines)).toBe(true);
  signInAs();
  expect([cart.length, cart.stockInRecord.supplierId]).toEqual([0, null]);
});

test.each<[string, object | typeof NO_ANSWER, object | typeof NO_ANSWER, boolean, string[]]>([
  ["is stocked in", OK, OK, true, ["inByZQ", "audit"]],
  ["is not saved", NO, OK, false, ["inByZQ"]],
  ["is refused and deleted again", OK, NO, false, ["inByZQ", "audit", "del"]],
  ["is found booked after a lost response", OK, NO_ANSWER, true, ["inByZQ", "audit", "stockInRecordDetail"]],
])("a micro-shop's bill %s", async (_, save, audit, done, paths) => {
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const backend = fakeBackend({
    "retail/stock/inByZQ": save,
    "retail/stock/audit": audit,
    "retail/stock/del": OK,
    "retail/stock/stockInRecordDetail": { code: "SUCCESS", result: { status: 2 } },
  });
  const bill = {
    billno: "B001",
    superMerchantCode: "H",
    merchantCode: "S2",
    goods: [{ barcode: "a", sendcount: 3, price: 1.1 }],
  };
  let result: boolean | undefined;
  void weShopStockIn(bill, 3).then((answer) => {
    result = answer;
  });
  while (result === undefined) await vi.advanceTimersByTimeAsync(100);
  expect(result).toBe(done);
  expect(backend.requests.map(({ path }) => path.replace("retail/stock/", ""))).toEqual(paths);
  expect(backend.requests[0]?.params).toMatchObject({
    remark: "铺易达入库单[B001]同步入库",
    stockInRecordData: '[{"goodsBarcode":"a","stock":3,"goodsCostPrice":1.1,"amount":3.3000000000000003}]',
  });
});
