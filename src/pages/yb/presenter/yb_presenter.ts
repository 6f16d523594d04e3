import * as Requests from "#/api/network/requests/yb";
import type { Store } from "#/api/request_data_factory";
import { createRequest } from "#/api/request_data_factory";
import { ANY_SUCCESS, okOrToast } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { sendChange } from "#/services/devices/device_presenter";

export interface PospalAccount {
  appId: string;
  appKey: string;
  address: string;
  name: string;
}

export async function getStoreList(currentPage: number, store: Store) {
  const reply = await Requests.getYbStoreList(createRequest(store, { currentPage, pageSize: "20" }));
  return okOrToast(reply, ANY_SUCCESS) ? untilEmpty(reply.result) : null;
}

export function bindingPospalShop({ appId, appKey, address, name }: PospalAccount, store: Store) {
  const entries = { pospalAppId: appId, appKey, pospalId: appId, addPrefix: address, pospalName: name };
  return sendChange("绑定", () => Requests.bindingPospalShop(createRequest(store, entries)));
}

export const ybSyncGoods = (store: Store) => sendChange("商品同步", () => Requests.ybSyncGoods(createRequest(store)));

export const ybShopUnbind = (store: Store) => sendChange("解绑", () => Requests.ybShopUnbind(createRequest(store)));
