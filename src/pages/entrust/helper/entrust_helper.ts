import { payName } from "#/resource/pay_names";
import type { RecordState } from "#/widgets/record_list/declaration";

export const getPayType = (channel: string | null) => payName("unattended", channel);

export const ORDER_CANCELLED = "3";
const ORDER_STATES = new Map<string | null, RecordState>([
  ["0", { text: "未支付", tone: "pending" }],
  ["1", { text: "已支付", tone: "done" }],
  ["2", { text: "已失效", tone: "closed" }],
  [ORDER_CANCELLED, { text: "支付已取消", tone: "closed" }],
]);
export const orderState = (status: string | null): RecordState =>
  ORDER_STATES.get(status) ?? { text: "", tone: "closed" };

export const visitState = (orders: number): RecordState =>
  orders > 0 ? { text: "已购物，离店", tone: "done" } : { text: "未购物，离店", tone: "closed" };

/** The customer has bought here before. */
export const isReturning = (consumTimes: number | null | undefined) => (consumTimes ?? 0) >= 2;
