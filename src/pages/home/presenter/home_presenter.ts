import * as PropertyRequests from "#/api/network/requests/property";
import * as TradeRequests from "#/api/network/requests/trade";
import { createOwnRequest, createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import type { MerchantList } from "#/model/merchant_list_resp";
import { storeOrAll } from "#/services/store_scope";
import * as DateUtil from "#/utils/date_util";

/** Today's trade of a store or, without one, of the signed-in merchant. A head office's own code stands for all its stores. */
export async function queryTrade(store: MerchantList | null) {
  const today = DateUtil.getNowDateStrByFormat("yyyyMMdd");
  const params = createOwnRequest({
    merchantCode: storeOrAll(store) ?? "",
    beginDate: today,
    beginTime: "000000",
    endDate: today,
    endTime: DateUtil.getNowDateStrByFormat("HHmmss"),
  });
  const reply = await TradeRequests.queryTrade(params);
  return okOrToast(reply, ANY_SUCCESS) ? reply : null;
}

/** The fund accounts of a store or, without one, of the signed-in merchant. */
export async function getProperty(store: MerchantList | null) {
  const reply = await PropertyRequests.getProperty(createRequest(store));
  return okOrToast(reply, ANY_SUCCESS) ? (reply.list ?? []) : null;
}
