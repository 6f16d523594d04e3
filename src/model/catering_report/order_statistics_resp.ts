/*
 * Turns a flat statistics reply into one set of figures for each pay method. The keys of one field
 * table serve twice: as the fields of a set and as the endings looked up in the flat row.
 */
import { cateringReply } from "#/model/base_resp";
import { type Field, list, part, type Row, real, record, text } from "#/model/record";

const figures = {
  order_amt: real,
  order_cnt: real,
  trade_amt: real,
  discount_amt: real,
  refund_amt: real,
  trade_fee: real,
  settle_amt: real,
};

/** The takings of one pay method, or of all. */
export class TradeFigures extends record(figures) {}

/** The reply is flat: "wechat_order_amt" is read as `wechat.orderAmt`. */
const prefixed = (prefix: string): Field<TradeFigures> => ({
  // Ignores its own key's value and picks from the whole row: `wechat_order_amt: 12.5` becomes
  // `order_amt: 12.5`, which TradeFigures then reads. A new key in `figures` is thus looked up
  // under every prefix.
  read: (_json, _where, row: Row = {}) =>
    TradeFigures.fromJson(Object.fromEntries(Object.keys(figures).map((key) => [key, row[`${prefix}_${key}`]]))),
  write: () => undefined,
});

export class TradeStatistics extends record({
  total: prefixed("total"),
  member: prefixed("member"),
  wechat: prefixed("wechat"),
  alipay: prefixed("alipay"),
  pos: prefixed("pos"),
  qp: prefixed("qp"),
  yzf: prefixed("yzf"),
  cash: prefixed("cash"),
}) {}

export class RechargeStatistics extends record({ total_order_amt: real }) {}

/** One of the merchant's own pay methods. */
export class CustomPayStatistics extends record({ pay_method_name: text, ...figures }) {}

export class Data extends record({
  trade_statistics: part(() => TradeStatistics),
  recharge_statistics: part(() => RechargeStatistics),
  custom_pay_statistics: list(part(() => CustomPayStatistics)),
}) {}

export class OrderStatisticsResp extends cateringReply({ data: part(() => Data) }) {}
