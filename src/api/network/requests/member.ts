import { MemberNewResp } from "../../../model/member/member_new_resp";
import type { Params } from "../encrypt_util";
import * as NetworkHelper from "../network_helper";

/** The members who joined in a period. */
export const queryMemberNew = (params: Params) =>
  NetworkHelper.post(MemberNewResp, "statistics/newMemberCount", params);
