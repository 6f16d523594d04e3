import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { MemberNewResp } from "#/model/member/member_new_resp";

/** The members who joined in a period. */
export const queryMemberNew = (params: Params) =>
  NetworkHelper.post(MemberNewResp, "statistics/newMemberCount", params);
