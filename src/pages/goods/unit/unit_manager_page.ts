import * as Requests from "#/api/network/requests/goods";
import { atStore } from "#/api/request_data_factory";
import { ONLY_SUCCESS, okOrToastDetail } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { Unit } from "#/model/goods/unit_list_resp";
import { managerPage, type NamedThings, selectedPage } from "#/pages/goods/selected_manager_base_page";
import { Routes } from "#/router/routes";

const units: NamedThings<Unit> = {
  noun: "单位",
  searchHint: "搜索库存单位",
  nameOf: ({ unitName }) => unitName,
  manager: Routes.unitManagerPage,
  async load() {
    const { appId } = loginInfo();
    const reply = await Requests.requestUnitList({ appId, merchantCode: appId });
    return okOrToastDetail(reply, ONLY_SUCCESS) ? (reply.result ?? []) : null;
  },
  save: (unitName, unit) =>
    Requests.requestSaveUnit({ ...atStore(), unitId: unit?.unitId, unitName, operator_id: loginInfo().operatorId }),
  remove: ({ unitId }) => Requests.requestDelUnit({ ...atStore(), unitId }),
};

export const UnitSelectedPage = selectedPage("UnitSelectedPage", units);
export const UnitManagerPage = managerPage("UnitManagerPage", units);
