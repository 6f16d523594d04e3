import * as Requests from "#/api/network/requests/setting";
import { ONLY_200, okOrToast, toastEitherWay } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import { ConfigData } from "#/model/order_meal/store_config_resp";
import { BusinessStatusData } from "#/model/setting/store_business_resp";
import { StoreResp } from "#/model/setting/store_info_resp";

// The settings are always those of the signed-in store, never of one chosen on the home.
const ownStore = () => ({ merchant_code: cateringInfo().merchantCode });

const CENTERED = { centered: true };

export async function requestStoreInfo() {
  const reply = await Requests.requestStoreInfo(ownStore());
  return okOrToast(reply, ONLY_200, CENTERED) ? (reply.data ?? new StoreResp()) : null;
}

export async function requestStoreBusiness() {
  const reply = await Requests.requestStoreBusiness(ownStore());
  return okOrToast(reply, ONLY_200, CENTERED) ? (reply.data ?? new BusinessStatusData()) : null;
}

export async function requestStoreSave(status: number) {
  const { merchantName, employeeId } = cateringInfo();
  const body = { ...ownStore(), merchant_name: merchantName, employee_id: employeeId, merchant_status: status };
  return toastEitherWay(await Requests.requestStoreSave(body), ONLY_200);
}

export async function requestStoreConfig() {
  const reply = await Requests.requestStoreConfig(ownStore());
  return okOrToast(reply, ONLY_200, CENTERED) ? (reply.data ?? new ConfigData()) : null;
}

/** Sends one part of the configuration, whole. */
export async function requestStoreConfigSave(config: ConfigData, key: string) {
  const body = { ...ownStore(), employee_id: cateringInfo().employeeId, [key]: config.toJson()[key] };
  return toastEitherWay(await Requests.requestStoreConfigSave(body), ONLY_200);
}
