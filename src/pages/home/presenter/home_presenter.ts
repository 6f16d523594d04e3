import * as PropertyRequests from "#/api/network/requests/property";
import * as Requests from "#/api/network/requests/store";
import * as TradeRequests from "#/api/network/requests/trade";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { Global, loginInfo } from "#/global";
import { MerchantList } from "#/model/merchant_list_resp";
import { toast } from "#/overlay/toast";
import { storeOrAll } from "#/services/store_scope";
import * as DateUtil from "#/utils/date_util";
import * as ListTool from "#/utils/list_tool";

/** Reads the head office's stores for the store pickers, the head office itself first. A refusal keeps the list. */
export async function getMerchant() {
  const reply = await Requests.queryMerchantList();
  if (!okOrToast(reply, ANY_SUCCESS)) return;
  if (!ListTool.isNotEmpty(reply.merchantList)) {
    toast(reply.msg);
    return;
  }
  const { merchantCode, merchantName } = loginInfo();
  Global.merchantList = [new MerchantList({ merchantCode, merchantName }), ...reply.merchantList];
}

/** Today's trade of a store or, without one, of the signed-in merchant. A head office's own code stands for all its stores. */
export async function queryTrade(store: MerchantList | null) {
  const today = DateUtil.getNowDateStrByFormat("yyyyMMdd");
  const request = createRequest().addAll({
    merchantCode: storeOrAll(store) ?? "",
    beginDate: today,
    beginTime: "000000",
    endDate: today,
    endTime: DateUtil.getNowDateStrByFormat("HHmmss"),
  });
  const reply = await TradeRequests.queryTrade(request.params);
  return okOrToast(reply, ANY_SUCCESS) ? reply : null;
}

/** The fund accounts of a store or, without one, of the signed-in merchant. */
export async function getProperty(store: MerchantList | null) {
  const reply = await PropertyRequests.getProperty(createRequest({ merchantCode: store?.merchantCode }).params);
  return okOrToast(reply, ANY_SUCCESS) ? (reply.list ?? []) : null;
}
