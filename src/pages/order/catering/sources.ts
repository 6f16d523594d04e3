import { ALL_CHANNELS } from "#/services/order/order_provider";

/** Where takeaway orders come from. */
export interface Source {
  text: string;
  channel: number;
}
export const SOURCES: Source[] = [
  { text: "全部来源", channel: ALL_CHANNELS },
  { text: "美团", channel: 2 },
  { text: "饿了么", channel: 3 },
  { text: "自营外卖", channel: 1 },
];
