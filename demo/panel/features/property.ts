import { storesOf } from "../../data/accounts";
import { CERTIFICATIONS, REVIEW, storeNamed } from "../../data/property";
import type { PanelFeature, Visitor } from "../feature";

/** The platform's back office decides on a bank card that is under review. */
const review =
  (status: number, remark: string) =>
  ({ account }: Visitor) => {
    const waiting = storesOf(account)
      ?.map((store) => CERTIFICATIONS.get(store))
      .find((card) => card?.status === REVIEW.pending);
    if (!waiting) return "没有审核中的银行卡";
    Object.assign(waiting, { status, remark });
    return `${storeNamed(waiting.merchantCode).merchantName}的银行卡${remark ? "已驳回" : "已通过审核"}`;
  };

export default {
  events: {
    银行卡审核通过: review(REVIEW.approved, ""),
    银行卡审核驳回: review(REVIEW.rejected, "银行卡号与开户姓名不符"),
  },
} satisfies PanelFeature;
