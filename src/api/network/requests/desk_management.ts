import * as NetworkHelper from "#/api/network/network_helper";
import { BaseResp } from "#/model/base_resp";
import { DeskAreaInfoResp } from "#/model/desk_management/desk_area_info";
import { DeskInfoResp, DeskResp } from "#/model/desk_management/desk_info";

export const requestTableList = (body: string) => NetworkHelper.postJson(DeskInfoResp, "/table/list", body);
export const requestTableAreaList = (body: string) =>
  NetworkHelper.postJson(DeskAreaInfoResp, "/table/region/list", body);

/** Sets tables to idle. */
export const updateTableBusinessStatus = (body: string) =>
  NetworkHelper.postJson(BaseResp, "/table/business/status", body);
/** Other guests sit down at a table: answers with theirs. */
export const tableShare = (body: string) => NetworkHelper.postJson(DeskResp, "/table/share", body);
/** The guests change tables. */
export const tableTurn = (body: string) => NetworkHelper.postJson(BaseResp, "/table/turntable", body);

export const addTableArea = (body: string) => NetworkHelper.postJson(BaseResp, "/table/region/save", body);
export const deleteTableArea = (body: string) => NetworkHelper.postJson(BaseResp, "/table/region/del", body);

/** Makes a table or a run of them, or changes one. */
export const addTable = (body: string) => NetworkHelper.postJson(BaseResp, "/table/save", body);
export const deleteTable = (body: string) => NetworkHelper.postJson(BaseResp, "/table/del", body);
export const bindTableCode = (body: string) => NetworkHelper.postJson(BaseResp, "/code/bind", body);
export const unBindTableCode = (body: string) => NetworkHelper.postJson(BaseResp, "/code/unbind", body);
