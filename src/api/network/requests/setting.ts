import type { Params } from "#/api/network/encrypt_util";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { StoreConfigResp } from "#/model/order_meal/store_config_resp";
import { FeieFindResp } from "#/model/setting/feie_find_resp";
import { StoreBusinessResp } from "#/model/setting/store_business_resp";
import { StoreInfoResp } from "#/model/setting/store_info_resp";
import { TradeLogResponse } from "#/model/setting/trade_log";

/** Whether this merchant's payments taken on other devices are announced too. */
export const setApiAppPush = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "merchant/setApiAppPush", params, { requestLoading: true });

/** A store's business configuration. */
export const requestStoreConfig = (body: object) => NetworkHelper.postJson(StoreConfigResp, "/store/config", body);

/** Replaces one section of the store's configuration. */
export const requestStoreConfigSave = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/store/config/save", body);

export const requestStoreInfo = (body: object) => NetworkHelper.postJson(StoreInfoResp, "/store", body);

export const requestStoreBusiness = (body: object) =>
  NetworkHelper.postJson(StoreBusinessResp, "/store/business", body);

/** Sets a store's business status. */
export const requestStoreSave = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/store/save", body);

/** The cloud printers that are bound to a merchant. */
export const findFeiePrint = (params: Params) => NetworkHelper.post(FeieFindResp, "findFeiePrint", params);

export const bindFeiePrint = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "feiePrintBind", params, { requestLoading: true });

export const unbindFeiePrint = (params: Params) =>
  NetworkHelper.postChange(BaseResp, "feiePrintUnBind", params, { requestLoading: true });

/** Records a hand-over. */
export const getShiftsSave = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/shifts/save", body);

/** A terminal's shifts with their takings. */
export const queryTradeLog = (params: Params) => NetworkHelper.post(TradeLogResponse, "shiftlog/query", params);
