import * as Requests from "#/api/network/requests/catering_order";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import type { MerchantList } from "#/model/merchant_list_resp";
import { orderSourceArray, orderStatusArray, payStatusArray, payTypeArray } from "#/resource/array_res";
import { cateringStoreOrAll } from "#/services/store_scope";

/** A choice of a filter: its text, and its code as the backend wants it. */
export interface Choice {
  title: string;
  obj: string;
}

/** What the orders of a store are filtered by, each with one code; "" is no filter. */
export const NO_FILTERS = { orderSource: "", orderStatus: "", payType: "", employeeId: "", payStatus: "" };
export type Filters = typeof NO_FILTERS;

/** The filters in the order of the panel; the bar above the list has the first four. */
export const FILTERS: { name: keyof Filters; short: string; title: string; choices?: readonly Choice[] }[] = [
  { name: "orderSource", short: "来源", title: "订单来源", choices: orderSourceArray },
  { name: "orderStatus", short: "状态", title: "订单状态", choices: orderStatusArray },
  { name: "payType", short: "支付方式", title: "支付方式", choices: payTypeArray },
  { name: "employeeId", short: "收银员", title: "收银员" },
  { name: "payStatus", short: "支付状态", title: "支付状态", choices: payStatusArray },
];

/** The store's cashiers as choices; empty when the request is refused. */
export async function cashiersOf(store: MerchantList | null): Promise<Choice[]> {
  const body = { status: "1", limit: 1000, merchant_code: cateringStoreOrAll(store) };
  const reply = await Requests.getEmployeeList(body);
  const employees = (isSuccess(reply, ONLY_200) && reply.data?.list) || [];
  return employees.map(({ employeeId, employeeName }) => ({ title: employeeName ?? "", obj: String(employeeId) }));
}
