import * as OrderRequests from "#/api/network/requests/catering_order";
import * as TableRequests from "#/api/network/requests/desk_management";
import * as Requests from "#/api/network/requests/order_meal";
import { ONLY_200, okOrNotMoved, okOrToast } from "#/common/base/base_presenter";
import { untilPageCount } from "#/common/base/page_readers";
import { showAgreeDialog } from "#/common/widgets/comm_dialog";
import { cateringInfo, onSessionEnd } from "#/global";
import type { DeskInfoDetails } from "#/model/desk_management/desk_info";
import {
  type Discount,
  type OrderMenuBean,
  type OrderMenuGoods,
  type OrderPay,
  type OrderRemark,
  orderedLines,
} from "#/model/order_meal/order_menu_bean";
import type { Id } from "#/model/record";
import { type Outcome, sendOrLookUp, unlessFailed } from "#/services/lost_answer";
import type { PayState } from "#/services/payment/payment_follower";
import { recalled, remember } from "#/services/unanswered";

const TABLE_ADVICE = "可能已经成功，请先到桌台列表核对。";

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
  const reply = await TableRequests.requestTableList(body);
  return okOrToast(reply, ONLY_200) ? (reply.data?.list ?? []) : null;
}

const withShared = (tables: DeskInfoDetails[] | null) => tables?.flatMap((one) => [one, ...(one.childTables ?? [])]);
const tableIn = (tables: DeskInfoDetails[] | null, tableId: Id) =>
  withShared(tables)?.find((one) => String(one.tableId) === String(tableId)) ?? null;

/** Fetches a table's current state; null after a refusal, or if it is not among the store's first 200. */
export const findTable = async (merchantCode: string | null, tableId: Id) =>
  tableId === null ? null : tableIn(await requestTableList(merchantCode), tableId);

/** The order of the guests at a table; null if they have none. */
const orderAt = (table: DeskInfoDetails | null) => (table && !table.isIdle && table.orderNo) || null;

function tellChange(change: string, what: string) {
  const content = `${change}，本次没有${what}。请核对后再操作。`;
  void showAgreeDialog({ title: "桌台有变化", content, okButton: "知道了", cancelButton: null, canCancel: true });
}

const tellMoved = (from: DeskInfoDetails | null, what: string) =>
  tellChange(`该订单已不在${from?.tableName ?? "该桌"}`, what);

/** Whether guests with another order than the one seen there sit at a table. If so, the waiter is told that nothing was done. */
export function hasOtherOrder(table: DeskInfoDetails | null, seen: string | null, what: string) {
  const orderNo = orderAt(table);
  if (!orderNo || orderNo === seen) return false;
  tellChange(`${table?.tableName ?? "该桌"}已有其他订单`, what);
  return true;
}

/** A store's areas, the first `limit` of them, and how many there are; null after a refusal. */
export async function requestTableAreaList(merchantCode: string | null, limit?: number) {
  const body = { merchant_code: merchantCode, page: limit && 1, limit };
  const reply = await TableRequests.requestTableAreaList(body);
  return okOrToast(reply, ONLY_200) ? { areas: reply.data?.list ?? [], total: reply.data?.totalCount ?? 0 } : null;
}

/** A page of the tables that guests can move to: each idle table, followed by its idle shared tables. */
export async function requestMultiTableList(merchantCode: string | null, page: number) {
  const body = { merchant_code: merchantCode, region_id: null, business_status: 0, page, limit: 30 };
  const reply = await TableRequests.requestTableList(body);
  if (!okOrToast(reply, ONLY_200)) return null;
  const idleAt = (table: DeskInfoDetails) => [table, ...(table.childTables ?? []).filter(({ isIdle }) => isIdle)];
  return untilPageCount(page, reply.data?.list?.flatMap(idleAt), reply.data);
}

/**
 * Clears a table (清台) after its guests have left. `orderNo` is their order: the next guests may have sat down since. If another till
 * has moved it, nothing is cleared, and the order's table is returned.
 */
export async function updateTableBusinessStatus(merchantCode: string | null, tableId: Id, orderNo: string | null) {
  const tables = await unlessFailed(requestTableList(merchantCode));
  const table = tableIn(tables, tableId);
  const moved = orderNo && orderAt(table) !== orderNo && withShared(tables)?.find((one) => orderAt(one) === orderNo);
  if (moved) {
    tellMoved(table, "清台");
    return moved;
  }
  if (!tables || hasOtherOrder(table, orderNo, "清台")) return false;
  if (table?.isIdle && orderNo) return true; // cleared elsewhere; a shared table without an order goes only when it is cleared
  const { employeeId } = cateringInfo();
  const body = { merchant_code: merchantCode, table_ids: [tableId], employee_id: employeeId, business_status: 0 };
  const { state } = await sendOrLookUp({
    what: "清台",
    send: async () => okOrToast(await TableRequests.updateTableBusinessStatus(body), ONLY_200),
    lookUp: async () => (await findTable(merchantCode, tableId))?.isIdle ?? false,
  });
  return state === "done";
}

/** Seats further guests at an occupied table (拼桌). Returns their shared table, or null after a refusal or an unknown outcome. */
export async function tableShare(tableId: Id, employeeId: Id, diners: number) {
  const body = { merchant_code: null, table_id: tableId, employee_id: employeeId, table_num: diners };
  const outcome = await sendOrLookUp({
    what: "拼桌",
    advice: TABLE_ADVICE,
    once: { name: "拼桌", subject: `share table ${tableId}`, content: null },
    send: async () => {
      const reply = await TableRequests.tableShare(body);
      return okOrToast(reply, ONLY_200) && reply.data;
    },
  });
  return outcome.state === "done" ? outcome.value : null;
}

/**
 * The guests of one table move to an idle one. After a lost response, only their own `orderNo` at that table is proof.
 * Guests without an order (null) leave an order of others where it is. If another till has moved theirs, nothing is sent: the outcome
 * is "unknown", and the order has to be read again.
 */
export async function tableTurn(
  merchantCode: string | null,
  from: Id,
  to: Id,
  employeeId: Id,
  orderNo: string | null,
): Promise<Outcome<unknown>["state"]> {
  const tables = await unlessFailed(requestTableList(merchantCode));
  if (!tables || hasOtherOrder(tableIn(tables, to), orderNo, "换桌")) return "refused";
  const table = tableIn(tables, from);
  const standing = orderAt(table);
  if (orderNo === null && standing) return "done";
  if (orderNo !== null && (table?.isIdle || (standing && standing !== orderNo))) {
    tellMoved(table, "换桌");
    return "unknown";
  }
  const body = { merchant_code: null, table_id: to, employee_id: employeeId, turntable_id: from };
  const { state } = await sendOrLookUp({
    what: "换桌",
    advice: TABLE_ADVICE,
    send: async () => okOrToast(await TableRequests.tableTurn(body), ONLY_200),
    lookUp: async () => !!orderNo && (await findTable(merchantCode, to))?.orderNo === orderNo,
  });
  return state;
}

/** A page of a store's members, searched by mobile number; null after a refusal. */
export async function requestCateringMemberList(merchantCode: string | null, mobile: string, page: number) {
  const body = { merchant_code: merchantCode, mobile, key_word: null, page, limit: 10 };
  const reply = await Requests.requestCateringMemberList(body, { requestLoading: page === 1 });
  return okOrToast(reply, ONLY_200) ? untilPageCount(page, reply.data?.list, reply.data) : null;
}

/** One member; null after a refusal. */
export async function cateringMemberQuery(merchantCode: string | null, memberId: Id) {
  const reply = await Requests.cateringMemberQuery({ merchant_code: merchantCode, member_id: memberId });
  return okOrToast(reply, ONLY_200) ? reply.data : null;
}

/** Fetches a member's one-time pay code; null after a refusal. */
export async function cateringMemberCode(memberId: Id) {
  const reply = await Requests.requestCateringMemberCode({ member_id: memberId });
  return okOrToast(reply, ONLY_200) ? (reply.data?.payCode ?? null) : null;
}

/** Fetches an order; null after a refusal. `quietly` skips the loading mask. */
export async function orderQuery(merchantCode: string | null, orderNo: string, { quietly = false } = {}) {
  const body = { merchant_code: merchantCode, order_no: orderNo };
  const reply = await OrderRequests.getOrderDetails(body, !quietly);
  return okOrToast(reply, ONLY_200) ? reply.data : null;
}

/** Adds dishes to an open order, and returns whether that succeeded. */
export async function orderModify({ merchantCode, orderNo, employeeId }: OrderMenuBean, lines: OrderMenuGoods[]) {
  const body = {
    merchant_code: merchantCode,
    order_no: orderNo,
    employee_id: employeeId,
    add_goods: orderedLines(lines),
  };
  return okOrToast(await Requests.orderModify(body), ONLY_200);
}

const PAY_STATES: PayState[] = ["unpaid", "paid", "failed", "paying"];
/** A response without a known `payStatus` leaves the payment unknown. */
export const payStateOf = (answer: { payStatus: number | null } | null): PayState =>
  PAY_STATES[answer?.payStatus ?? -1] ?? "unknown";

/** Places the order. If the order includes payment details, this also takes the payment, which `due` names in a refusal. */
export async function orderPay(
  order: OrderMenuBean,
  due?: number,
): Promise<{ orderNo: string | null; state: PayState }> {
  const reply = await Requests.orderPay(order);
  const isTaken = due === undefined ? okOrToast(reply, ONLY_200) : okOrNotMoved(reply, ONLY_200, due);
  if (!isTaken) return { orderNo: null, state: "refused" };
  return { orderNo: reply.data?.orderNo ?? null, state: payStateOf(reply.data) };
}

/** Takes the payment for an order that was placed before. `due` is named in a refusal. */
export async function orderPayByOrderNo(
  merchantCode: string | null,
  orderNo: string,
  orderPay: OrderPay,
  { discount, remark }: { discount: Discount | null; remark: OrderRemark | null },
  due: number,
): Promise<PayState> {
  const body = {
    merchant_code: merchantCode,
    order_no: orderNo,
    order_pay: orderPay,
    discount: discount ?? undefined,
    remark: remark ?? undefined,
  };
  seenPaying.delete(orderNo);
  const reply = await Requests.orderPayByOrderNo(body);
  return okOrNotMoved(reply, ONLY_200, due) ? payStateOf(reply.data) : "refused";
}

/** Orders whose "failed" status may come from an earlier payment attempt rather than the latest. True: that attempt is still open. */
const FAILED_BEFORE = "failed payment";

/** Orders whose payer was seen deciding since the last payment went out. */
const seenPaying = new Set<string>();
onSessionEnd(() => seenPaying.clear());

/** Call this if an earlier payment attempt has failed, or `isOpen` and may fail, so that `askPayState` does not blame the latest attempt. */
export async function markFailedBefore(orderNo: string, isOpen: boolean) {
  const isMarked = recalled<boolean>(FAILED_BEFORE, orderNo).some(({ content }) => content || !isOpen);
  if (!isMarked) await remember(FAILED_BEFORE, orderNo, isOpen);
}

/** Queries an order's latest payment. An unpaid order counts as "paying", unless it is certain that this attempt has failed. */
export async function askPayState(merchantCode: string | null, orderNo: string): Promise<PayState> {
  const order = await orderQuery(merchantCode, orderNo, { quietly: true });
  const state = payStateOf(order);
  if (state === "paid") return state;
  if (state === "paying") seenPaying.add(orderNo);
  const earlier = recalled<boolean>(FAILED_BEFORE, orderNo);
  // An attempt that was under way after all earlier ones had failed is the one that fails now.
  const isLatest = seenPaying.has(orderNo) ? earlier.every(({ content }) => !content) : earlier.length === 0;
  if (state !== "failed" || !isLatest) return "paying";
  await markFailedBefore(orderNo, false); // for the next attempt
  return state;
}
