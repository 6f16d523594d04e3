import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { DeskAreaInfoResp } from "#/model/desk_management/desk_area_info";
import { DeskInfoResp, DeskResp } from "#/model/desk_management/desk_info";

export const requestTableList = (body: object) => NetworkHelper.postJson(DeskInfoResp, "/table/list", body);
export const requestTableAreaList = (body: object) =>
  NetworkHelper.postJson(DeskAreaInfoResp, "/table/region/list", body);

/** Sets tables to idle. */
export const updateTableBusinessStatus = (body: object) =>
  NetworkHelper.postJsonChange(BaseResp, "/table/business/status", body);
/** Shares an occupied table with another party. The reply is that party's table. */
export const tableShare = (body: object) => NetworkHelper.postJsonChange(DeskResp, "/table/share", body);
/** Moves the guests to another table. */
export const tableTurn = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/table/turntable", body);

export const addTableArea = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/table/region/save", body);
export const deleteTableArea = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/table/region/del", body);

/** Creates one table or a batch of them, or updates one. */
export const addTable = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/table/save", body);
export const deleteTable = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/table/del", body);
export const bindTableCode = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/code/bind", body);
export const unBindTableCode = (body: object) => NetworkHelper.postJsonChange(BaseResp, "/code/unbind", body);
