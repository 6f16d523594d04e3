import * as Api from "#/api/api";
import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { WeShopListResp } from "#/model/weshop/weshop_list_resp";
import { WeShopRecordListResp } from "#/model/weshop/weshop_record_list_resp";

const unmasked = { baseUrl: Api.ZQ_BASE_URL, requestLoading: false };
const change = (path: string) => (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, path, body, { baseUrl: Api.ZQ_BASE_URL });

// Bindings.
export const getStoOrderConfig = (body: object) =>
  NetworkHelper.postJson(WeShopListResp, "zq/orderBill/getStoOrderConfig", body, unmasked);
export const insertStoOrderConfig = change("zq/orderBill/inStoOrderConfig");
export const updateStoOrderConfig = change("zq/orderBill/updStoOrderConfig");
export const deleteStoOrderConfig = change("zq/orderBill/delStoOrderConfig");

// Bills.
export const getStoOrder = (body: object) =>
  NetworkHelper.postJson(WeShopRecordListResp, "zq/orderBill/getStoOrderList", body, unmasked);
/** Has the backend synchronise a bill's goods. */
export const inStoOrderGoods = change("zq/orderBill/goodsTb");
/** Marks a bill as stocked in. */
export const inStoOrder = change("zq/orderBill/inOutTb");
