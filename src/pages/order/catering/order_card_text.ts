import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import {
  getOrderChannel,
  getOrderTypeBiz,
  getPaidWith,
  getTableMethod,
  isPickup,
  TAKEAWAY,
} from "#/services/order/order_provider";
import { formatDateStr } from "#/utils/date_util";
import type { Amount } from "#/utils/money";
import { isEmpty } from "#/utils/string_tool";
import { remainingOf } from "./refund_amount";

/** What a card says about an order. */
export interface CardText {
  title: string;
  tags: string[];
  /** How many dishes. */
  goods: number;
  amount: Amount;
  /** The amount before discounts, where there were any. */
  before?: Amount;
  times: string[];
  number: string;
}

export const amountBeforeDiscount = ({ orderDiscount, orderAmt }: RestaurantOrder) =>
  (orderDiscount?.discountAmt ?? 0) > 0 ? orderAmt : null;

const time = (text: string | null | undefined) => formatDateStr(text ?? null, "MM-dd HH:mm");
const PACKED = "打包外带";
/** Order numbers begin alike; their ends tell them apart. */
const withoutStart = (orderNo: string | null) => orderNo?.slice(5) ?? "";

function cashierTitle({ orderTable, orderType, orderTypeBiz }: RestaurantOrder) {
  if (orderTable?.tableMethod === 0) return orderTable.table?.tableName ?? orderTable.tableCode ?? "";
  return orderTable?.tableMethod === 1 ? PACKED : getOrderTypeBiz(orderType, orderTypeBiz);
}

/** An order taken in the store. */
export function cashierCard(order: RestaurantOrder): CardText {
  const { orderTable, payTime, orderEmployee } = order;
  const orderNo = order.orderNo ?? "";
  return {
    title: cashierTitle(order),
    tags: [getPaidWith(order), getTableMethod(orderTable?.tableMethod ?? null)].filter((tag) => tag !== ""),
    goods: Math.trunc(order.goodsCnt ?? 0),
    amount: order.orderMerchant?.receiptAmt,
    before: amountBeforeDiscount(order),
    times: [time(payTime ?? orderEmployee?.createTime)],
    number: `订单编号:${orderNo.length > 18 ? orderNo.slice(15) : orderNo}`,
  };
}

/** A takeaway order, by its platform and its number of the day. */
export function takeawayCard(order: RestaurantOrder): CardText {
  const { orderDelivery, orderEmployee } = order;
  const daySeq = orderDelivery?.daySeq;
  const expected = time(orderDelivery?.expectTime);
  return {
    title: getOrderChannel(order.orderChannel) + (isEmpty(daySeq) ? "" : ` #${daySeq}`),
    tags: [],
    goods: Number(order.orderGoods.reduce((sum, line) => sum + remainingOf(line), 0).toFixed(3)),
    amount: order.orderAmt,
    times: [`下单时间：${time(orderEmployee?.createTime)}`, ...(expected ? [`预送达时间：${expected}`] : [])],
    number: `单号:${withoutStart(order.orderNo)}`,
  };
}

/** The same in the order manager, where an order that the guest collects goes by its pickup number. */
export function managedTakeawayCard(order: RestaurantOrder): CardText {
  const card = takeawayCard(order);
  return {
    ...card,
    title: isPickup(order) ? `自提 ${order.orderFetch?.fetchCode ?? ""}` : card.title,
    goods: Math.trunc(card.goods),
  };
}

/** Either kind, as the search shows it. */
export function foundCard(order: RestaurantOrder): CardText {
  const goods = order.orderGoods.length;
  return order.orderType === TAKEAWAY
    ? { ...takeawayCard(order), goods }
    : { ...cashierCard(order), goods, number: `订单编号:${withoutStart(order.orderNo)}` };
}
