import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { CateringMemberListResp, CateringMemberResp } from "#/model/order_meal/catering_member_list";
import { CateringMemberCodeResp, OrderPayResp } from "#/model/order_meal/order_pay_entity";

export const requestCateringMemberList = (body: object, { requestLoading = true } = {}) =>
  NetworkHelper.postJson(CateringMemberListResp, "/member/list", body, { requestLoading });
export const cateringMemberQuery = (body: object) => NetworkHelper.postJson(CateringMemberResp, "/member", body);
export const requestCateringMemberCode = (body: object) =>
  NetworkHelper.postJson(CateringMemberCodeResp, "/member/code", body);

export const orderPay = (body: object) => NetworkHelper.postJsonChange(OrderPayResp, "/order/pay", body);
export const orderModify = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/order/modify", body);
export const orderPayByOrderNo = (body: object) => NetworkHelper.postJsonChange(OrderPayResp, "/order/pay/no", body);
