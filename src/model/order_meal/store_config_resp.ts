import { cateringReply } from "#/model/base_resp";
import { any, id, int, list, or, part, real, record, sparse, text, wholeRecord } from "#/model/record";

const numbers = or(list(real), () => []);
const texts = or(list(text), () => []);

/** A span of the day, each end as "HH:mm". */
export class Times extends wholeRecord({ end_time: text, start_time: text }) {}

/** When a business is open on some days of the week, 0 for Sunday to 6 for Saturday. */
export class OpenTimes extends wholeRecord({
  times: sparse(list(part(() => Times))),
  weeks: or(list(int), () => []),
}) {}

export class FetchOpenTime extends wholeRecord({ open_times: sparse(list(part(() => OpenTimes))) }) {}
const openTime = sparse(part(() => FetchOpenTime));

/** Dine-in. */
export class TableConfigbase extends wholeRecord({
  /** 1: guests pay first; anything else: they pay after the meal. */
  table_business_type: int,
  table_code_type: int,
  /** 0: guests collect their meal, there are no tables. */
  table_mode: int,
  table_multi_type: int,
  table_num_show_type: int,
  table_num_type: int,
  table_open_time: openTime,
  table_pay_mode: int,
  table_pocket_status: int,
  table_remark_config: sparse(any),
  table_take_type: int,
  table_takeout_order_model: int,
  table_takeout_order_time: int,
  table_wait_type: int,
}) {}
/** Each of the three businesses is open at status 0 and closed at 1. */
export class TableConfig extends wholeRecord({ base: sparse(part(() => TableConfigbase)), table_status: int }) {}

/** Takeaway. */
export class TakeConfigbase extends wholeRecord({
  /** 1: orders are accepted by hand. */
  take_auto_order_type: int,
  take_open_time: openTime,
  take_pay_mode: int,
  take_pocket_status: real,
  take_refund_delivery_type: int,
  take_start_order_price_type: int,
}) {}
export class TakeConfig extends wholeRecord({ base: sparse(part(() => TakeConfigbase)), take_status: int }) {}

/** Pickup. */
export class FetchConfig extends wholeRecord({
  /** 1: orders are accepted by hand. */
  fetch_auto_order_type: int,
  fetch_code_type: int,
  fetch_discount_type: int,
  fetch_open_time: openTime,
  fetch_status: int,
  fetch_time_type: int,
}) {}

export class CashRemarkConfig extends record({ remarks: texts, type: int }) {}

export class CashConfig extends record({
  cash_cut_config: numbers,
  /** The quick discounts at checkout, in tenths of the price. */
  cash_discount_config: numbers,
  cash_member_pay_config: numbers,
  cash_negative_stock_status: int,
  cash_oddment_type: int,
  cash_price_change_range: int,
  cash_price_change_range_config: numbers,
  cash_remark_config: sparse(part(() => CashRemarkConfig)),
  cash_shift_status: int,
  cash_table_status: int,
  cash_temp_goods_status: int,
}) {}

/** How a store does business. Settings that the app does not look into go back to the backend as they came. */
export class ConfigData extends record({
  cash_config: sparse(part(() => CashConfig)),
  create_time: text,
  employee_id: id,
  employee_name: text,
  fetch_config: sparse(part(() => FetchConfig)),
  merchant_code: text,
  merchant_name: text,
  table_config: sparse(part(() => TableConfig)),
  take_config: sparse(part(() => TakeConfig)),
}) {}

export class StoreConfigResp extends cateringReply({ data: part(() => ConfigData) }) {}
