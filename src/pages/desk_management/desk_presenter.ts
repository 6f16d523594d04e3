import * as Requests from "#/api/network/requests/desk_management";
import { ONLY_200, okOrToast } from "#/common/base/base_presenter";
import { loginInfo } from "#/global";
import type { BaseResp } from "#/model/base_resp";
import { DeskInfo, type DeskInfoDetails } from "#/model/desk_management/desk_info";
import type { Id } from "#/model/record";
import { type Once, sendOrLookUp, tellUnknown } from "#/services/lost_answer";

// The requests of table management. Each change resolves to "done", "refused" or, after a message to the user, "unknown".

type Send = (body: object) => Promise<BaseResp>;
async function change(what: string, send: Send, body: object, once?: Once) {
  const { state } = await sendOrLookUp({ what: null, send: async () => okOrToast(await send(body), ONLY_200), once });
  if (state === "unknown") await tellUnknown(what, "可能已经成功，请先到列表核对。");
  return state;
}
/** Whoever sends it again would make a second one. */
const create = (what: string, send: Send, body: object) =>
  change(what, send, body, { name: what, subject: "tables", content: { ...body, employee_id: undefined } });

const operatorId = () => String(loginInfo().operatorId);

/** The tables of one area or, with null, of all. Without an area, as many as the backend gives by itself. */
export async function requestTables(merchantCode: string | null, regionId?: Id): Promise<DeskInfo | null> {
  const area = regionId === undefined ? {} : { region_id: regionId, page: 1, limit: 1000 };
  const reply = await Requests.requestTableList({ merchant_code: merchantCode, ...area });
  return okOrToast(reply, ONLY_200) ? (reply.data ?? new DeskInfo()) : null;
}

export const addTableArea = (merchantCode: string | null, name: string) =>
  create("添加", Requests.addTableArea, { merchant_codes: merchantCode, region_name: name, employee_id: operatorId() });

export const deleteTableArea = (merchantCode: string | null, regionId: Id) =>
  change("删除", Requests.deleteTableArea, {
    merchant_code: merchantCode,
    region_ids: String(regionId),
    employee_id: operatorId(),
  });

/** Changes a table or, without its id, makes one. */
export const addUpdateTable = (
  merchantCode: string | null,
  { tableId, tableName, tableNum, regionId }: DeskInfoDetails,
) =>
  (tableId ? change : create)("保存", Requests.addTable, {
    merchant_code: merchantCode,
    table_num: tableNum,
    table_name: tableName?.trim(),
    region_id: regionId,
    turnover_rate_status: 0,
    employee_id: operatorId(),
    table_id: tableId || undefined,
  });

interface Batch {
  count: number;
  firstNumber: number;
  tableNum: number;
  regionId: Id;
}
/** Makes a run of tables, which the backend names. */
export const addBatchTables = (merchantCode: string | null, { count, firstNumber, tableNum, regionId }: Batch) =>
  create("保存", Requests.addTable, {
    merchant_code: merchantCode,
    table_num: tableNum,
    region_id: regionId,
    turnover_rate_status: 0,
    table_status: 0,
    batch_add_type: 1,
    batch_add_cnt: count,
    batch_begin_num: firstNumber,
    employee_id: operatorId(),
  });

export const deleteTable = (merchantCode: string | null, tableId: Id) =>
  change("删除", Requests.deleteTable, { merchant_code: merchantCode, table_ids: tableId, employee_id: operatorId() });

/** From now on, guests who scan this printed code order at the table. */
export const bindTableCode = (merchantCode: string | null, tableId: Id, code: string) =>
  change("绑定", Requests.bindTableCode, {
    merchant_code: merchantCode,
    code,
    type: 1,
    table_id: tableId,
    operator_id: operatorId(),
  });

export const unBindTableCode = (merchantCode: string | null, code: string | null) =>
  change("解绑", Requests.unBindTableCode, { merchant_code: merchantCode, code, operator_id: operatorId() });
