import { beforeEach, expect, test, vi } from "vitest";
import { endSession, Global } from "#/global";
import { CouponConsumeResp } from "#/model/catering_order/coupon_consume_resp";
import { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { LoginResp } from "#/model/login_resp";
import { couponsOf } from "#/services/order_meal/redeemed_coupons";

const answers = vi.hoisted(() => new Map<string, object>());
const asked = vi.hoisted(() => [] as string[]);
vi.mock("#/api/network/requests/coupons", () => ({
  requestThirdCouponConsume: async (body: object) => {
    asked.push(JSON.stringify(body));
    const answer = answers.get(JSON.parse(JSON.stringify(body)).coupon_code);
    if (!answer) throw new Error("no answer");
    return CouponConsumeResp.fromJson(answer);
  },
}));
const { OrderSelectCouponState } = await import("./order_select_coupon_state");

beforeEach(() => {
  endSession();
  Global.loginResp = LoginResp.fromJson({ code: "SUCCESS", merchantCode: "S1", operatorId: "7" });
  asked.length = 0;
});

const coupon = (couponCode: string, couponAmt: number, useCnt = 1) =>
  Object.assign(new CouponList({ title: `${couponAmt}元券`, couponAmt }), { couponCode, useCnt, availableCnt: 5 });
const records = (...states: number[]) => ({
  code: 200,
  data: { coupon_consumes: states.map((verify_status) => ({ verify_status })) },
});
const redeem = async (base: number, ...coupons: CouponList[]) => {
  const state = new OrderSelectCouponState("N1", { amount: 100, base });
  state.selected.push(...coupons);
  return state.redeem();
};
const redeemed = () => couponsOf("N1").map(({ faceAmt }) => faceAmt);

test("exactly what the platform has taken counts, and each refusal is named", async () => {
  answers.set("A", records(1, 0, 0));
  answers.set("B", { code: 500, msg: "券已过期" });
  const problems = await redeem(80, coupon("A", 10, 3), coupon("B", 5), coupon("C", 5), coupon("D", 99, 0));
  expect(redeemed()).toEqual([10, 10]);
  expect(problems).toEqual([
    "10元券（A）：1张未核销",
    "5元券（B）：券已过期",
    "5元券（C）：没有收到核销结果，请先核对是否已核销",
  ]);
  expect(asked[0]).toBe('{"merchant_code":"S1","coupon_code":"A","channel_type":5,"employee_id":7,"consume_cnt":3}');
  expect(asked).toHaveLength(3);
});

test("vouchers add up to what can be taken off, and to no cent more", async () => {
  answers.set("A", records(0));
  expect(await redeem(30.3, coupon("A", 10.1))).toEqual([]);
  expect(await redeem(30.3, coupon("A", 20.21))).toBeNull();
  expect(await redeem(30.3, coupon("A", 20.2))).toEqual([]);
  expect(redeemed()).toEqual([10.1, 20.2]);
});
