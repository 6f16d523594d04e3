import * as Requests from "#/api/network/requests/catering_order";
import { createRestaurantRequestParams } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { BaseResp } from "#/model/base_resp";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { toast } from "#/overlay/toast";
import { ALL_CHANNELS, CASHIER, TAKEAWAY } from "#/services/order/order_provider";

/** Filter values are the codes as text; "" is no filter. */
export interface CashierQuery {
  merchantCode: string | null;
  orderSource: string;
  orderStatus: string;
  payType: string;
  employeeId: string;
  payStatus: string;
  startTime: string;
  endTime: string;
}
export interface TakeoutQuery {
  merchantCode: string | null;
  orderStatus: number | null;
  orderChannel: number;
  startTime?: string;
  endTime?: string;
}

const LIMIT = "20";
/** A store that sells stocked goods has its takeaway orders among the others. */
const STOCKED = 2;

/** The first page comes under the mask; further ones must not keep anyone from scrolling. */
async function orders(body: object, page: number) {
  const reply = await Requests.orderListRestaurant(body, page === 1);
  return okOrToast(reply, ANY_SUCCESS) ? (reply.data?.list ?? []) : null;
}

/** A page of the orders taken in the store. */
export const getOrderList = (query: CashierQuery, page: number) => {
  const { merchantCode } = query;
  const type = cateringInfo().theme === STOCKED ? { order_types: [CASHIER, TAKEAWAY] } : { order_type: CASHIER };
  return orders(
    createRestaurantRequestParams({ merchantCode }).addAll({
      ...type,
      order_status: query.orderStatus,
      order_source: query.orderSource,
      pay_type: query.payType,
      employee_id: query.employeeId,
      pay_status: query.payStatus,
      page,
      start_time: query.startTime,
      end_time: query.endTime,
      limit: LIMIT,
    }).params,
    page,
  );
};

/** A page of the takeaway orders. */
export const getTakeoutOrderList = (query: TakeoutQuery, page: number) => {
  const { merchantCode, orderChannel } = query;
  return orders(
    createRestaurantRequestParams({ merchantCode }).addAll({
      order_type: TAKEAWAY,
      order_status: query.orderStatus,
      order_channel: orderChannel === ALL_CHANNELS ? null : orderChannel,
      page,
      limit: LIMIT,
      start_time: query.startTime ?? null,
      end_time: query.endTime ?? null,
    }).params,
    page,
  );
};

const ofOrder = (orderNo: string | null, merchantCode?: string | null) =>
  createRestaurantRequestParams({ merchantCode }).add("order_no", orderNo);

/** One order in full; null once a refusal has been shown. */
export async function getOrderDetails(orderNo: string, merchantCode?: string | null): Promise<RestaurantOrder | null> {
  const reply = await Requests.getOrderDetails(ofOrder(orderNo, merchantCode).params);
  if (!okOrToast(reply, ANY_SUCCESS)) return null;
  const order = reply.data;
  if (!order) toast("未查到该订单");
  else if (!order.orderNo) order.orderNo = orderNo; // refunds and status changes name the order by it
  return order;
}

// Status changes are sent with the signed-in store's code, whichever store the page shows. Each resolves to true on success.

const done = async (reply: Promise<BaseResp>) => okOrToast(await reply, ANY_SUCCESS);

export const orderTakeoutCancel = (orderNo: string | null, takeoutType: number) =>
  done(Requests.orderTakeoutCancel(ofOrder(orderNo).add("reason", "").add("take_out_type", takeoutType).params));
export const orderConfirm = (orderNo: string | null, takeoutType: number) =>
  done(Requests.orderTakeoutConfirm(ofOrder(orderNo).add("take_out_type", takeoutType).params));
export const orderPrepared = (orderNo: string | null) => done(Requests.orderPrepared(ofOrder(orderNo).params));
/** `action` is one of the codes of order_actions.ts, not a state. */
export const modifyOrderStatus = (orderNo: string | null, action: number) =>
  done(Requests.modifyOrderStatus(ofOrder(orderNo).add("order_status", action).params));
