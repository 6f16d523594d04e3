import * as Api from "#/api/api";
import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { LoginResp } from "#/model/login_resp";
import { NvrDeviceResp } from "#/model/workbench/nvr_device_resp";
import { ShiftsListResp } from "#/model/workbench/shifts_list_resp";
import { SimpleStoreList } from "#/model/workbench/simple_store_list_resp";
import { StoreAuthResp } from "#/model/workbench/store_auth_resp";

/** The merchant platform's sign-in, whose token opens its web pages. */
export const zqLogin = (userName: string, passWord: string) =>
  NetworkHelper.post(
    LoginResp,
    "zq/login",
    { userName, passWord, ifSSO: "1" },
    { baseUrl: Api.ZQ_BASE_URL, requestLoading: true },
  );

/** A store's camera recorders. */
export const getZqIotDeviceList = (params: Params) =>
  NetworkHelper.post(NvrDeviceResp, "iot/device/list", params, { baseUrl: Api.ZQ_BASE_URL });

/** The shifts that were handed over in a period. */
export const getShiftsList = (body: object) => NetworkHelper.postJson(ShiftsListResp, "/shifts/list", body);

/** The stores whose sales channels can be bound. */
export const requestStoreListSimple = (body: object) =>
  NetworkHelper.postJson(SimpleStoreList, "/store/list/simple", body);

/** Where a store authorises a sales channel. */
export const requestStoreAuthUrl = (body: object) =>
  NetworkHelper.postJson(StoreAuthResp, "/market/channel/auth", body);

/** Binds a store to its shop in a sales channel. */
export const requestStoreBind = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/market/channel/shop/bind", body);
