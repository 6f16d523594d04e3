import { MEMBERS } from "./members";

/** A coupon that a member exchanges in one of the brand's restaurants. */
export interface ExchangeCoupon {
  coupon_no: string;
  coupon_name: string;
  /** 1 usable, 2 used, 4 expired. */
  coupon_status: number;
  deadline: string;
  gift: string;
  member_name: string;
  member_mobile: string;
  consume_time: string | null;
}
const exchange = (at: number, coupon_name: string, gift: string, coupon_status = 1): ExchangeCoupon => ({
  coupon_no: `DH2026${1000 + at}`,
  coupon_name,
  coupon_status,
  deadline: "2027-12-31 23:59:59",
  gift,
  member_name: MEMBERS[at]?.member_name ?? "",
  member_mobile: MEMBERS[at]?.mobile ?? "",
  consume_time: null,
});
export const EXCHANGE_COUPONS = [
  exchange(1, "生日赠饮券", "酸梅汤"),
  exchange(2, "沙茶面兑换券", "沙茶面"),
  exchange(3, "花生汤兑换券", "花生汤"),
  exchange(4, "新客赠菜券", "土笋冻", 4),
];

/** Coupons that a guest bought on an outside platform: one code for all of a purchase. */
export interface GroupCoupon {
  code: string;
  /** 4 Meituan, 5 Douyin. */
  channel_type: number;
  title: string;
  /** 1: worth an amount of money. */
  type: number;
  coupon_amt: number;
  left: number;
}
export const GROUP_COUPONS: GroupCoupon[] = [
  { code: "MT600100200301", channel_type: 4, title: "50元代金券", type: 1, coupon_amt: 50, left: 2 },
  { code: "MT600100200302", channel_type: 4, title: "双人海味套餐", type: 0, coupon_amt: 128, left: 1 },
  { code: "DY700100200301", channel_type: 5, title: "20元代金券", type: 1, coupon_amt: 20, left: 5 },
  { code: "DY700100200302", channel_type: 5, title: "100元代金券", type: 1, coupon_amt: 100, left: 1 },
];

/** Card coupons of the shops, and the pickup codes of mall orders, which each count once. */
export const CARD_COUPONS = new Map([
  ["KQ10001", { couponId: 31001, couponName: "满20减3元" }],
  ["KQ10002", { couponId: 31002, couponName: "早餐豆浆兑换券" }],
]);
export const PICKUP_CODES = new Set(["ZT8801", "ZT8802"]);
