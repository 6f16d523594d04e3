import { formatDate } from "#/utils/date_util";
import { STORES } from "./accounts";
import { makeDay } from "./made_orders";
import { type Order, timeOf } from "./order_record";
import { assignPayers } from "./payers";

/** Orders are remembered for so many days, today included; what was sold before is only known in sums. */
export const DAYS = 30;

const days = new Map<string, Order[]>();
const byNumber = new Map<string, Order>();
const startOf = (day: Date) => new Date(day.getFullYear(), day.getMonth(), day.getDate());

/** A store's orders of one day, the newest first; null for a day too long ago, or still to come. */
export function ordersOfDay(merchantCode: string, day: Date): Order[] | null {
  const now = new Date();
  const oldest = new Date(now.getFullYear(), now.getMonth(), now.getDate() - DAYS + 1);
  const store = Object.values(STORES).find((one) => one.merchantCode === merchantCode);
  if (!store || startOf(day) < oldest || startOf(day) > now) return null;
  const key = `${merchantCode} ${formatDate(day, "yyyy-MM-dd")}`;
  let orders = days.get(key);
  if (!orders) {
    orders = makeDay(store, startOf(day), now);
    assignPayers(merchantCode, startOf(day), orders);
    for (const order of orders) byNumber.set(order.order_no, order);
    days.set(key, orders);
  }
  return orders;
}

/** The orders of these stores, the newest first. A day is made up when someone looks at it. */
export function* ordersOf(merchantCodes: string[]): Generator<Order> {
  const now = new Date();
  for (let ago = 0; ago < DAYS; ago++) {
    const day = new Date(now.getFullYear(), now.getMonth(), now.getDate() - ago);
    const orders = merchantCodes.flatMap((code) => ordersOfDay(code, day) ?? []);
    const { length } = merchantCodes;
    yield* length > 1 ? orders.sort((a, b) => (timeOf(a) < timeOf(b) ? 1 : -1)) : orders;
  }
}

export const findOrder = (orderNo: string) => byNumber.get(orderNo);

/** A new order, which from now on is listed before all others of its store. */
export function addOrder(order: Order) {
  ordersOfDay(order.merchant_code, new Date())?.unshift(order);
  byNumber.set(order.order_no, order);
}
