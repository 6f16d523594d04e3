import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { CouponConsumeResp } from "#/model/catering_order/coupon_consume_resp";
import { CouponExchangeResp } from "#/model/coupons/coupon_exchange_resp";
import { CouponPrepareResp } from "#/model/coupons/coupon_prepare_resp";
import { CardCouponResponse } from "#/model/verification/coupon";

// Exchange coupons of the catering platform: what a code stands for, and its write-off.
export const requestCouponExchangeQuery = (body: object) =>
  NetworkHelper.postJson(CouponExchangeResp, "/coupon/exchange/query", body);
export const requestCouponExchangeConsume = (body: object) =>
  NetworkHelper.postJsonChange(CouponExchangeResp, "/coupon/exchange/consume", body);

// The same for coupons of outside platforms.
export const requestMarketCouponPrepare = (body: object) =>
  NetworkHelper.postJson(CouponPrepareResp, "/market/coupon/prepare", body);
export const requestMarketCouponConsume = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/market/coupon/consume", body);
/** The same write-off, but its reply is read for the amount that each coupon took off the order. */
export const requestThirdCouponConsume = (body: object) =>
  NetworkHelper.postJsonChange(CouponConsumeResp, "/market/coupon/consume", body);

/** Writes off a card coupon. */
export const couponWriteOff = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "/coupon/giftConsume", params, { requestLoading: true });
/** The card coupons written off so far. */
export const getCardCouponRecord = (params: Params) =>
  NetworkHelper.post(CardCouponResponse, "/coupon/couponConsumeList", params);
/** Hands out a mall order that its buyer collects. */
export const takeoutWriteOff = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "api/order/delivery/updateStatusForApp", params, { baseUrl: Api.SC_BASE_URL });
