import { type Account, homeStoreOf, STORES, type Store } from "../data/accounts";
import { orderNow } from "../data/made_orders";
import { newMallOrder } from "../data/mall_orders";
import type { Order } from "../data/order_record";
import { addOrder, ordersOf } from "../data/orders";
import { sellFromStock } from "../data/stock";

/** A message as the push service delivers it: passed through to the app, or shown as a notification first. */
export interface Push {
  kind: "message" | "notification";
  payload: string;
}

/** An order comes in, and the backend keeps it. */
function take(...coming: Parameters<typeof orderNow>): Order {
  const order = orderNow(...coming);
  addOrder(order);
  sellFromStock(order);
  return order;
}
const refundNo = ({ merchantCode }: Store) => `SHTR${ordersOf([merchantCode]).next().value?.order_no}`;

/** What the catering backend writes. */
const CATERING: Record<string, (store: Store) => object> = {
  dineIn: (store) => ({ ...totals(take(store, "table", 5)), order_type: 0 }),
  takeaway: (store) => ({ ...totals(take(store, "delivered", 4)), order_type: 1 }),
  mall: (store) => ({ ...totals(take(store, "collected", 4)), order_type: 2 }),
  refund: (store) => ({ order_no: refundNo(store), order_type: 1 }),
  payment(store) {
    const order = totals(take(store, "table", 2));
    return { ...order, order_amt: order.pay_amt, order_type: 3 }; // what was received, after any discount
  },
};
const totals = ({ order_no, order_amt, pay_type, pay_amt, order_table }: Order) => ({
  order_no,
  order_amt,
  pay_type,
  pay_amt,
  table_name: order_table?.table?.table_name,
});

/** What the retail and mall backends write. */
const RETAIL: Record<string, (store: Store) => object> = {
  mallOrder(store) {
    const { orderNo, totalAmount } = newMallOrder(store);
    return { orderNo, totalAmount, orderSource: 2, orderType: 4 };
  },
  mallRefund: (store) => ({ orderNo: refundNo(store), orderSource: 2, orderType: 4 }),
  retailPayment(store) {
    const { order_no, pay_type, pay_amt, pay_time } = take(store, store === STORES.shop ? "till" : "table", 2);
    return { orderNo: order_no, payType: pay_type, totalAmount: pay_amt, tradeTime: pay_time };
  },
};

/** What the push service would send to a merchant's devices. */
export function pushOf(kind: string, account: Account): Push {
  const store = homeStoreOf(account);
  const payload = (CATERING[kind] ?? RETAIL[kind])?.(store);
  if (!payload) throw new Error(`no such push: ${kind}`);
  // The catering edition takes every message for the catering backend's: the others reach it as notifications.
  return {
    kind: account.version === "4" && kind in RETAIL ? "notification" : "message",
    payload: JSON.stringify(payload),
  };
}
