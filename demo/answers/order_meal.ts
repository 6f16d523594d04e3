import { type Answers, HANG_UP, ok, pageOf, refused } from "../answer";
import { storeOf, storesOf } from "../data/accounts";
import { shortageOf, takeFromStock } from "../data/dish_stock";
import { membersOf } from "../data/members";
import { addDishes, hangsUp, newMemberCode, newOrder, offOf, type Payment, pay } from "../data/order_meal";
import { addOrder, findOrder } from "../data/orders";
import { findTable } from "../data/seated_tables";
import { seat } from "../data/tables";

const UNKNOWN_ORDER = "订单不存在";
const UNKNOWN_MEMBER = "会员不存在";

export default {
  /** Places an order and, when it says how it is paid, takes the payment. */
  "catering order/pay": ({ account, params }) => {
    const store = storeOf(account, params.merchant_code);
    if (!store) return refused("门店不存在");
    if (!params.goods?.length) return refused("请先选择菜品");
    const tableId = params.table?.table_id ?? null;
    const table = tableId === null ? undefined : findTable([store], tableId);
    if (tableId !== null && !table) return refused("桌台不存在");
    if (table?.order_no && !params.order_pay) return refused("该桌台正在使用中");
    const member = membersOf(account).find(({ member_id }) => member_id === params.member_id);
    if (params.member_id != null && !member) return refused(UNKNOWN_MEMBER);
    const shortage = shortageOf(store, params.goods);
    if (shortage) return refused(shortage);
    const order = newOrder(store, params as Parameters<typeof newOrder>[1], table, member);
    const paid = params.order_pay ? pay(account, order, params as Payment) : 0;
    if (typeof paid === "string") return refused(paid);
    if (paid === 2 || paid === 3) order.order_discount.discount_amt = offOf(params as Payment); // it stays with the order
    addOrder(order);
    takeFromStock(store, params.goods);
    if (table) seat(table, order.order_no);
    return hangsUp(order) ? HANG_UP : ok({ order_no: order.order_no, payStatus: paid });
  },

  "catering order/modify": ({ account, params }) => {
    const order = findOrder(params.order_no);
    if (!order || !storesOf(account)?.includes(order.merchant_code)) return refused(UNKNOWN_ORDER);
    if (order.pay_status === 1) return refused("订单已支付，不能加菜");
    if (!params.add_goods?.length) return refused("请先选择菜品");
    const shortage = shortageOf(order.merchant_code, params.add_goods);
    if (shortage) return refused(shortage);
    addDishes(order, params.add_goods);
    takeFromStock(order.merchant_code, params.add_goods);
    return ok(null);
  },

  "catering order/pay/no": ({ account, params }) => {
    const order = findOrder(params.order_no);
    if (!order || !storesOf(account)?.includes(order.merchant_code)) return refused(UNKNOWN_ORDER);
    const paid = pay(account, order, params as Payment);
    if (typeof paid === "string") return refused(paid);
    return hangsUp(order) ? HANG_UP : ok({ order_no: order.order_no, payStatus: paid });
  },

  "catering member/list": ({ account, params }) => {
    const found = membersOf(account).filter(({ mobile }) => mobile.includes(params.mobile ?? ""));
    const { rows, frame } = pageOf(found, params);
    return ok({ ...frame, list: rows.map(({ appId: _, ...member }) => member) });
  },

  "catering member": ({ account, params }) => {
    const found = membersOf(account).find(({ member_id }) => member_id === params.member_id);
    if (!found) return refused(UNKNOWN_MEMBER);
    const { appId: _, ...member } = found;
    return ok(member);
  },

  /** What a member pays with, once. */
  "catering member/code": ({ account, params }) => {
    const member = membersOf(account).find(({ member_id }) => member_id === params.member_id);
    return member ? ok({ pay_code: newMemberCode(member) }) : refused(UNKNOWN_MEMBER);
  },
} satisfies Answers;
