// @vitest-environment happy-dom
import { describe, expect, test, vi } from "vitest";
import { Category } from "#/model/goods/category_list_resp";
import { Goods } from "#/model/goods/goods_list_resp";
import { InventoryRecordDetail } from "#/model/inventory/inventory_record";
import { toasts } from "#/overlay/toast";
import { queryFastInventoryGoodsByBarcode } from "#/services/goods/goods_manager";
import { InventoryGoodsManager as cart } from "#/services/inventory/inventory_goods_manager";
import { fakeBackend } from "#/testing/fake_backend";
import { CHOSEN_STORE, HEAD_OFFICE, signInAs } from "#/testing/sign_in";
import type { ListQuery } from "#/widgets/record_list/declaration";
import { GoodsSearchState } from "#/widgets/stock/goods_search_state";
import { addScanned } from "#/widgets/stock/line_actions";
import { CheckTaskChoice } from "./check_task";
import { countedGoods } from "./counted_goods";
import { storeCheck } from "./inventory_head";
import * as Presenter from "./presenter/inventory_record_presenter";
import { InventoryManagerPageState, NO_FILTER } from "./stock/inventory_manager_page_state";
import { InventoryRecordPageState } from "./stock/inventory_record_page_state";

const page = (...items: object[]) => ({ code: "SUCCESS", result: { items, pageCount: 9 } });

describe("a stocktaking", () => {
  test.each([
    [5, 3.4567, 1.54],
    [4, 1.0049, 2.99],
    [1, 3.3333, -2.33],
    [1, 0.0004, 1],
  ])("sends %s counted against %s as a difference of %s", (inventoryStock, stock, profitStock) => {
    const [line] = Presenter.inventoryGoodsConvertedWithGoods([new Goods({ inventoryStock, stock })]);
    expect(line).toMatchObject({ profitStock, goodsImgs: "", goodsCostPrice: 0, status: 0 });
  });

  test("is audited with its stored counts and costs, fractions and 0 included", async () => {
    signInAs();
    const backend = fakeBackend({ "retail/inventoryRecord/updateFastRecord": { code: "SUCCESS" } });
    const stored = InventoryRecordDetail.fromJson({
      shopGoodsInventoryDetailsResponseList: [
        null,
        { goodsBarcode: "a", goodsUnitName: "千克", stock: 4, inventoryStock: 3.7 },
        { goodsBarcode: "b", goodsCostPrice: 0 },
      ],
    });
    await Presenter.updateFastRecord("K1", Presenter.goodsConvertedWithDetailsResponseList(stored), 2);
    const { inventoryRecordGoodsData, ...sent } = backend.requests[0]!.params;
    expect(sent).toEqual({ operatorId: "7", recordNo: "K1", status: "2" });
    expect(JSON.parse(inventoryRecordGoodsData)).toMatchObject([
      { goodsBarcode: "a", goodsUnitName: "千克", inventoryStock: 3.7, profitStock: -0.3, goodsCostPrice: null },
      { goodsBarcode: "b", goodsCostPrice: 0 },
    ]);
  });

  test.each<[string, number | null, number | undefined, number | null]>([
    ["keeps its stored cost", 3, undefined, 3],
    ["keeps its stored cost", 3, 4, 3],
    ["takes the cost that the code finds", null, 4, 4],
    ["has none if none is known", null, undefined, null],
  ])("of which a line is scanned and searched again %s", async (_, goodsCostPrice, today, expected) => {
    signInAs();
    const lines = [{ goodsBarcode: "69", inventoryStock: 5, goodsCostPrice }];
    const stored = InventoryRecordDetail.fromJson({ shopGoodsInventoryDetailsResponseList: lines });
    cart.hold(stored, Presenter.goodsConvertedWithDetailsResponseList(stored));
    const found = () => new Goods({ goodsBarcode: "69", ...(today && { goodsCostPrice: today }) });
    const source = countedGoods({ query: async () => [{ goods: found(), packages: [] }] } as never);
    addScanned(source, (await source.scan!("69"))!);
    const search = new GoodsSearchState(source, "69");
    await search.search();
    await search.search();
    search.confirm();
    expect(Presenter.inventoryGoodsConvertedWithGoods(cart.linesToSend)).toMatchObject([
      { inventoryStock: 7, goodsCostPrice: expected },
    ]);
  });

  test("is listed, searched and saved for the chosen store", async () => {
    signInAs(HEAD_OFFICE);
    const paths = ["selectFastRecordList", "saveFastRecord", "saveInventoryRecord"];
    const backend = fakeBackend(Object.fromEntries(paths.map((path) => [`retail/inventoryRecord/${path}`, page()])));
    await Presenter.selectFastRecordList({ store: CHOSEN_STORE } as ListQuery, 1);
    cart.setInventoryStockRecord(CHOSEN_STORE);
    await Presenter.saveFastRecord(cart.inventoryStockRecord, []);
    await Presenter.saveInventoryRecord(cart.inventoryStockRecord, []);
    expect(backend.requests.map(({ params }) => params.merchantCode)).toEqual(["S2", "S2", "S2"]);

    const query = vi.fn();
    await countedGoods({ query } as never).find("69", 1);
    expect(query).toHaveBeenCalledWith("69", "S2");
  });

  test.each([
    [{ goodsBarcode: "69" }, 1],
    [{ packageGoodsInfo: [{ goodsBarcode: "69", packageFactor: 12 }] }, 12],
    [{ goodsBarcode: "other", inventoryStock: 23.65 }, 23.65],
    [{ goodsBarcode: "other" }, 1],
  ])("counts a scan that finds %j as %s", async (result, count) => {
    signInAs();
    fakeBackend({ "retail/goods/getAllPackageByBarcode": { code: "SUCCESS", result } });
    const query = (barcode: string) => queryFastInventoryGoodsByBarcode({ barcode });
    expect(await countedGoods({ query } as never).scan?.("69")).toMatchObject({ inventoryStock: count });
  });

  test("inherits nothing from the one before, and a head office's has no store yet", () => {
    signInAs(HEAD_OFFICE);
    cart.hold(new InventoryRecordDetail({ merchantCode: "S1", checkNo: "T1", checkArea: "A" }), [new Goods()]);
    cart.setInventoryStockRecord({ merchantCode: "H" });
    expect(cart.inventoryStockRecord).toMatchObject({ checkNo: null, checkArea: null });
    expect([cart.length, cart.hasStore]).toEqual([0, false]);
  });

  test.each([
    [null, false, "请先选择门店"],
    [null, true, false],
    ["H", true, "请先选择门店"],
  ])("of the store %s (stored: %s) is refused with %s", (merchantCode, isEdit, message) => {
    signInAs(HEAD_OFFICE);
    cart.hold(new InventoryRecordDetail({ merchantCode }), []);
    expect(storeCheck(isEdit)).toBe(message);
  });

  test.each([
    [[], null, "请先创建盘点任务"],
    [[2], null, "请先选择盘点机构"],
    [[2, 1, 3], "T1", undefined],
  ])("among tasks in the states %j takes %s", async (states, checkNo, message) => {
    signInAs(HEAD_OFFICE);
    cart.setInventoryStockRecord({ merchantCode: "S1" });
    const tasks = states.map((status, i) => ({ checkNo: `T${i}`, status }));
    fakeBackend({ "retail/check/selectInventoryCheckList": page(...tasks) });
    await new CheckTaskChoice().choose();
    expect(cart.inventoryStockRecord.checkNo).toBe(checkNo);
    if (message) expect(toasts.current?.text).toBe(message);
  });
});

test("the stock list's filter replaces the tree's category, until a category is tapped again", async () => {
  signInAs(HEAD_OFFICE);
  const backend = fakeBackend({ "retail/stock/stockStatistics": page() });
  const state = new InventoryManagerPageState(CHOSEN_STORE);
  state.goods.choose(new Category({ categoryId: 1 }));
  state.setFilter({ ...NO_FILTER, goodsStatus: 0, maxStock: 50 });
  await state.goods.list?.load();
  state.goods.choose(new Category({ categoryId: 2 }));
  await state.goods.list?.load();
  const always = {
    appId: "H",
    superMerchantCode: "H",
    merchantCode: "S2",
    pageSize: "20",
    currentPage: "1",
    minStock: "0",
  };
  expect(backend.requests.map(({ params }) => params)).toEqual([
    { ...always, goodsStatus: "0", maxStock: "50" },
    { ...always, goodsCategoryId: "2" },
  ]);
});

test("the ledger's filter holds for the pages of one answer only", async () => {
  signInAs();
  const backend = fakeBackend({ "retail/batchNumber/getRetailBatchNumberPage": page({}) });
  const state = new InventoryRecordPageState("a");
  await state.setKinds({ type: 0, typeSource: 5 });
  await state.movements.loadMore();
  await state.movements.load();
  expect(backend.requests.map(({ params }) => [params.currentPage, params.type, params.typeSource])).toEqual([
    ["1", "0", "5"],
    ["2", "0", "5"],
    ["1", undefined, undefined],
  ]);
});
