import type { Points } from "#/model/member/member_point_resp";
import type { Member } from "#/model/member/member_resp";
import type { Id } from "#/model/record";
import { Path } from "#/router/path";

export interface MemberParams {
  member: Member;
}

/** Normal: a recharge, paid with any pay code. BalanceDeduction: a payment from the balance, by the member's own code. */
export type ScanCodePayType = "Normal" | "BalanceDeduction";

export interface MemberScanParams {
  memberId: Id;
  /** Sent unchanged. */
  totalAmount: string;
  type: ScanCodePayType;
}

/** Members. */
export const member = {
  member: new Path("/member"),
  memberList: new Path("/memberList"),
  memberDetail: new Path<MemberParams>("/memberDetail"),
  memberNewDetail: new Path<MemberParams>("/memberNewDetail"),
  memberStorage: new Path<MemberParams>("/memberStorage"),
  memberStorageSale: new Path<MemberParams>("/memberStorageSale"),
  memberScanCode: new Path<MemberScanParams, true>("/memberScanCode"),
  memberEdit: new Path<MemberParams, true>("/memberEdit"),
  memberLabel: new Path<MemberParams>("/memberLabel"),
  memberChooseLabel: new Path<MemberParams>("/memberChooseLabel"),
  memberRecord: new Path<MemberParams>("/memberRecord"),
  memberPointRecord: new Path<MemberParams>("/memberPointRecord"),
  memberPointDetail: new Path<{ Points: Points }>("/memberPointDetail"),
  memberPointModify: new Path<MemberParams>("/memberPointModify"),
  memberCoupon: new Path<MemberParams>("/memberCoupon"),
  memberGiveCoupon: new Path<MemberParams>("/memberGiveCoupon"),
  memberManagePage: new Path("/memberManagePage"),
};
