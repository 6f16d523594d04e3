import { beforeEach, expect, test } from "vitest";
import { cateringInfo, Global } from "#/global";
import { DeskInfoDetails } from "#/model/desk_management/desk_info";
import { GoodsModel } from "#/model/dish/dish_goods_resp";
import { CateringMember } from "#/model/order_meal/catering_member_list";
import { MenuGoodsPlus, OrderPay } from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { signInAs } from "#/testing/sign_in";
import { readJson, writeJson } from "#/utils/json";
import { OrderMealManager } from "./order_meal_manager";

let cart: OrderMealManager;
beforeEach(() => {
  signInAs({ catering: { client_key: "secret" } });
  cart = OrderMealManager.instance;
});

const levels = (prefix: string, ...prices: [number, number][]) => ({
  [`${prefix}_level_member_price`]: prices.map(([member_level_id, member_price]) => ({
    member_level_id,
    member_price,
  })),
});
const dish = (goods_id: number, goods_spec_type: number, more: object) =>
  GoodsModel.fromJson({ goods_id, goods_spec_type, goods_name: `菜${goods_id}`, ...more });

/** 18 yuan; 16 for members, 13 for those of level 3. */
const soup = dish(1, 0, {
  goods_price: {
    goods_price: 18,
    goods_member_price: 16,
    goods_pack_fee: 1,
    ...levels("goods", [3, 15], [5, 14], [3, 13]),
  },
  goods_sku: [{ sku_id: 105 }],
});
const fish = dish(2, 1, {
  goods_price: { goods_price: 12.1, goods_pack_fee: 9 },
  goods_sku: [
    { sku_id: 10, sku_price: { sku_price: 9 } },
    {
      sku_id: 20,
      sku_price: { sku_price: 12.1, sku_member_price: 0, sku_pack_fee: 0.5, ...levels("sku", [3, 11.1]) },
      sku_spec: [{ value: "大份" }],
    },
  ],
  goods_attr: [
    { name: "糖", value_list: ["正常糖", "少糖", "多糖"] },
    { name: "冰", value_list: ["正常冰", "少冰", "多冰"] },
  ],
});
const meal = (...names: string[]) => ({
  goods_list: names.map((goods_name, i) => ({
    goods_name,
    goods_id: i + 30,
    sku_id: i + 300,
    goods_price: 5,
    goods_cnt: 1,
  })),
});
const lunch = dish(3, 2, {
  goods_price: { goods_price: 25.5, goods_pack_fee: 2 },
  goods_sku: [{ sku_id: 30 }],
  goods_meal: [meal("饭", "汤", "菜"), meal("茶")],
});
const combo = dish(4, 3, {
  goods_price: { goods_price: 2.6789 },
  goods_sku: [{ sku_id: 40 }],
  goods_meal: [meal("面", "粉"), meal("茶", "水")],
});

const single = (of = soup) => of.getOrderMenuGoodsBySingleSpec(of.getMemberPrice(cart.memberLevelId), { goodsCnt: 1 });
const setMeal = () => lunch.getOrderMenuGoodsByPackage(25.5, { goodsCnt: 1 });
const chosen = ({ count = 1, skuIndex = 1, attrIndexes = [0, 0], plusCnt = 0, remark = "" } = {}) =>
  fish.getOrderMenuGoodsByMultiSpec({
    skuIndex,
    attrIndexes,
    count,
    remark,
    specText: "大份",
    plusList: [plusCnt, 0].map((cnt, i) => new MenuGoodsPlus({ plusId: 77 + i, plusPrice: 3.3, plusCnt: cnt })),
    salePrice: 12.1 + 3.3 * plusCnt,
    plusPrice: 3.3 * plusCnt,
  });
const combined = (mealIndexes: number[], count = 1) =>
  combo.getOrderMenuGoodsByCombPackage({
    mealIndexes,
    count,
    specText: "",
    remark: "",
    maxSelectNum: 2,
    salePrice: 2.6789,
  });
const member = (memberId: number, levelId: Id) =>
  CateringMember.fromJson({ member_id: memberId, member_level: levelId === null ? null : { level_id: levelId } });

/** Name, line, count; then the line's amount without a member, for level 3, for level 4, and packed. */
test.each([
  ["single dish", () => single(), 2, [36, 26, 32, 38]],
  ["specification without add-ons", () => chosen(), 3, [36.3, 33.3, 0, 37.8]],
  ["specification with add-ons", () => chosen({ plusCnt: 1 }), 1, [15.4, 14.4, 3.3, 15.9]],
  ["set meal", setMeal, 2, [51, 51, 51, 55]],
  ["combo, cut to the cent", () => combined([1, 0]), 1, [2.67, 2.67, 2.67, 2.67]],
] as const)("%s: price, member prices and pack fee", (_, make, count, [base, level3, level4, packed]) => {
  const line = make();
  line.goodsCnt = count;
  cart.addGoods(line);
  const seen = [cart.amount];
  for (const levelId of [3, 4]) {
    cart.setCateringMember(member(levelId, levelId));
    seen.push(cart.amount);
  }
  cart.setCateringMember(null);
  cart.goodsList[0]!.goodsPackStatus = 1;
  cart.calculateAmountAndCount();
  expect([...seen, cart.amount]).toEqual([base, level3, level4, packed]);
  expect(cart.totalCount).toBe(count);
});

test("equal choices share a line, all others have their own, whatever their number on the wire", () => {
  cart.addGoods(chosen({ attrIndexes: [2, 1], count: 2 }));
  cart.addGoods(chosen({ attrIndexes: [1, 2] }));
  cart.addGoods(chosen({ attrIndexes: [2, 1], count: 3 }));
  for (const remark of ["多糖少冰", "少糖多冰", "多糖少冰"]) cart.addGoods(chosen({ remark }));
  for (const plusCnt of [1, 2, 2]) cart.addGoods(chosen({ plusCnt }));
  cart.addGoods(combined([0, 0]));
  cart.addGoods(combined([0, 1]));
  expect(cart.goodsList.map((line) => line.goodsCnt)).toEqual([1, 1, 2, 1, 1, 2, 1, 5]);
  expect(cart.totalCount).toBe(14);
  const [first, second] = ["多糖少冰", "少糖多冰"].map((remark) => chosen({ remark }).createUniqueKey());
  expect(first).toBe(second);
});

test("the count of a dish goes up, down and to any number; its line goes with the last one", () => {
  for (const line of [single(), setMeal(), single(), single()]) cart.autoAddGoods(line);
  cart.autoDelGoods(single());
  const dishes = cart.resetGoodsListBadge([soup, lunch, combo]);
  expect(dishes.map((one) => one.buyCnt)).toEqual([2, 1, 0]);
  expect(cart.goodsList.map((line) => [line.goodsId, line.goodsCnt])).toEqual([
    [3, 1],
    [1, 2],
  ]);

  const five = single();
  five.goodsCnt = 5;
  cart.autoUpdateGoods(five);
  expect([cart.totalCount, cart.amount]).toEqual([6, 115.5]);
  five.goodsCnt = 0;
  cart.autoUpdateGoods(five);
  cart.autoDelGoods(setMeal());
  cart.autoDelGoods(setMeal());
  expect([cart.goodsList.length, cart.totalCount, cart.amount]).toEqual([0, 0, 0]);
});

test("a packed line stays packed when more of it is added", () => {
  cart.autoAddGoods(single());
  cart.goodsList[0]!.goodsPackStatus = 1;
  cart.addGoods(single());
  expect(cart.amount).toBe(38);
});

test("an order is written as the backend reads it", () => {
  Object.assign(Global, { deviceNo: "D1", deviceVersion: "13" });
  cart.setOrderTable(8, "A8", 4, true);
  cart.addGoods(chosen({ plusCnt: 2, attrIndexes: [1, 0], remark: "ab" }));
  cart.addGoods(combined([1, 0]));
  cart.addGoods(single());
  cart.setGoodsCnt(single(), 0);
  cart.createPayOrder(" 靠窗 ");

  const order = readJson(writeJson(cart.orderMenuBean)) as { goods: Record<string, unknown>[] };
  expect(Object.keys(order).join()).toBe(
    "merchant_code,employee_id,member_id,order_amt,goods,table,remark,device," +
      "order_type,order_type_biz,order_source,order_channel,business_type,order_sys",
  );
  expect(order).toMatchObject({
    merchant_code: "S1",
    employee_id: 7,
    member_id: null,
    order_amt: 21.37,
    table: { table_method: 0, table_id: 8, table_name: "A8", table_cnt: 4, table_code: null, enable_share: true },
    remark: { merchant_remark: "靠窗", user_remark: null },
    order_type: 0,
    order_type_biz: 1,
    order_source: 1,
    order_channel: 0,
    business_type: 1,
    order_sys: 1,
  });
  expect(order.goods.map((line) => line.uniqueKey)).toEqual([403013000, 2010772390]);
  const [ofCombo, ofFish] = order.goods as [Record<string, unknown>, Record<string, unknown>];
  expect(ofFish).toMatchObject({
    goods_sku_id: 20,
    goods_amount: 18.7,
    sale_price: 18.7,
    plus_price: 6.6,
    goods_remark: "ab",
    goods_attr: [
      { id: 1, name: "糖", value: "少糖" },
      { id: 0, name: "冰", value: "正常冰" },
    ],
    goods_plus: [{ plus_id: 77, plus_name: null, plus_price: 3.3, plus_cnt: 2 }],
  });
  expect("goodsPriceModel" in ofFish || "goods_meal" in ofFish || "skuPriceModel" in ofCombo).toBe(false);
  expect((ofCombo.goods_meal as unknown[])[0]).toEqual({
    uniqueKey: null,
    goods_spec_type: null,
    goods_id: 31,
    goods_sku_id: 301,
    goods_name: "粉",
    goods_spec: null,
    goods_img: null,
    goods_cnt: 1,
    goods_amount: 0,
    sale_price: 5,
    plus_price: 0,
    max_select_num: 1,
    goods_pack_status: 0,
    goods_remark: null,
  });

  const many = single();
  Object.assign(many, {
    goodsAttr: null,
    goodsPlus: Array.from({ length: 6 }, () => new MenuGoodsPlus({ plusId: 1234, plusCnt: 1 })),
  });
  expect(writeJson(many)).toContain(`"uniqueKey":105${"12341".repeat(6)}0,`);
});

test("an order moves with its guests to another table; those who share a table begin their own", () => {
  const order = () => {
    const { tableName, tableCnt, enableShare } = cart.orderMenuBean.table!;
    return [tableName, tableCnt, enableShare, cart.totalCount];
  };
  cart.setOrderTable(8, "A8", 4, true);
  cart.autoAddGoods(single());
  cart.tableTurned(DeskInfoDetails.fromJson({ table_id: 9, table_name: "A9", table_num: 6, child_tables: [{}] }));
  expect(order()).toEqual(["A9", 4, false, 1]);
  cart.tableShared(DeskInfoDetails.fromJson({ table_id: 10, table_name: "A9-1", table_num: 2 }));
  expect(order()).toEqual(["A9-1", 2, false, 0]);
});

test("what belongs to one order, employee or merchant is gone with it", () => {
  const open = {
    merchantCode: "S2",
    merchantName: "二号店",
    tableId: 1,
    tableName: "A1",
    tableCnt: 2,
    enableShare: false,
  };
  cart.autoAddGoods(single());
  cart.appendOrder({ ...open, orderNo: "N1", employeeId: 99, member: member(1, 3) });
  expect([cart.amount, cart.orderMenuBean.employeeId, cart.isAppendOrder]).toEqual([13, 99, true]);
  cart.clearAll();
  expect([cart.goodsList.length, cart.cateringMember, cart.isAppendOrder]).toEqual([0, null, false]);
  expect(cart.orderMenuBean).toMatchObject({ merchantCode: "S2", employeeId: 7, orderNo: null, table: null });

  cart.createPrePayOrder(new OrderPay({ payType: 4 }));
  cateringInfo().employeeId = 8;
  cart.createPayOrder(null);
  expect([cart.orderMenuBean.employeeId, cart.orderMenuBean.remark?.merchantRemark]).toEqual([8, null]);

  signInAs({ catering: { employee_id: 8 } });
  expect(OrderMealManager.instance.orderMenuBean).toMatchObject({ merchantCode: "S1", orderPay: null });
});
