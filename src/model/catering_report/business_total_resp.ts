import { cateringReply } from "#/model/base_resp";
import { int, list, or, part, real, record, text } from "#/model/record";

/** Averages per order and per guest, before and after discounts. */
const averages = {
  avg_order_amt: or(real, 0),
  avg_order_before_amt: or(real, 0),
  avg_user_amt: or(real, 0),
  avg_user_before_amt: or(real, 0),
};

/** A period's order totals. */
export class Order extends record({
  ...averages,
  discount_amt: real,
  order_amt: or(real, 0),
  order_cnt: int,
  receipt_amt: real,
  receipt_cnt: int,
  refund_amt: real,
  total_flow_cnt: or(int, 0),
}) {}

/** Dine-in. The rates are fractions; the time of a meal is in minutes. */
export class Table extends record({
  ...averages,
  avg_meal_time: text,
  seat_on_rate: or(real, 0),
  table_cnt: or(int, 0),
  table_on_rate: or(real, 0),
  turnover_rate: or(real, 0),
  user_cnt: or(int, 0),
}) {}

/** Takeaway: all of it, then the store's own delivery, Meituan and Ele.me. */
export class Take extends record({
  take_order_amt: real,
  take_order_cnt: real,
  take_receipt_amt: real,
  take_user_cnt: real,
  avg_order_before_amt: real,
  avg_order_amt: real,
  avg_user_before_amt: real,
  avg_user_amt: real,
  store_take_amt: real,
  store_take_cnt: real,
  mt_take_amt: real,
  mt_take_cnt: real,
  mt_take_discount_amt: real,
  ele_take_amt: real,
  ele_take_cnt: real,
  ele_take_discount_amt: real,
}) {}

/** Guests who ordered, and those of them who got a discount. */
export class User extends record({
  total_user_cnt: or(int, 0),
  new_user_cnt: or(int, 0),
  total_market_user_cnt: int,
  new_market_user_cnt: int,
  new_market_member_cnt: int,
}) {}

/** Stored value that members spent: the total, the part that they had paid in, and the bonus part. */
export class Member extends record({ member_order_amt: real, member_balance_amt: real, member_give_amt: real }) {}

export class OrderType extends record({ data_name: text, order_amt: real }) {}

export class OrderChannel extends record({ name: text, amt: real }) {}

const SHORT_NAMES = ["微信", "支付宝", "会员", "现金", "银行卡", "自定义", "组合"];

/** An amount under a name: the takings of a pay method. */
export class Discount extends record({ name: text, amt: real }) {
  get shortName() {
    return SHORT_NAMES.find((short) => this.name?.includes(short)) ?? this.name;
  }
}

export class TotalResp extends record({
  order: part(() => Order),
  table: part(() => Table),
  take: part(() => Take),
  user: part(() => User),
  member: part(() => Member),
  order_type: list(part(() => OrderType)),
  order_channel: list(part(() => OrderChannel)),
  pay: list(part(() => Discount)),
}) {}

export class BusinessTotalResp extends cateringReply({ data: part(() => TotalResp) }) {}
