import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { GoodsCategoryResp } from "#/model/shop/goods/goods_category_resp";
import { GoodsListResp } from "#/model/shop/goods/goods_resp";
import { SelectGoodsBean } from "#/model/shop/goods/select_goods_bean";
import { ShopManagementSettingResp } from "#/model/shop/management/shop_management_setting_bean";
import { BindDeliveryResp, ShopOrderListResp } from "#/model/shop/shop_order_takeout_resp";

const mall = { baseUrl: Api.SC_BASE_URL };
const masked = { ...mall, requestLoading: true };
const change = (path: string) => (params: Params) => NetworkHelper.postChange(BaseResp, path, params, mall);

export const getTakeoutOrder = (params: Params) =>
  NetworkHelper.post(ShopOrderListResp, "api/order/listByApp", params, mall);
export const receiveOrder = change("api/order/delivery/order/receiving");
/** Calls the rider off; the order itself stays. */
export const takeoutCancelOrder = change("api/order/delivery/cancelOrder");
/** The order was picked up or delivered. */
export const takeoutUpdateState = change("api/order/delivery/updateStatus");
/** The delivery channels that the store can use. */
export const takeoutBindDelivery = (params: Params) =>
  NetworkHelper.post(BindDeliveryResp, "api/order/delivery/bindDelivery", params, mall);
export const takeoutManualReceiving = change("api/order/delivery/manual/receiving");
export const reReceiveOrder = change("api/order/delivery/reOrder/receiving");
/** Refunds an order, or decides on the customer's application. */
export const takeoutRefundOrder = change("api/order/refund");

export const getGoods = (params: Params) => NetworkHelper.post(GoodsListResp, "api/goods/list", params, masked);
export const selectGoodsDetails = (params: Params) => NetworkHelper.post(GoodsListResp, "api/goods/get", params, mall);
/** Looks a barcode up in the open API's goods library. */
export const getCodeSelectGoods = (params: Params) =>
  NetworkHelper.post(SelectGoodsBean, "goods/info", params, { requestLoading: true });
/** With a goodsId it replaces that goods whole. */
export const addGoodsShoppingMall = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "api/goods/createAndUpdate", params, masked);
export const deleteGoods = change("api/goods/del");
export const batchOnShelfGoods = change("api/goods/batchOnShelf");
export const batchOffShelfGoods = change("api/goods/batchOffShelf");

export const getGoodsCategory = (params: Params) =>
  NetworkHelper.post(GoodsCategoryResp, "api/category/list", params, masked);
export const addGoodsCategory = (params: Params) =>
  NetworkHelper.postChange(GoodsCategoryResp, "api/category/createAndUpdateNew", params, masked);
export const deleteGoodsCategory = change("api/category/del");

export const managementSettingDetails = (params: Params) =>
  NetworkHelper.post(ShopManagementSettingResp, "api/shopRule/get", params, mall);
export const managementSetting = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "api/shopRule/batchUpdate", params, { ...mall, useJsonRequest: true });
/** The code of the mall's mini program. Unsigned. */
export const getShopCode = (query: Record<string, string>) =>
  NetworkHelper.get(BaseResp, "/proxy/getWXACodeUnlimit", Api.SC_BASE_URL, query);
