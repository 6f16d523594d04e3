import { beforeEach, expect, test } from "vitest";
import { Goods } from "#/model/goods/goods_list_resp";
import { PurchaseGoods } from "#/model/goods/purchasegoods_query_resp";
import { PurchaseRecordGoods } from "#/model/purchase/purchase_record_detail_resp";
import { StockInRecordGoods } from "#/model/stockin/stockin_record_detail_resp";
import { fakeBackend } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import * as CategoryManager from "./category_manager";
import * as GoodsManager from "./goods_manager";

let backend: ReturnType<typeof fakeBackend>;
const answer = (path: string, result: unknown = null) => {
  backend.replies[path] = { code: "SUCCESS", result };
};
const asked = () => backend.requests.map(({ path, params }): Record<string, string> => ({ path, ...params }));

beforeEach(() => {
  backend = fakeBackend({});
  signInAs({ retail: { merchantCode: "S" } });
});

test.each([
  ["retail/goods/list", () => GoodsManager.queryGoodsList({ page: 1 })],
  [
    "retail/batchNumber/getRetailBatchNumberPage",
    () => GoodsManager.requestRetailBatchNumberPage({ page: 1, goodsInfo: "1" }),
  ],
])("%s goes on until an empty page, whatever its pageCount", async (path, ask) => {
  answer(path, { items: [{}], pageCount: 0 });
  expect((await ask())?.more).toBe(true);
  answer(path, { items: [], pageCount: 9 });
  expect((await ask())?.more).toBe(false);
});

test("the form's fields travel as the backend reads them, for the store that was asked for", async () => {
  const fields = {
    categoryId: 5,
    goodsBrandId: null,
    goodsUnitId: null,
    goodsName: "水",
    goodsPrice: "3.5",
    goodsCostPrice: "",
    memberPrice: "3",
    isWeighed: true,
    expirationDay: null,
    expirationWarnDay: null,
    stockWarnLowerLimit: 0,
    stockWarnUpperLimit: null,
    weighingCode: "",
    plu: "",
    shortcut: "",
    useBarcodeScale: false,
    inputTaxRate: null,
    outputTaxRate: null,
    goodsOriginPlace: "",
    goodsSpecInfo: "",
  };
  answer("retail/goods/save", { id: 31 });
  expect(await GoodsManager.addGoods({ fields, goodsBarcode: "69", merchantCode: "S2" })).toBe(31);
  const sent = {
    appId: "H",
    categoryId: "5",
    goodsBrandId: "0",
    goodsUnitId: "0",
    goodsName: "水",
    goodsPrice: "3.5",
    goodsMemberPrice: '{"memberPrice":"3"}',
    goodsUnitType: "1",
    stockWarnLowerLimit: "0",
    stockControlSwitch: "0",
    useBarcodeScale: "0",
  };
  expect(asked()[0]).toEqual({
    path: "retail/goods/save",
    ...sent,
    merchantCode: "S2",
    goodsBarcode: "69",
    goodsStatus: "0",
  });
  answer("retail/goods/update");
  await GoodsManager.updateGoods({ fields, goodsId: 31, goodsStatus: 2 });
  expect(asked()[1]).toEqual({
    path: "retail/goods/update",
    ...sent,
    merchantCode: "S",
    operatorId: "7",
    goodsId: "31",
    goodsStatus: "2",
  });
});

test("the head office's categories are asked for every time, since another till may have added one", async () => {
  answer("category/list", [{ categoryId: 1, categoryName: "饮料", children: [{ categoryId: 2 }] }]);
  const [drinks] = (await CategoryManager.refresh())!;
  expect([drinks!.key, drinks!.label, drinks!.children![0]!.key]).toEqual(["1", "饮料", "2"]);
  expect(asked()).toEqual([{ path: "category/list", appId: "H", merchantCode: "H", categoryScene: "1" }]);
  answer("category/list", [{ categoryId: 1 }, { categoryId: 3 }]);
  expect((await CategoryManager.refresh())!.map(({ key }) => key)).toEqual(["1", "3"]);
});

test("the stock list is narrowed down only by what is given", async () => {
  answer("retail/stock/stockStatistics");
  await GoodsManager.requestStockStatistics({ goodsStatus: -1, minStock: 0, maxStock: 0 });
  expect(asked()[0]).toEqual({
    path: "retail/stock/stockStatistics",
    appId: "H",
    superMerchantCode: "H",
    merchantCode: "S",
    currentPage: "1",
    pageSize: "20",
    minStock: "0",
  });
});

test("a code stands for one piece or for those of the last package that bears it", async () => {
  answer("retail/goods/getAllPackageByBarcode", {
    goodsBarcode: "one",
    goodsCostPrice: 2.4,
    packageGoodsInfo: [
      { goodsBarcode: "box", packageFactor: 12 },
      { goodsBarcode: "box", packageFactor: 24 },
      { goodsBarcode: "bag" },
    ],
  });
  const [found] = (await GoodsManager.queryFastInventoryGoodsByBarcode({ barcode: "box" }))!;
  expect(["one", "box", "bag", "水"].map((code) => GoodsManager.piecesOf(code, found!))).toEqual([1, 24, 1, 0]);
  expect(found!.goods).toMatchObject({ stockInPrice: 2.4, selected: true });
});

test("goods are found whatever texts their prices are", async () => {
  answer("retail/goods/getByBarcode", { goodsCostPrice: "12.", memberPriceData: { memberPrice: ".5" } });
  const [found] = (await GoodsManager.queryGoodsByBarcode({ barcode: "69" }))!;
  expect(found!.goods).toMatchObject({ goodsCostPrice: 12, stockInPrice: 12 });
});

test("a saved line keeps its fraction in the cart, and returns as it came", () => {
  const line = new StockInRecordGoods({ goodsId: 1, goodsCategoryId: 3, stock: 2.6, goodsCostPrice: 10, amount: 26 });
  const [goods] = GoodsManager.stockInGoods2GoodsList([line]);
  expect(goods).toMatchObject({ categoryId: 3, stock: null, stockInCnt: 2.6, stockInPrice: 10, stockInAmount: 26 });
  expect(GoodsManager.goods2StockTransferGoodsList("T1", [new Goods({ stock: 8, stockInCnt: 3 })])).toMatchObject([
    { transferNo: "T1", status: 0, goodsStock: 8, purchaseStock: 3 },
  ]);
});

test("purchases are counted in pieces", () => {
  const packageResponseList = [
    { goodsBarcode: "other", purchaseFactor: 1 },
    { goodsBarcode: "box", purchaseFactor: 6, wholesalePrice: 3.5 },
  ];
  const line = PurchaseRecordGoods.fromJson({
    goodsBarcode: "box",
    purchaseCnt: 24,
    purchaseAmt: "84",
    packageResponseList,
  });
  const [goods] = GoodsManager.purchaseGoods2GoodsList([line]);
  expect(goods).toMatchObject({ stockInCnt: 24, stockInPrice: 3.5, stockInAmount: 84 });
  expect(goods!.packageResponseList).toHaveLength(1);
  expect(GoodsManager.goods2PurchaseGoodsList([goods!])).toMatchObject([
    { purchaseCnt: 24, deliveryNumber: 4, purchaseAmt: "84" },
  ]);
  expect(GoodsManager.goods2PurchaseGoodsList([new PurchaseGoods({ stockInCnt: 2 })])).toMatchObject([
    { deliveryNumber: 2, goodsPackageId: null },
  ]);
});
