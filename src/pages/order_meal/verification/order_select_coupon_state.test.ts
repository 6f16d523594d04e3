import { beforeEach, expect, test, vi } from "vitest";
import { confirm } from "#/common/widgets/comm_dialog";
import { CouponList } from "#/model/coupons/coupon_prepare_resp";
import { couponsOf, hasUnknownCoupons } from "#/services/order_meal/redeemed_coupons";
import { fakeBackend, NO_ANSWER } from "#/testing/fake_backend";
import { signInAs } from "#/testing/sign_in";
import { type Bill, OrderSelectCouponState } from "./order_select_coupon_state";

vi.mock("#/common/widgets/comm_dialog");
beforeEach(() => signInAs());

const CONSUME = "market/coupon/consume";
const coupon = (couponCode: string, couponAmt: number, useCnt = 1) =>
  Object.assign(new CouponList({ title: `${couponAmt}元券`, couponAmt }), { couponCode, useCnt, availableCnt: 5 });
const records = (...states: number[]) => ({
  code: 200,
  data: { coupon_consumes: states.map((verify_status) => ({ verify_status })) },
});
const billOf = (base: number, more: Partial<Bill> = {}): Bill => ({
  holder: "N1",
  payable: { amount: 100, base },
  granted: { kind: "none" },
  takesCoupons: async () => true,
  ...more,
});
const redeem = (bill: Bill, ...coupons: CouponList[]) => {
  const state = new OrderSelectCouponState(bill);
  state.selected.push(...coupons);
  return state.redeem();
};
const redeemed = () => couponsOf("N1").map(({ faceAmt }) => faceAmt);

test("exactly what the platform has taken counts; each refusal and each lost response is named", async () => {
  const replies: Record<string, unknown> = { A: records(1, 0, 0), B: { code: 500, msg: "券已过期" }, C: NO_ANSWER };
  const backend = fakeBackend({ [CONSUME]: ({ coupon_code }) => replies[coupon_code] });
  expect(await redeem(billOf(80), coupon("A", 10, 3), coupon("B", 5), coupon("C", 5), coupon("D", 99, 0))).toEqual({
    refused: ["10元券（A）：1张未核销", "5元券（B）：券已过期"],
    unknown: ["5元券（C）"],
  });
  expect([redeemed(), hasUnknownCoupons("N1")]).toEqual([[10, 10], true]);
  const [first, ...others] = backend.sent(CONSUME);
  expect(first).toEqual({ merchant_code: "S1", coupon_code: "A", channel_type: 5, employee_id: 7, consume_cnt: 3 });
  expect(others).toHaveLength(2);
});

test("vouchers add up to what can be taken off, and to no cent more", async () => {
  fakeBackend({ [CONSUME]: records(0) });
  await redeem(billOf(30.3), coupon("A", 10.1));
  expect(await redeem(billOf(30.3), coupon("A", 20.21))).toBeNull();
  await redeem(billOf(30.3), coupon("A", 20.2));
  expect(redeemed()).toEqual([10.1, 20.2]);
});

test("nothing is redeemed for an order that was paid meanwhile", async () => {
  const backend = fakeBackend({});
  expect(await redeem(billOf(80, { takesCoupons: async () => false }), coupon("A", 10))).toBeNull();
  expect(backend.requests).toEqual([]);
});

test("vouchers replace a discount only when the cashier agrees", async () => {
  fakeBackend({ [CONSUME]: records(0) });
  const bill = billOf(80, { granted: { kind: "rate", rate: 8 } });
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await redeem(bill, coupon("A", 10));
  expect([redeemed(), bill.granted.kind]).toEqual([[], "rate"]);
  await redeem(bill, coupon("A", 10));
  expect([redeemed(), bill.granted.kind]).toEqual([[10], "none"]);
  expect(confirm).toHaveBeenLastCalledWith(expect.stringContaining("8折（￥16.00）"), expect.anything());
});

test("a code whose response was lost is redeemed again only when the cashier agrees, also for another order after a restart", async () => {
  const backend = fakeBackend({ [CONSUME]: NO_ANSWER });
  await redeem(billOf(80), coupon("DY001", 10));
  signInAs(); // what the app keeps in memory goes with the session
  backend.replies[CONSUME] = records(0);
  vi.mocked(confirm).mockReset().mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  const bill = billOf(80, { holder: "N2" });
  expect(await redeem(bill, coupon("DY001", 10))).toBeNull();
  for (const code of ["DY001", "DY001", "DY002"]) await redeem(bill, coupon(code, 10));
  expect([backend.sent(CONSUME).length, vi.mocked(confirm).mock.calls.length]).toEqual([4, 2]);
});
