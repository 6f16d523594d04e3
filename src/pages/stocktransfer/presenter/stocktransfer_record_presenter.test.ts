import { expect, test } from "vitest";
import { Goods } from "#/model/goods/goods_list_resp";
import { StockTransferRecordBean } from "#/model/stocktransfer/stocktransfer_record_bean";
import {
  StockTransferRecordDetail,
  StockTransferRecordGoods,
} from "#/model/stocktransfer/stocktransfer_record_detail_resp";
import { fakeBackend } from "#/testing/fake_backend";
import { HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import * as Presenter from "./stocktransfer_record_presenter";

const SAVE = "retail/transfer/saveTransferRecord";
const OK = { code: "SUCCESS" };
const head = { merchantCode: "S1", supplierCode: "S2", transferType: 0 };
const sides = { appId: "H", superMerchantCode: "H", merchantCode: "S1", supplierCode: "S2" };
const stored = new StockTransferRecordDetail({ ...head, transferNo: "DB1", operatorId: 99 });
const NO_FACTS = {
  goodsName: null,
  goodsCode: null,
  goodsCategoryId: null,
  goodsCategoryName: null,
  goodsBrandId: null,
  goodsBrandName: null,
  goodsUnitId: null,
  goodsUnitName: null,
};

test("a new transfer carries its remark and the goods' status; a stored one stays its maker's; both keep their fractions", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ [SAVE]: OK });
  const bean = new StockTransferRecordBean({ ...head, remark: "急" });
  const goods = [
    new Goods({ goodsId: 5, goodsBarcode: "a", categoryId: 8, goodsUnit: "瓶", goodsStatus: 1, stockInCnt: 2.5 }),
  ];
  await Presenter.stockTransfer(bean, goods);
  await Presenter.stockTransferSubmit(bean, goods, "DB1");
  await Presenter.stockTransferRecordUpdate(
    stored,
    [new StockTransferRecordGoods({ goodsBarcode: "a", status: 0, purchaseStock: 2.7 })],
    6,
  );

  const line = { ...NO_FACTS, goodsBarcode: "a", transferType: 0 };
  const fresh = {
    ...sides,
    transferType: "0",
    operatorId: "7",
    remark: "急",
    transferRecordData: [
      { ...line, goodsId: 5, goodsCategoryId: 8, goodsUnitName: "瓶", status: 1, purchaseStock: 2.5 },
    ],
  };
  expect(
    backend.sent(SAVE).map((sent) => ({ ...sent, transferRecordData: JSON.parse(sent.transferRecordData) })),
  ).toEqual([
    { ...fresh, status: "0" },
    { ...fresh, status: "1", transferNo: "DB1" },
    {
      ...sides,
      transferType: "0",
      operatorId: "99",
      status: "6",
      transferNo: "DB1",
      transferRecordData: [{ ...line, status: 0, purchaseStock: 2.7 }],
    },
  ]);
});

test("after the audit, dispatch and receipt move what was entered, also 0, and otherwise what was asked for, if anything", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({
    "retail/transfer/auditTransferRecord": OK,
    "retail/transfer/confirmDeliveryTransferRecord": OK,
    "retail/transfer/confirmReceiptTransferRecord": OK,
  });
  const lines = [{ purchaseStock: 5 }, { purchaseStock: 5, deliveryStock: 0 }, {}].map((line) =>
    StockTransferRecordGoods.fromJson({ goodsBarcode: "a", ...line }),
  );
  await Presenter.stockTransferRecordAudit(stored);
  await Presenter.stockTransferRecordDelivery(stored, lines);
  await Presenter.stockTransferRecordReceipt(stored, lines);

  const [audit, dispatch, receipt] = backend.requests.map(({ params }) => params);
  expect(audit).toMatchObject({ merchantCode: "S1", transferNo: "DB1" });
  const text = dispatch!.transferRecordData;
  const line = {
    ...NO_FACTS,
    transferNo: null,
    status: null,
    goodsId: null,
    packageFactor: null,
    goodsBarcode: "a",
    purchaseStock: 5,
  };
  expect(JSON.parse(text)).toEqual([
    { ...line, deliveryStock: 5 },
    { ...line, deliveryStock: 0 },
    { ...line, deliveryStock: null, purchaseStock: null },
  ]);
  const always = { ...sides, transferNo: "DB1", operatorId: "7" };
  expect(dispatch).toEqual({ ...always, status: "3", transferRecordData: text });
  expect(receipt).toEqual({ ...always, status: "4", transferRecordDate: text });
});
