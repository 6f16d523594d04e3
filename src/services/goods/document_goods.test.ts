import { beforeEach, expect, test } from "vitest";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import * as DocumentGoods from "./document_goods";

let backend: ReturnType<typeof fakeBackend>;
const answer = (path: string, result: unknown) => {
  backend.replies[path] = { code: "SUCCESS", result };
};

beforeEach(() => {
  backend = fakeBackend({});
  signInAs({ retail: { merchantCode: "S" } });
});

test("a page of goods to count comes with the books' stock, found by barcode", async () => {
  answer("retail/check/getGoodsMessageList", {
    pageCount: 2,
    totalCount: 21,
    items: [
      { goodsBarcode: "a", stock: 1 },
      { goodsBarcode: "b", stock: 2 },
    ],
  });
  answer("retail/check/queryGoodsMessage", [{ goodsBarcode: "b", stock: "12.5", goodsId: 9 }]);
  const page = await DocumentGoods.queryInventoryGoodsList({
    page: 1,
    categoryId: 4,
    checkNo: "PD1",
    merchantCode: "S2",
  });
  expect(page).toMatchObject({ more: true, total: 21 });
  expect(page?.rows.map(({ goodsId, stock }) => [goodsId, stock])).toEqual([
    [null, 1],
    [9, 12.5],
  ]);
  expect(JSON.parse(backend.requests[1]!.params.objectByJson)).toEqual([
    { merchantCode: "S2", goodsBarcode: "a" },
    { merchantCode: "S2", goodsBarcode: "b" },
  ]);
});

test("a page of goods to transfer takes only the two stocks from the second reply", async () => {
  const goods = { goodsBarcode: "a", goodsId: 1, goodsUnit: "箱", categoryId: 2, goodsStatus: 0, stockInPrice: 24 };
  answer("retail/goods/getMerchantAndSupplierByGoods", { items: [goods] });
  answer("retail/goods/getStockTransferGoodsMessage", [
    {
      goodsBarcode: "a",
      goodsId: 9,
      goodsUnitName: "瓶",
      goodsCategoryId: 8,
      goodsStatus: 1,
      stock: 7,
      askStock: "3.5",
    },
  ]);
  const page = await DocumentGoods.queryTransferGoodsList({ page: 1, supplierCode: "S2" });
  expect(page?.rows).toMatchObject([{ ...goods, stock: 7, askStock: 3.5 }]);
});

test("only goods with a unit can be bought, from a supplier by its own path", async () => {
  answer("retail/supplier/queryListSupplierGoodsAndPackage", {
    pageCount: 1,
    totalCount: 2,
    items: [{}, {}],
  });
  answer("retail/procurement/goodsCodeByMessageList", [
    { goodsId: 1, packageResponseList: [{ wholesalePrice: 42 }] },
    { goodsId: 2, packageResponseList: [] },
  ]);
  const order = { merchantCode: "S", supplierCode: "G", supplierMerchantType: 2 };
  const page = await DocumentGoods.queryPurchaseGoodsList({ ...order, page: 1 });
  expect(page?.rows.map(({ goodsId }) => goodsId)).toEqual([1]);
  expect(backend.requests[0]!.params).toMatchObject({ merchantCode: "G", goodsStatus: "0" });
});
