import { expect, test } from "vitest";
import { CouponConsumes } from "#/model/catering_order/coupon_consume_resp";
import type { Reduction } from "#/model/catering_order/reduction";
import { OrderGoods } from "#/model/catering_order/restaurant_order";
import { readJson, writeJson } from "#/utils/json";
import { dueOf, fits, lineAmounts, offOf, partsOf, shownOff } from "./checkout";
import { payTypeOf } from "./pay_code";

const coupon = (faceAmt: number, couponTitle: string, channelType = 4) =>
  Object.assign(new CouponConsumes({ couponTitle, channelType, couponCode: "C1", recordNo: "R1" }), { faceAmt });
const rate = (rate: number): Reduction => ({ kind: "rate", rate });
const relief = (relief: number): Reduction => ({ kind: "relief", relief });
const coupons = (...coupons: CouponConsumes[]): Reduction => ({ kind: "coupons", coupons });
const order = { amount: 100, base: 80 };

/** Reduction; what it takes off and leaves; how a discount and its record travel when paid later, and the discount when paid first. */
test.each([
  [{ kind: "none" } as Reduction, 0, 100, null, null, null],
  [rate(8), 16, 84, { discount_amt: 16, un_discount_amt: 20 }, ["整单8折", 16, 0], { discount_amt: 16 }],
  [rate(8.5), 12, 88, { discount_amt: 12 }, ["整单8.5折", 12, 0], { discount_amt: 12 }],
  [rate(0), 0, 100, null, null, null],
  [rate(10), 0, 100, null, null, null],
  [relief(0), 0, 100, { discount_amt: 0 }, ["整单优惠", 0, 1], { reduction_amt: 0 }],
  [relief(12.5), 12.5, 87.5, { discount_amt: 12.5 }, ["整单优惠", 12.5, 1], { reduction_amt: 12.5 }],
  [coupons(), 0, 100, null, null, null],
  [
    coupons(coupon(10.1, "十元券"), coupon(20.2, "二十元券")),
    30.3,
    69.7,
    { discount_amt: 30.3 },
    ["美团券优惠", 30.3, 2],
    { reduction_amt: 30.3 },
  ],
  [coupons(coupon(120, "大额券", 5)), 120, 0, { discount_amt: 120 }, ["抖音券优惠", 120, 2], { reduction_amt: 120 }],
])("%j", (reduction, off, due, later, record, first) => {
  expect(offOf(order, reduction)).toBeCloseTo(off, 9);
  expect(dueOf(order, reduction)).toBe(due);
  const sent = (isPaidFirst: boolean) => {
    const { discount, remark } = partsOf(order, reduction, { isPaidFirst });
    const info = remark && (readJson(remark.merchantRemark!) as Record<string, unknown>);
    return [
      discount && (readJson(writeJson(discount)) as object),
      info && [info.discount_title, info.discount_amt, info.discount_type],
      (info?.discount_coupon as unknown[] | undefined)?.length,
    ];
  };
  const isCoupons = reduction.kind === "coupons" && reduction.coupons.length > 0;
  const [discount, info, count] = sent(false);
  if (later) expect(discount).toMatchObject(later);
  else expect(discount).toBeNull();
  expect(info).toEqual(record);
  expect(count).toBe(isCoupons ? reduction.coupons.length : undefined);
  const [firstDiscount, firstInfo] = sent(true);
  if (first) expect(firstDiscount).toMatchObject(first);
  else expect(firstDiscount).toBeNull();
  expect(firstInfo).toEqual(isCoupons ? null : record);
});

test("what is shown as taken off and as left to pay makes up the amount", () => {
  const payable = { amount: 5.3, base: 5.3 };
  expect([shownOff(payable, rate(8.5)), dueOf(payable, rate(8.5))]).toEqual([0.8, 4.5]);
});

test("all of the base can be taken off, and not a cent more, whatever the sum of its prices looks like", () => {
  for (let price = 60; price < 990; price++) {
    for (let count = 1; count <= 6; count++) {
      const base = (price / 10) * count;
      const whole = (price * count) / 10;
      expect([fits(whole, { amount: base, base }), fits(whole + 0.01, { amount: base, base })]).toEqual([true, false]);
    }
  }
});

const line = (more: object) =>
  OrderGoods.fromJson({
    goods_price: 10,
    goods_cnt: 3,
    goods_pack_fee: 2,
    goods_member_price: 9,
    goods_level_member_price: [
      { member_level_id: 1, member_price: 8 },
      { member_level_id: 1, member_price: 8.5 },
      { member_level_id: 2, member_price: 0 },
      { member_level_id: 4, member_price: 7 },
      { member_level_id: 4 },
    ],
    ...more,
  });
test.each([
  [{}, null, 30, 30],
  [{}, 1, 30, 25.5],
  [{}, 2, 30, 0],
  [{}, 3, 30, 27],
  [{}, 4, 30, 27],
  [{ goods_pack_status: 1 }, 3, 36, 33],
  [{ goods_plus: [{ plus_amt: 6 }, { plus_amt: 1.5 }] }, 3, 37.5, 34.5],
  [{ goods_price: 10.006, goods_cnt: 1 }, null, 10, 10],
])("a line %j costs a member of level %s what it should", (more, level, total, receipt) => {
  expect(lineAmounts(line(more), level)).toEqual({ total, receipt });
});

test.each([
  ["25".padEnd(16, "0"), 1],
  ["30".padEnd(15, "0"), undefined],
  ["13".padEnd(18, "0"), 0],
  ["13".padEnd(17, "0"), undefined],
  ["18", 2],
  ["81", 2],
  ["62", 5],
  ["16".padEnd(18, "0"), undefined],
])("the code %s is paid as %s", (code, payType) => {
  expect(payTypeOf(code)).toBe(payType);
});
