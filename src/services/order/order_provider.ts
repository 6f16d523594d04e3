import { PAY_NAMES } from "#/resource/pay_names";

// The numeric codes of catering orders, and their display names.

/** `order_type` */
export const CASHIER = 0;
export const TAKEAWAY = 1;
/** `order_channel`: the store's own takeaway, and Meituan, whose orders need a flag when they are accepted or cancelled. */
export const OWN_CHANNEL = 1;
export const MEITUAN_CHANNEL = 2;
/** The filter value for orders of every channel. */
export const ALL_CHANNELS = 100;

/** `order_status` */
export const OrderStatus = {
  unpaid: 0,
  closed: 1,
  done: 2,
  cancelled: 3,
  toAccept: 4,
  cooking: 5,
  ready: 6,
  delivering: 7,
  delivered: 8,
} as const;

export const isPaid = (order: { payStatus: number | null }) => order.payStatus === 1;
/** Whether the order is fully refunded. */
export const isRefunded = (order: { orderRefundStatus: number | null }) => order.orderRefundStatus === 1;

/** `pay_type` of an order that was paid in several ways. */
export const MIXED_PAY = 7;

const KINDS = [
  ["码牌支付", "收银支付", "扫码点餐", "服务预约"],
  ["自营外卖", "三方外卖", "自提"],
];
const STATES = ["未支付", "已关闭", "已完成", "已取消", "待接单", "待出餐", "已出餐", "配送中", "已送达"];
const CHANNELS = ["店内收银", "自营外卖", "美团外卖", "饿了么外卖", "大众点评", "抖音", "京东到家"];

const at = <T>(list: readonly T[] | undefined, code: unknown) => (typeof code === "number" ? list?.[code] : undefined);

export const getPayType = (payType: unknown) => at(PAY_NAMES.order, payType) ?? "自定义支付";
/** The name of an order's payment method; "" for an unpaid order that has none. */
export const getPaidWith = ({ payType, payStatus }: { payType: number | null; payStatus: number | null }) =>
  payType === null && !isPaid({ payStatus }) ? "" : getPayType(payType);
export const getOrderTypeBiz = (orderType: unknown, kind: unknown) => at(at(KINDS, orderType), kind) ?? "";
export const getOrderStatus = (status: number | null) => at(STATES, status) ?? "";
export const stateOf = ({ orderStatus }: { orderStatus: number | null }) => ({
  code: orderStatus,
  name: getOrderStatus(orderStatus),
});
export const getOrderChannel = (channel: number | null) =>
  channel === ALL_CHANNELS ? "全部来源" : (at(CHANNELS, channel) ?? "");
/** Dine-in or to go. */
export const getTableMethod = (method: number | null) => at(["堂食", "外带"], method) ?? "";

/** A takeaway order that the guest collects. */
export const isPickup = (order: { orderType: number | null; orderTypeBiz: number | null }) =>
  order.orderType === TAKEAWAY && order.orderTypeBiz === 2;
