import { PagedList } from "#/common/paged_list";
import type { MerchantList } from "#/model/merchant_list_resp";
import type { OrderFilter } from "#/model/retail_order/order_filter";
import type { OrderDetails } from "#/model/retail_order/order_resp";
import { newOrderFilter } from "#/services/order/order_filter";
import { formatDateStr, getNowDateStrByFormat } from "#/utils/date_util";
import { Observed } from "#/utils/observed";
import { getOrders } from "./order_presenter";

/** yyyyMMdd, if the backend keeps to its format. */
export const dayOf = (order: OrderDetails) => (order.payTime ?? "").slice(0, 8);
export const dayTitle = (day: string) => formatDateStr(day, "yyyy年MM月dd日") || day;

/** A refund order might carry the number of the order that it refunds. Rows without a number have no key: they are no repeats. */
export const keyOf = ({ outTradeNo, refundType, createDate }: OrderDetails) =>
  outTradeNo ? `${outTradeNo} ${refundType} ${createDate}` : null;

/** The orders that match a filter. */
export class OrderPageState extends Observed {
  filter: OrderFilter;
  readonly orders = new PagedList((page) => this.ask(page), keyOf);
  /** Until the user chooses an end, every refresh reaches up to now. */
  private isEndChosen = false;

  constructor(store: MerchantList | null | undefined) {
    super();
    this.filter = newOrderFilter(store);
  }

  chooseStore({ merchantCode, merchantName }: MerchantList) {
    Object.assign(this.filter, { merchantCode, merchantName });
    return this.orders.load();
  }

  take(edited: OrderFilter) {
    if (edited.billEndTime !== this.filter.billEndTime) this.isEndChosen = true;
    this.filter = edited;
    return this.orders.load();
  }

  private ask(page: number) {
    if (page === 1 && !this.isEndChosen) this.filter.billEndTime = getNowDateStrByFormat("yyyyMMddHHmmss");
    return getOrders(this.filter, page);
  }
}
