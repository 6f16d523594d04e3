import { CateringMemberListResp } from "../../../model/order_menu/catering_member_list";
import * as NetworkHelper from "../network_helper";

export const requestCateringMemberList = (body: string, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(CateringMemberListResp, "/member/list", body, { requestLoading });
