// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createMemberUrl } from "#/api/qrcode_util";
import { endSession } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { signInAs } from "#/testing/sign_in";
import { getEAN13BarCode } from "#/utils/ean13_barcode_util";
import * as CommonUtil from "./common_util";
import * as PayUtil from "./pay_util";

beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 2, 5, 7, 8, 9, 4) }));
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  endSession();
});

test("order numbers carry the merchant, the time and a random tail", () => {
  signInAs({ retail: { merchantCode: "ABCD1234567890" } });
  vi.spyOn(Math, "random").mockReturnValue(0.000425);
  expect(CommonUtil.getOrderNo22()).toBe("2024030507080900442");
  expect(CommonUtil.getOrderNo32()).toBe("12345678902024030507080900442");
  expect(PayUtil.createOrderNo()).toBe("2024030507080904123456789000042");
  vi.setSystemTime(new Date(2024, 2, 5, 7, 8, 9, 123));
  expect(PayUtil.createOrderNo()).toHaveLength(32);
  signInAs({ retail: { merchantCode: "ABCD567890" } });
  expect(PayUtil.createOrderNo()).toBe("2024030507080912356789000042");
  endSession();
  expect(PayUtil.createOrderNo()).toBeNull();
});

test.each([
  [0, "2002000000002"],
  [0.123456785, "2002123456786"],
  [0.00000001, "2002000000019"],
  [0.00000004, "2002000000040"],
])("generated barcodes end in their check digit: %d", (random, code) => {
  vi.spyOn(Math, "random").mockReturnValue(random);
  expect(getEAN13BarCode()).toBe(code);
});

test.each([
  ["12345678901", "123****8901"],
  ["021-12345678", "021-****5678"],
  ["12345", "12345"],
  ["", "-"],
  [null, "-"],
])("phone number %s is shown as %s", (phone, shown) => {
  expect(CommonUtil.getSecureTextWithPhoneNum(phone)).toBe(shown);
});

test("payments are named, and an unknown kind has no name", () => {
  expect(["CASH", "BANK", "MPAY", "BESTPAY", "?", null].map(PayUtil.getPayTypeName)).toEqual([
    "现金",
    "POS",
    "会员余额",
    "翼支付",
    "",
    "",
  ]);
  expect(CommonUtil.getPlayVoice("MPAY", "12.0")).toBe("会员卡收款12.0元");
  expect(CommonUtil.getPlayVoice("BESTPAY", "12.0")).toBe("收款12.0元");
  expect(CommonUtil.getPushPlayVoice("0", "12.50")).toBe("微信收款12.50元");
  expect(CommonUtil.getPushPlayVoice("9", "12.50")).toBe("收款12.50元");
});

test("a pay time is made readable, whatever form it has", () => {
  expect(["20240305143000", "2024-03-05 14:30:00", "14:30:00", null].map(PayUtil.getFormatPayTime)).toEqual([
    "2024-03-05 14:30:00",
    "2024-03-05 14:30:00",
    "14:30:00",
    null,
  ]);
});

test("states and sources of retail orders", () => {
  const states = (isRefund: boolean, state: string) => [
    PayUtil.getOrderStatus(isRefund, state),
    PayUtil.getOrderListStatus(isRefund, state),
  ];
  expect(states(false, "SUCCESS")).toEqual(["订单已确认，交易完成", "已支付"]);
  expect(states(true, "SUCCESS")).toEqual(["退款成功", "退款成功"]);
  expect(states(true, "CLOSED")).toEqual(["订单已关闭", "订单已关闭"]);
  expect([1, "1", 2, null].map(PayUtil.isRefundOrder)).toEqual([true, true, false, false]);
  const sources = [
    [4, 12],
    [0, 6],
    [2, 2],
    [7, 0],
    [null, 0],
  ] as const;
  expect(sources.map(([type, source]) => PayUtil.getNewSiOrderSourceName(type, source))).toEqual([
    "堂食",
    "押金 ",
    "",
    "",
    "",
  ]);
});

test("a partial refund names the chosen lines, weighed ones by weight", () => {
  const line = { goodsId: "1", goodsName: "苹果", quantity: 2, goodsWeight: "0.5", price: 3.5, discountAmount: 0 };
  const lines = [
    { ...line, goodsType: 1 },
    { ...line, goodsType: 3 },
    { ...line, goodsType: 1 },
  ];
  const detail = JSON.parse(PayUtil.getGoodsDetail([false, true, true], lines) ?? "");
  expect(detail).toMatchObject([
    { quantity: null, goodsWeight: "0.5", coupons: null, goodsType: 3, refundCnt: 0, refundAmt: 0 },
    { quantity: 2, goodsWeight: null },
  ]);
  expect(PayUtil.getGoodsDetail([], lines)).toBeNull();
});

test("a store of the list can be the head office itself", () => {
  const store = (merchantId: number | null, merchantCode: string) => new MerchantList({ merchantId, merchantCode });
  signInAs({ retail: { merchantCode: "H1000", appId: "H1000" } });
  const asked = [store(1000, "1000"), store(null, "H1000"), store(1001, "1000_1"), null];
  expect(asked.map(CommonUtil.isHeadOfficeByCode)).toEqual([true, true, false, true]);
});

test("the address of a member card is one that a phone can open", () => {
  expect(createMemberUrl(123)).toMatch(/^http.*\/m\/123\/memberCard\.htm$/);
});
