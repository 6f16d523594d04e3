import type { Params } from "#/api/network/encrypt_util";
import * as PrintRequests from "#/api/network/requests/print";
import * as Requests from "#/api/network/requests/shop";
import { createOwnRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, isSuccess, okOrNotMoved, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import type { ShopTakeoutBindDelivery } from "#/model/shop/shop_order_takeout_resp";
import { toast } from "#/overlay/toast";
import { createOrderNo } from "#/services/pay_util";
import { getDateByPastDay, getNowDateStr, getNowDateStrByFormat } from "#/utils/date_util";

// Orders are always those of the signed-in merchant, whichever store the mall was opened for.

const STAMP = "yyyyMMddHHmmss";
const DELIVERED = "4";

export interface OrderQuery {
  /** null: all. */
  deliveryType: number | null;
  typeNum: number | null;
  orderNo: string;
}

/** One page of the last thirty days' orders. */
export async function getTakeoutList(pageNumber: number, { deliveryType, typeNum, orderNo }: OrderQuery) {
  const reply = await Requests.getTakeoutOrder(
    createOwnRequest({
      billBeginTime: getDateByPastDay(30, STAMP),
      billEndTime: getNowDateStrByFormat(STAMP),
      pageNumber,
      orderNo,
      pageSize: "20",
      deliveryType,
      typeNum,
    }),
  );
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result?.orderDetails ?? []) : null;
}

const queryOrder = ({ orderNo }: ShopOrderTakeout) =>
  PrintRequests.getTakeoutOrderDetails(createOwnRequest({ orderNo }));

/** The order as it is before a refund. */
export async function getOrder(order: ShopOrderTakeout) {
  const reply = await queryOrder(order);
  if (!okOrToast(reply, ANY_SUCCESS)) return null;
  if (!reply.result) toast("未查到该订单");
  return reply.result;
}

/** The order after a refund's lost response. A refusal is not shown. */
export async function lookUpOrder(order: ShopOrderTakeout) {
  const reply = await queryOrder(order);
  return isSuccess(reply, ANY_SUCCESS) ? reply.result : null;
}

export const receiveOrder = async ({ orderNo }: ShopOrderTakeout) =>
  toastEitherWay(await Requests.receiveOrder(createOwnRequest({ orderNo })), ANY_SUCCESS);

export const takeoutCancelOrder = async ({ orderNo }: ShopOrderTakeout) =>
  okOrToast(await Requests.takeoutCancelOrder(createOwnRequest({ orderNo })), ANY_SUCCESS);

/** Picked up with the customer's code, or delivered without one. */
export async function takeoutUpdateState({ orderNo }: ShopOrderTakeout, fetchCode = "") {
  const { operatorId, operatorName } = loginInfo();
  const fields = {
    orderNo,
    deliveryStatus: DELIVERED,
    fetchCode,
    operatorTime: getNowDateStr(),
    operatorId,
    operatorName,
  };
  return okOrToast(await Requests.takeoutUpdateState(createOwnRequest(fields)), ANY_SUCCESS);
}

export async function takeoutBindDelivery() {
  const reply = await Requests.takeoutBindDelivery(createOwnRequest({ deliveryType: 3 }));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.result ?? []) : null;
}

const handOver =
  (send: typeof Requests.reReceiveOrder) =>
  async ({ orderNo }: ShopOrderTakeout, { deliveryType, deliveryId }: ShopTakeoutBindDelivery) =>
    okOrToast(
      await send(createOwnRequest({ orderNo, deliverType: deliveryType, deliverTypeDetail: deliveryId })),
      ANY_SUCCESS,
    );
export const takeoutManualReceiving = handOver(Requests.takeoutManualReceiving);
export const reReceiveOrder = handOver(Requests.reReceiveOrder);

export const refundOrder = async (fields: Params, amount: number) =>
  okOrNotMoved(await Requests.takeoutRefundOrder(createOwnRequest(fields)), ANY_SUCCESS, amount);

/** Rejects the customer's application for a refund. */
export async function takeoutRefundOrder({ orderNo }: ShopOrderTakeout) {
  const fields = { orderNo, verifyStatus: "2", orderSource: "2", refundNo: createOrderNo() };
  return okOrToast(await Requests.takeoutRefundOrder(createOwnRequest(fields)), ANY_SUCCESS);
}
