import { Global, loginInfo } from "#/global";
import type { MerchantList } from "#/model/merchant_list_resp";
import { OrderFilter } from "#/model/retail_order/order_filter";
import { formatDate } from "#/utils/date_util";

/** The filter that an order list starts with: the last 30 days of a store or, without one, of all that the operator may see. */
export function newOrderFilter(store: MerchantList | null | undefined): OrderFilter {
  const own = loginInfo();
  const now = new Date();
  const begin = new Date(now);
  begin.setDate(now.getDate() - 30);
  return new OrderFilter({
    merchantCode: store ? store.merchantCode : own.merchantCode,
    merchantName: store ? store.merchantName : Global.isHeadOffice ? "全部门店" : own.merchantName,
    billBeginTime: formatDate(begin, "yyyyMMddHHmmss"),
    billEndTime: formatDate(now, "yyyyMMddHHmmss"),
  });
}
