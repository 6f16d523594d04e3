import { beforeEach, expect, test } from "vitest";
import { StockInRecordDetail } from "#/model/stockin/stockin_record_detail_resp";
import { stockInGoods2GoodsList } from "#/services/goods/goods_lines";
import { withStoredAmounts } from "#/services/stock/documents";
import { fakeBackend } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import { readJson } from "#/utils/json";
import { StockInGoodsManager as cart } from "./stockin_goods_manager";
import {
  checkParams,
  stockIn,
  stockInRecordAudit,
  stockInRecordDelete,
  stockInRecordDetail,
  stockInRecordUpdate,
} from "./stockin_record_presenter";

const OK = { code: "SUCCESS", result: { id: 41 } };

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

test("a head office saves, audits and deletes a document for its store", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ "retail/stock/in": OK, "retail/stock/audit": OK, "retail/stock/del": OK });
  cart.setStockInRecord({ merchantCode: "S2", supplierId: 3 });
  await stockIn(cart.stockInRecord, []);
  for (const send of [stockInRecordAudit, stockInRecordDelete]) await send({ merchantCode: "S2", recordId: 41 });
  expect(backend.requests.map(({ params }) => params.merchantCode)).toEqual(["S2", "S2", "S2"]);
});

test("a document that was saved without an id is not audited, and one that comes without has the id that opened it", async () => {
  const backend = fakeBackend({ "retail/stock/audit": OK, "retail/stock/stockInRecordDetail": { ...OK, result: {} } });
  expect(await stockInRecordAudit({ merchantCode: "S1", recordId: null })).toBe(false);
  expect(backend.requests).toEqual([]);
  expect(await stockInRecordDetail(41)).toMatchObject({ recordId: 41 });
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
