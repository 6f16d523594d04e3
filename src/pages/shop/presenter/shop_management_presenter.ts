import * as Requests from "#/api/network/requests/shop";
import * as TradeRequests from "#/api/network/requests/trade";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, ONLY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import type {
  ShopManagementSettingBean,
  TableOpenTimeList,
} from "#/model/shop/management/shop_management_setting_bean";
import { Statistics } from "#/model/trade_resp";
import { formatDate } from "#/utils/date_util";
import { writeJson } from "#/utils/json";

/** The mall's trade since midnight. */
export async function queryTrade(store: MerchantList | null) {
  const now = new Date();
  const today = formatDate(now, "yyyyMMdd");
  const fields = {
    beginDate: today,
    beginTime: "000000",
    orderType: "4",
    endDate: today,
    endTime: formatDate(now, "HHmmss"),
  };
  const reply = await TradeRequests.queryTrade(createRequest(store, fields));
  return okOrToast(reply, ONLY_SUCCESS) ? (reply.statistics ?? new Statistics()) : null;
}

export async function managementSettingDetails(store: MerchantList | null) {
  const reply = await Requests.managementSettingDetails(createRequest(store));
  return okOrToast(reply, ANY_SUCCESS) ? reply.result : null;
}

/** A list of hours is sent twice: as a list, and as one text. */
function hoursFields(name: string, rules: TableOpenTimeList[] | null) {
  const rows = rules?.map((rule) => rule.toJson());
  return rows && { [`${name}List`]: rows, [name]: `[${rows.map(writeJson).join(", ")}]` };
}

/** Saves the whole record. The backend keeps a list of hours that is not sent. */
export async function managementSetting(store: MerchantList | null, rules: ShopManagementSettingBean) {
  const params = createRequest(store, {
    id: rules.id,
    ids: rules.id,
    tableStatus: rules.tableStatus,
    mallSelfPickTimeSwitch: rules.mallSelfPickTimeSwitch,
    ...hoursFields("mallSelfPickTime", rules.mallSelfPickTimeList),
    ...hoursFields("mallImmediateDeliveryTime", rules.mallImmediateDeliveryTimeList),
    mallImmediateDeliveryTimeSwitch: rules.mallImmediateDeliveryTimeSwitch,
  });
  return okOrToast(await Requests.managementSetting(params), ANY_SUCCESS);
}

/** The code of the signed-in merchant's mini program. */
export async function getShopCode() {
  const { appId, merchantCode } = loginInfo();
  const query = {
    superMerchantCode: appId ?? "",
    appType: "4",
    page: "pages/category/index",
    scene: `mc=${merchantCode ?? ""}`,
  };
  const reply = await Requests.getShopCode(query);
  return okOrToast(reply, ANY_SUCCESS) ? String(reply.resultValue) : null;
}
