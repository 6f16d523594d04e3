import type { Tone } from "#/common/widgets/tag";
import type { ShopOrderTakeout } from "#/model/shop/shop_order_takeout";
import { formatDateStr } from "#/utils/date_util";
import { isEmpty } from "#/utils/string_tool";

export type ActionName =
  "取消订单" | "核销" | "接单" | "选择配送" | "取消配送" | "重新配送" | "送达" | "退货" | "退款" | "退款审批";

interface OrderState {
  name: string;
  tone: Tone;
  isPickup?: true;
  /** The buttons in the list of orders in progress, besides printing: a secondary action, and the order's next step. */
  side?: ActionName;
  next?: ActionName;
}

/** By `orderAndDeliveryCode`: 1xx is picked up, 2xx goes by a rider service, 3xx is shipped, 4xx the store delivers itself. */
const STATES = new Map<number | null, OrderState>([
  [10, { name: "未支付", tone: "closed" }],
  [12, { name: "已完成", tone: "done" }],
  [13, { name: "售后中", tone: "pending" }],
  [14, { name: "售后完成", tone: "closed" }],
  [101, { name: "待取餐", tone: "info", isPickup: true, side: "取消订单", next: "核销" }],
  [102, { name: "待自提", tone: "info", isPickup: true, side: "取消订单", next: "核销" }],
  [103, { name: "待接单", tone: "pending", isPickup: true, side: "取消订单", next: "接单" }],
  [201, { name: "待接单", tone: "pending", side: "取消订单", next: "接单" }],
  [202, { name: "等待商家呼叫骑手", tone: "pending", side: "退货", next: "选择配送" }],
  [203, { name: "等待骑手接单", tone: "info", side: "退货", next: "取消配送" }],
  [204, { name: "等待骑手取货", tone: "info", side: "退货" }],
  [205, { name: "配送中", tone: "info", side: "退货" }],
  [206, { name: "配送完成", tone: "done" }],
  [207, { name: "配送异常", tone: "danger", side: "重新配送" }],
  [208, { name: "配送已取消", tone: "danger", side: "退货", next: "重新配送" }],
  [301, { name: "等待商家发货", tone: "pending" }],
  [302, { name: "等待用户收货", tone: "info" }],
  [401, { name: "待接单", tone: "pending", side: "取消订单", next: "接单" }],
  [402, { name: "配送中", tone: "info", side: "退货", next: "送达" }],
  [403, { name: "取消配送", tone: "danger", side: "退货", next: "重新配送" }],
]);

/** The order's row of the table of states, with the tag of its kind and the line that says when it is due. */
export function getOrderStateVal({ orderAndDeliveryCode, expectTime }: ShopOrderTakeout) {
  const state = STATES.get(orderAndDeliveryCode) ?? { name: "", tone: "closed" };
  const time = formatDateStr(expectTime);
  const due = state.isPickup ? `到店 ${time} 自取` : `预计送达时间 ${time}`;
  return { ...state, kind: state.isPickup ? "自提" : "配送", due: isEmpty(expectTime) ? "" : due };
}

/** Orders are compared by what can be done with them next: 待取餐 and 待自提 both lead to 核销. */
export const stateOf = (order: ShopOrderTakeout) => {
  const { name, side, next } = getOrderStateVal(order);
  return { code: next ?? side ?? order.orderAndDeliveryCode, name };
};

/** The `refundStatus` of an order whose customer has applied for a refund. */
export const AWAITS_APPROVAL = 4;
/** For a refund that the store chose itself it does not matter how far the delivery is, only whether 售后 has begun or ended. */
export const afterSaleStateOf = ({ refundStatus, orderAndDeliveryCode }: ShopOrderTakeout) => {
  const code = refundStatus === AWAITS_APPROVAL ? 13 : orderAndDeliveryCode;
  return { code: [13, 14].indexOf(code ?? 0), name: STATES.get(code)?.name ?? "" };
};

export const getPayStateVal = ({ payStatus }: ShopOrderTakeout) =>
  ["未支付", "已支付", "支付失败"][payStatus ?? -1] ?? "";

const CHANNELS = new Map<string | null, string>([
  ["GKZT", "顾客自提"],
  ["SJZPS", "商家自配送"],
  ["OYP", "鸥屿配"],
  ["SFTC", "顺丰"],
  ["SS", "闪送"],
  ["MTPS", "美团专送"],
  ["DADA", "达达"],
]);
export const getDeliveryTypeDetailsVal = (code: string | null) => CHANNELS.get(code) ?? "";
