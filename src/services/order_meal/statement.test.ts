/*
 * Checks the statements in the form the printer gets: each one is written to JSON and read back
 * before it is compared. Both tests use one order, whose lines cover merging, a second price, a
 * missing `sku_id` and a cancelled dish. The receipt takes what was paid from the order, while the
 * statement before payment works out what is due from `payable` and the reduction.
 */
import { expect, test } from "vitest";
import { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { readJson, writeJson } from "#/utils/json";
import { preStatement, receipt } from "./statement";

/**
 * The category follows from the count, so a single 水煮鱼 falls under 饮品, and the line with two
 * portions under 热菜.
 */
const line = (goods_name: string, goods_price: number, goods_cnt: number, sku_id: number | null, more = {}) => ({
  goods_name,
  goods_price,
  goods_cnt,
  sku_id,
  goods_cate: { goods_cate_name: goods_cnt > 1 ? "热菜" : "饮品" },
  ...more,
});
const order = RestaurantOrder.fromJson({
  order_no: "20240305070809001234",
  order_status: 0,
  order_amt: 50.7,
  pay_type: 4,
  order_discount: { discount_amt: 10.14 },
  order_merchant: { receipt_amt: 40.56 },
  order_table: { table: { table_name: "A8" }, pack_amt: 1.5 },
  order_goods: [
    line("水煮鱼", 12.5, 2, 1),
    line("水煮鱼", 12.5, 1, 1),
    line("水煮鱼", 10, 1, 1),
    line("茶", 3, 1, null),
    line("茶", 3, 1, null),
    line("水煮鱼", 12.5, 0, 1, { goods_remark: "已退" }),
  ],
});
const printed = (statement: unknown) => readJson(writeJson(statement)) as Record<string, unknown>;

test("a receipt has one line for the same dish at the same price, and all that the printer expects", () => {
  const facts = { discountNum: 8, reliefAmt: 0, couponType: 0, coupons: [], businessType: 0 as const };
  const paper = printed(receipt(order, facts));
  // Joining the keys fixes their order too, so a field that has moved also fails here.
  expect(Object.keys(paper).join()).toBe(
    "orderType,tableNo,openingTime,checkOutTime,orderRemark,goodsList,cateList,totalConsumption,preferential,allPrice," +
      "cashPrice,orderNo,cashier,store,address,phone,printTime,payType,tableFee,tablewareAmt,packAmt,discountNum," +
      "couponList,discountType,reliefAmt,business_type",
  );
  const goods = paper.goodsList as { goodsName: string; goodsPrice: string; count: number; remark: string | null }[];
  // 2 + 1 portions at 12.50 make one line of 3. The teas stay apart because they have no `sku_id`.
  expect(goods.map((one) => [one.goodsName, one.goodsPrice, one.count, one.remark])).toEqual([
    ["水煮鱼", "12.50", 3, null],
    ["水煮鱼", "10.00", 1, null],
    ["茶", "3.00", 1, null],
    ["茶", "3.00", 1, null],
    ["水煮鱼", "12.50", 0, "已退"],
  ]);
  // 饮品 is 12.50 + 10 + 3 + 3 = 28.50; the cancelled line adds nothing.
  expect(paper).toMatchObject({
    orderType: 1,
    tableNo: "A8",
    orderNo: "0809001234",
    cateList: [
      { cateName: "热菜", catePrice: "25.00" },
      { cateName: "饮品", catePrice: "28.50" },
    ],
    totalConsumption: "50.7",
    preferential: "10.14",
    allPrice: "40.56",
    payType: "现金支付",
    tableFee: "0.00",
    packAmt: "1.50",
    discountNum: "8",
    couponList: [""],
    discountType: "0",
    reliefAmt: "0",
    business_type: "0",
    phone: "",
  });
});

test("before the payment it shows what is due", () => {
  const payable = { amount: 50.7, base: 50.7 };
  // Rate 8 leaves 80%: 50.70 × 0.8 = 40.56, so 10.14 is taken off.
  expect(printed(preStatement(order, payable, { kind: "rate", rate: 8 }))).toMatchObject({
    orderType: 0,
    totalConsumption: "50.70",
    preferential: "10.14",
    allPrice: "40.56",
    payType: null,
    discountNum: "8",
    couponList: null,
    business_type: null,
  });
  // Nothing is taken off, so `preferential` is null and not "0.00".
  expect(printed(preStatement(order, payable, { kind: "none" }))).toMatchObject({
    preferential: null,
    allPrice: "50.70",
  });
});
