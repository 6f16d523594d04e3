import * as Requests from "#/api/network/requests/coupons";
import { createOwnRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, isSuccess, okOrToast } from "#/common/base/base_presenter";

/** Hands out a mall order by its pickup code: true when the backend agreed. */
export const takeoutWriteOff = async (code: string) =>
  isSuccess(await Requests.takeoutWriteOff(createOwnRequest({ deliveryStatus: "4", fetchCode: code })), ANY_SUCCESS);

/** Writes off a card coupon: true when the backend agreed. */
export const couponWriteOff = async (code: string) =>
  isSuccess(await Requests.couponWriteOff(createOwnRequest({ couponNo: code })), ANY_SUCCESS);

/** The latest card coupons that were written off; null once a refusal has been shown. */
export async function getRecordList() {
  const reply = await Requests.getCardCouponRecord(createOwnRequest({ pageSize: "200" }));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.couponList ?? []) : null;
}
