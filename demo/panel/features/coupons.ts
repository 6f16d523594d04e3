import { CARD_COUPONS, EXCHANGE_COUPONS, GROUP_COUPONS, PICKUP_CODES } from "../../data/coupons";
import type { PanelFeature } from "../feature";

export default {
  codes: {
    券码: () => [
      ...EXCHANGE_COUPONS.filter((one) => one.coupon_status === 1).map((one) => ({
        code: one.coupon_no,
        note: one.coupon_name,
      })),
      ...GROUP_COUPONS.filter((one) => one.left > 0).map((one) => ({
        code: one.code,
        note: `${one.channel_type === 4 ? "美团" : "抖音"}：${one.title}`,
      })),
      ...[...CARD_COUPONS].map(([code, { couponName }]) => ({ code, note: `卡券：${couponName}` })),
      ...[...PICKUP_CODES].map((code) => ({ code, note: "自提码" })),
    ],
  },
} satisfies PanelFeature;
