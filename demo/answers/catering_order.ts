import { type Answers, ok, type Question, refused } from "../answer";
import { type Account, storesOf } from "../data/accounts";
import { employeesOf } from "../data/employees";
import { confirmPayment } from "../data/order_meal";
import { type Order, timeOf } from "../data/order_record";
import { findOrder, ordersOf } from "../data/orders";
import { refund } from "../data/refund";
import { rechargeOrders } from "./catering_report";

const RECHARGE = 3;
const UNKNOWN_STORE = "门店不存在";
const UNKNOWN_ORDER = "订单不存在";

/** An order that the account may see. */
function orderOf(account: Account, orderNo: string): Order | undefined {
  const order = findOrder(orderNo);
  return order && storesOf(account)?.includes(order.merchant_code) ? order : undefined;
}

/** What a list asks for; an empty filter is none. */
function fits(order: Order, params: Question["params"]): boolean {
  const is = (wanted: unknown, value: unknown) => wanted == null || wanted === "" || String(wanted) === String(value);
  return (
    (params.order_types ? params.order_types.includes(order.order_type) : is(params.order_type, order.order_type)) &&
    is(params.order_status, order.order_status) &&
    is(params.order_source, order.order_source) &&
    is(params.order_channel, order.order_channel) &&
    is(params.pay_type, order.pay_type) &&
    is(params.pay_status, order.pay_status) &&
    is(params.employee_id, order.order_employee.employee_id) &&
    (!params.start_time || timeOf(order) >= params.start_time) &&
    (!params.end_time || timeOf(order) <= params.end_time)
  );
}

function pageOf(stores: string[], params: Question["params"]): Order[] {
  const limit = Number(params.limit ?? 20);
  const first = (Number(params.page ?? 1) - 1) * limit;
  const page: Order[] = [];
  let at = 0;
  for (const order of ordersOf(stores)) {
    if (params.start_time && timeOf(order) < params.start_time) break;
    if (fits(order, params) && at++ >= first && page.push(order) === limit) break;
  }
  return page;
}

/** An action moves an order from one of the states `from` on to `to`; in any other it comes too late. */
function move(account: Account, orderNo: string, from: number[], to: number) {
  const order = orderOf(account, orderNo);
  if (!order) return refused(UNKNOWN_ORDER);
  if (!from.includes(order.order_status)) return refused("订单状态已变化，请刷新后再试");
  order.order_status = to;
  return ok(null);
}

/** The action codes of a status change. */
const CHANGES: Record<number, [from: number[], to: number]> = {
  0: [[6, 7], 2],
  1: [[4], 5],
  3: [[5], 6],
  4: [[6], 7],
};

/** Refunds already made, by their own number: one that arrives twice counts once. */
const refunds = new Set<string>();

export default {
  "catering order/list": ({ account, params }) => {
    if (params.order_type === RECHARGE) return rechargeOrders({ account, params });
    if (params.order_no !== undefined) {
      const order = orderOf(account, params.order_no);
      return ok({ list: order ? [order] : [] });
    }
    const stores = storesOf(account, params.merchant_code);
    return stores ? ok({ list: pageOf(stores, params) }) : refused(UNKNOWN_STORE);
  },
  "catering order": ({ account, params }) => {
    const order = orderOf(account, params.order_no);
    if (order) confirmPayment(order.order_no);
    return order ? ok(order) : refused(UNKNOWN_ORDER);
  },

  "catering order/status/change": ({ account, params }) => {
    const change = CHANGES[params.order_status];
    return change ? move(account, params.order_no, ...change) : refused("参数错误");
  },
  "catering order/takeout/confirm": ({ account, params }) => move(account, params.order_no, [4], 5),
  "catering order/prepared": ({ account, params }) => move(account, params.order_no, [5], 6),
  "catering order/takeout/cancel": ({ account, params }) => {
    const reply = move(account, params.order_no, [4, 5], 3);
    const order = findOrder(params.order_no);
    if (reply.code === 200 && order) refund(order, order.order_goods, order.pay_amt); // the guest gets the money back
    return reply;
  },

  "catering order/refund": ({ account, params }) => {
    const order = orderOf(account, params.order_no);
    if (!order) return refused(UNKNOWN_ORDER);
    if (!refunds.has(params.refund_order_no)) {
      const reason = refund(order, params.goods_list, params.refund_amt);
      if (reason) return refused(reason);
      refunds.add(params.refund_order_no);
    }
    return { ...ok(null), msg: "退款成功" };
  },

  "catering employee/list": ({ account, params }) => {
    const list = storesOf(account, params.merchant_code)?.flatMap(employeesOf);
    if (!list) return refused(UNKNOWN_STORE);
    return ok({ limit: params.limit, page: 1, total_count: list.length, total_page: 1, list });
  },
} satisfies Answers;
