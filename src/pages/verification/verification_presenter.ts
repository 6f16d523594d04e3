import * as Requests from "#/api/network/requests/coupons";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, isSuccess, okOrToast } from "#/common/base/base_presenter";

/** Hands out a mall order by its pickup code: true when the backend agreed. */
export const takeoutWriteOff = async (code: string) =>
  isSuccess(
    await Requests.takeoutWriteOff(createRequest().addAll({ deliveryStatus: "4", fetchCode: code }).params),
    ANY_SUCCESS,
  );

/** Writes off a card coupon: true when the backend agreed. */
export const couponWriteOff = async (code: string) =>
  isSuccess(await Requests.couponWriteOff(createRequest().add("couponNo", code).params), ANY_SUCCESS);

/** The latest card coupons that were written off; null once a refusal has been shown. */
export async function getRecordList() {
  const reply = await Requests.getCardCouponRecord(createRequest().add("pageSize", "200").params);
  return okOrToast(reply, ANY_SUCCESS) ? (reply.couponList ?? []) : null;
}
