import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { CouponResp } from "#/model/member/coupon_resp";
import { GoodRanksResp } from "#/model/member/goodsrank_resp";
import { LevelResp } from "#/model/member/level_resp";
import { MemberCrowdResp } from "#/model/member/member_crowd_resp";
import { MemberNewResp } from "#/model/member/member_new_resp";
import { MemberPointResp } from "#/model/member/member_point_resp";
import { MemberRecordResp } from "#/model/member/member_record_resp";
import { MemberListResp, MemberResp } from "#/model/member/member_resp";
import { RechargePrizeRuleResp } from "#/model/member/recharge_prizerule_resp";
import { PayResp } from "#/model/retail_order/pay_resp";

const MASKED = { requestLoading: true };

/** The members who joined in a period. */
export const queryMemberNew = (params: Params) =>
  NetworkHelper.post(MemberNewResp, "statistics/newMemberCount", params);

export const queryMemberList = (params: Params) =>
  NetworkHelper.post(MemberListResp, "member/getClubMemberList", params);

export const queryMemberQuery = (params: Params) => NetworkHelper.post(MemberResp, "member/get", params, MASKED);

/** Updates a member's profile or, with "modPoint", their points. */
export const queryMemberModify = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "member/modify", params, MASKED);

export const queryLevelList = (params: Params) => NetworkHelper.post(LevelResp, "merchant/levelList", params, MASKED);

/** The goods that a member buys most. */
export const queryUserOrderGoodsRank = (params: Params) =>
  NetworkHelper.post(GoodRanksResp, "getUserOrderGoodsRank", params, MASKED);

/** Adds or removes a member's label, as its "type" says. */
export const changeMemberCrowd = (params: Params) =>
  NetworkHelper.postChange(MemberCrowdResp, "operateMemberCrowd", params, MASKED);
/** Lists all labels or a member's, as its "type" says. */
export const queryMemberCrowd = (params: Params) =>
  NetworkHelper.post(MemberCrowdResp, "operateMemberCrowd", params, MASKED);

/** The coupons that a member holds. */
export const queryCouponList = (params: Params) => NetworkHelper.post(CouponResp, "coupon/couponList", params, MASKED);

/** The coupons that can be given. */
export const queryMerchantCouponList = (params: Params) =>
  NetworkHelper.post(CouponResp, "merchant/couponList", params, MASKED);

export const queryMarketSendPrize = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "market/sendPrize", params, MASKED);

/** The recharge tiers. */
export const getRechargePrizeRule = (params: Params) =>
  NetworkHelper.post(RechargePrizeRuleResp, "market/rechargePrizeRule", params, MASKED);

/** Books a recharge that was paid in cash. */
export const precreate = (params: Params) => NetworkHelper.postChange(PayResp, "precreate", params, MASKED);

export const queryMemberPointList = (params: Params) => NetworkHelper.post(MemberPointResp, "member/getList", params);

/** The changes of a member's balance. */
export const queryMemberBill = (params: Params) => NetworkHelper.post(MemberRecordResp, "bill/member", params);
