import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { EmployeeListRest } from "#/model/catering_order/employee_list";
import { OrderListReply, OrderReply } from "#/model/catering_order/restaurant_order";

export const orderListRestaurant = (body: object, requestLoading = true) =>
  NetworkHelper.postJson(OrderListReply, "/order/list", body, { requestLoading });
export const getOrderDetails = (body: object, requestLoading = true) =>
  NetworkHelper.postJson(OrderReply, "/order", body, { requestLoading });
export const requestOrderRefund = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/order/refund", body);
/** Who works in a store. It only fills a filter, so it loads without the mask. */
export const getEmployeeList = (body: object) =>
  NetworkHelper.postJson(EmployeeListRest, "/employee/list", body, { requestLoading: false });

// Moves an order to its next state.
export const modifyOrderStatus = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/order/status/change", body);
export const orderPrepared = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/order/prepared", body);
export const orderTakeoutConfirm = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/order/takeout/confirm", body);
export const orderTakeoutCancel = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/order/takeout/cancel", body);
