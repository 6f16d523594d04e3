import * as Requests from "../../api/network/requests/order_meal";
import * as TableRequests from "../../api/network/requests/table";
import { accepted } from "../../common/base/base_presenter";
import { cateringInfo } from "../../global";
import type { DeskInfoDetails } from "../../model/desk_management/desk_info";
import type { CateringMember } from "../../model/order_menu/catering_member_list";
import type { Id } from "../../model/record";
import { writeJson } from "../../utils/json";

/** The first 200 of a store's tables: in one area or all (null), in one state or all (-1). */
export async function requestTableList(
  merchantCode: string | null,
  { regionId = null, status = -1, tableName = "" }: { regionId?: Id; status?: number; tableName?: string } = {},
) {
  const business_status = status < 0 ? undefined : status;
  const body = {
    merchant_code: merchantCode,
    region_id: regionId,
    business_status,
    page: 1,
    limit: 200,
    table_name: tableName,
  };
  const reply = await TableRequests.requestTableList(writeJson(body));
  return accepted(reply) ? (reply.data?.list ?? []) : null;
}

/** A store's areas, the first `limit` of them, and how many there are; null after a refusal. */
export async function requestTableAreaList(merchantCode: string | null, limit?: number) {
  const body = { merchant_code: merchantCode, page: limit && 1, limit };
  const reply = await TableRequests.requestTableAreaList(writeJson(body));
  return accepted(reply) ? { areas: reply.data?.list ?? [], total: reply.data?.totalCount ?? 0 } : null;
}

/** A page of the tables that guests can change to: each idle one, followed by the idle ones that share it. */
export async function requestMultiTableList(merchantCode: string | null, page: number) {
  const body = { merchant_code: merchantCode, region_id: null, business_status: 0, page, limit: 30 };
  const reply = await TableRequests.requestTableList(writeJson(body));
  if (!accepted(reply)) return null;
  const idleAt = (table: DeskInfoDetails) => [table, ...(table.childTables ?? []).filter(({ isIdle }) => isIdle)];
  return { rows: (reply.data?.list ?? []).flatMap(idleAt), more: page < (reply.data?.totalPage ?? 0) };
}

/** The guests of a table have left. */
export async function updateTableBusinessStatus(merchantCode: string | null, tableId: Id) {
  const { employeeId } = cateringInfo();
  const body = { merchant_code: merchantCode, table_ids: [tableId], employee_id: employeeId, business_status: 0 };
  return accepted(await TableRequests.updateTableBusinessStatus(writeJson(body)));
}

/** Other guests sit down at a table: theirs, or null after a refusal. */
export async function tableShare(tableId: Id, employeeId: number | null, diners: number) {
  const body = { merchant_code: null, table_id: tableId, employee_id: employeeId, table_num: diners };
  const reply = await TableRequests.tableShare(writeJson(body));
  return accepted(reply) ? reply.data : null;
}

/** The guests of one table, with their order, move to another. */
export async function tableTurn(from: Id, to: Id, employeeId: number | null) {
  const body = { merchant_code: null, table_id: to, employee_id: employeeId, turntable_id: from };
  return accepted(await TableRequests.tableTurn(writeJson(body)));
}

/** A page of a store's members, by mobile number, and whether another follows; null after a refusal. */
export async function requestCateringMemberList(merchantCode: string | null, mobile: string, page: number) {
  const body = { merchant_code: merchantCode, mobile, key_word: null, page, limit: 10 };
  const reply = await Requests.requestCateringMemberList(writeJson(body), { requestLoading: page === 1 });
  if (!accepted(reply)) return null;
  const rows: CateringMember[] = reply.data?.list ?? [];
  return { rows, more: page < (reply.data?.totalPage ?? 0) };
}
