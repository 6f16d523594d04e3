import { SHOP, STORE } from "../journey";
import type { Tour } from "./visit";

const coupon = { couponName: "生日赠饮券", memberName: "陈志远", memberMobile: "13900001001" };

export default [
  {
    account: STORE,
    visits: [
      ["/couponConsumeScanPage"],
      ["/tripartiteConsumeScanPage"],
      ["/couponTripartiteBindPage"],
      ["/couponConsumeResultPage", { data: coupon }],
    ],
  },
  { account: SHOP, visits: [["/verificationPage"], ["/verificationRecord"], ["/verificationRecordDetailsPage"]] },
] satisfies Tour[];
