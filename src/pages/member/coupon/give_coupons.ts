import type { Member } from "#/model/member/member_resp";
import * as Application from "#/router/application";
import { Routes } from "#/router/routes";
import { requestPermissionsWithPermissionType } from "#/services/permission/permission_manager";

/** The way to 发优惠券 from any page: it opens only for operators who may give coupons. */
export async function giveCoupons(member: Member) {
  if (await Application.whileHere(requestPermissionsWithPermissionType("couponConfig")))
    await Application.push(Routes.memberGiveCoupon, { member });
}
