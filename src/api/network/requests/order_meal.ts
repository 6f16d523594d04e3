import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { CateringMemberListResp, CateringMemberResp } from "#/model/order_meal/catering_member_list";
import { CateringMemberCodeResp, OrderPayResp } from "#/model/order_meal/order_pay_entity";

export const requestCateringMemberList = (body: string, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(CateringMemberListResp, "/member/list", body, { requestLoading });
export const cateringMemberQuery = (body: string) => NetworkHelper.postJson(CateringMemberResp, "/member", body);
export const requestCateringMemberCode = (body: string) =>
  NetworkHelper.postJson(CateringMemberCodeResp, "/member/code", body);

export const orderPay = (body: string) => NetworkHelper.postJson(OrderPayResp, "/order/pay", body);
export const orderModify = (body: string) => NetworkHelper.postJson(BaseResp, "/order/modify", body);
export const orderPayByOrderNo = (body: string) => NetworkHelper.postJson(OrderPayResp, "/order/pay/no", body);
