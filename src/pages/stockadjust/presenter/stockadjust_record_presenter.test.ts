import { expect, test } from "vitest";
import { Goods } from "#/model/goods/goods_list_resp";
import { StockAdjustRecordBean } from "#/model/stockadjust/stockadjust_record_bean";
import { DetailData, StockAdjustRecordGoods } from "#/model/stockadjust/stockadjust_record_detail_resp";
import { stockAdjustGoods2GoodsList } from "#/services/goods/goods_lines";
import { withStoredAmounts } from "#/services/stock/documents";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import * as Presenter from "./stockadjust_record_presenter";

const PATH = "retail/stock/saveRevisionStockOrder";

test("save, update, audit and delete differ in id, operator and remark", async () => {
  signInAs();
  const backend = fakeBackend({ [PATH]: { code: "SUCCESS", result: { result: { id: 41 } } } });
  const head = { merchantCode: "S2", adjustmentType: 1, recordType: 0 };
  const lines = [
    new Goods({
      goodsId: 5,
      goodsName: "香蕉",
      goodsBarcode: "a",
      stockInCnt: 2.7,
      stockInPrice: 2,
      stockInAmount: 5.4,
    }),
  ];
  const stored = new DetailData({ ...head, recordId: 41, operatorId: 99 });

  expect(await Presenter.stockAdjust(new StockAdjustRecordBean({ ...head, remark: "盘盈" }), lines)).toMatchObject({
    id: 41,
  });
  await Presenter.stockInRecordUpdate(stored, lines);
  await Presenter.stockAdjustRecordAudit(stored, lines);
  await Presenter.stockAdjustRecordDelete(stored, lines);

  const always = {
    superMerchantCode: "H",
    merchantCode: "S2",
    adjustmentType: "1",
    recordType: "0",
    stockInRecordData: '[{"goodsName":"香蕉","goodsBarcode":"a","stock":2.7,"goodsCostPrice":2,"amount":5.4}]',
  };
  expect(backend.sent(PATH)).toEqual([
    { ...always, revisionType: "1", operatorId: "7", remark: "盘盈" },
    { ...always, revisionType: "1", operatorId: "99", recordId: "41" },
    { ...always, revisionType: "2", operatorId: "7", recordId: "41" },
    { ...always, revisionType: "3", recordId: "41" },
  ]);
});

test("an adjustment that comes without its id is changed by the one that opened it, and never made anew", async () => {
  signInAs();
  const backend = fakeBackend({
    "retail/stock/getRevisionStockOrderDetail": { code: "SUCCESS", result: { data: { recordNo: "" } } },
    [PATH]: { code: "SUCCESS" },
  });
  for (const recordId of [41, null]) {
    const { data } = (await Presenter.stockAdjustRecordDetail("TZ1", recordId))!;
    expect(data.recordNo).toBe("TZ1");
    for (const change of [
      Presenter.stockInRecordUpdate,
      Presenter.stockAdjustRecordAudit,
      Presenter.stockAdjustRecordDelete,
    ])
      expect(await change(data, [])).toBe(recordId !== null);
  }
  expect(backend.sent(PATH).map(({ recordId }) => recordId)).toEqual(["41", "41", "41"]);
});

test("a stored line without a count or a cost is not booked with 0", async () => {
  signInAs();
  const backend = fakeBackend({ [PATH]: { code: "SUCCESS" } });
  const stored = [{ stock: 3, amount: 9 }, { stock: 3 }, { goodsCostPrice: 2 }].map((line) =>
    StockAdjustRecordGoods.fromJson(line),
  );
  const lines = withStoredAmounts(stockAdjustGoods2GoodsList(stored), stored);
  await Presenter.stockAdjustRecordAudit(new DetailData({ recordId: 41 }), lines);
  expect(JSON.parse(backend.sent(PATH)[0]!.stockInRecordData)).toMatchObject([
    { stock: 3, goodsCostPrice: null, amount: 9 },
    { stock: 3, goodsCostPrice: null, amount: null },
    { stock: null, goodsCostPrice: 2, amount: null },
  ]);
});
