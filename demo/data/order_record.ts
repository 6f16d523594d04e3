import { formatDate } from "#/utils/date_util";
import type { Digits } from "#/utils/json";
import { cents } from "#/utils/money";
import type { Store } from "./accounts";
import type { Member } from "./members";

// One order, and what can be done to it. orders.ts keeps them all.

/** An order as the catering backend keeps and sends it: amounts in yuan, times as "yyyy-MM-dd HH:mm:ss". */
export interface Order {
  merchant_code: string;
  merchant_name: string;
  order_no: string;
  /** 0: at the till or a table. 1: takeaway. */
  order_type: number;
  order_type_biz: number;
  order_source: number;
  order_channel: number;
  business_type: number;
  order_sys: number;
  /** 0 unpaid, 1 closed, 2 done, 3 cancelled, 4 to be accepted, 5 in the kitchen, 6 ready, 7 on its way, 8 delivered. */
  order_status: number;
  /** 1: every line was refunded. */
  order_refund_status: number;
  order_amt: number;
  goods_cnt: number;
  pay_amt: number;
  pay_type: number | null;
  /** 1: paid. */
  pay_status: number;
  pay_time: string | null;
  mix_pay?: { pay_type: number; pay_type_name: string; pay_status: number; receipt_amt: number; total_amt: number }[];
  order_discount: { discount_amt: number; un_discount_amt: number };
  order_merchant: { receipt_amt: number; refund_amt: number; merchant_remark: string | null };
  order_member?: { member_id: number | Digits; member_level_id: number | null; member_level_name: string };
  order_user: { user_name: string; user_tel: string; user_remark?: string };
  order_table?: OrderTable;
  order_delivery?: OrderDelivery;
  order_fetch?: { fetch_code: string; fetch_shop_name: string; fetch_shop_phone: string; pack_amt: number };
  order_employee: {
    employee_id: number;
    employee_name: string;
    order_employee_id: number;
    order_employee_name: string;
    create_time: string;
  };
  merchant_info: { address: string };
  order_goods: OrderLine[];
}

export interface OrderTable {
  /** 0: eaten here. 1: taken away. */
  table_method: number;
  table?: { table_region_id: number; table_region_name: string; table_id: number; table_name: string };
  /** The number that is called when the meal is ready. */
  table_code?: string;
  table_cnt: number;
  tableware_amt: number;
  pack_amt: number;
  table_fee: number;
  table_remark: string;
}

export interface OrderDelivery {
  day_seq: string;
  expect_time: string;
  receive_name: string;
  receive_tel: string;
  receive_address: string;
  delivery_type_detail: string;
  carrier_name?: string;
  carrier_Name?: string;
  carrier_tel?: string;
}

interface Choice {
  name: string;
  value: string;
}
export interface OrderLine {
  order_goods_id: number;
  goods_id: number;
  sku_id: number | null;
  goods_name: string;
  sku_name: string;
  goods_img: string;
  goods_cnt: number;
  goods_original_price: number;
  goods_price: number;
  goods_pack_amt: number;
  goods_total_amt: number;
  goods_receipt_amt: number;
  goods_spec_type: number;
  goods_unit: string;
  goods_spec: Choice[];
  goods_attr: Choice[];
  goods_plus: { plus_id: number; plus_name: string; plus_cnt: number; plus_price: number; plus_amt: number }[];
  goods_meal: {
    meal_group: number;
    meal_name: string;
    meal_goods_list: { goods_id: number; sku_id: number | null; goods_name: string; goods_cnt: number }[];
  }[];
  goods_pack_status: number;
  goods_remark: string;
  refund_cnt: number;
  refund_amt: number;
  goods_member_price?: number | null;
  goods_level_member_price?: { member_level_id: number; member_price: number }[];
  goods_pack_fee?: number;
  goods_cate: { goods_cate_id: number; goods_cate_name: string };
}

export const timeOf = (order: Order) => order.order_employee.create_time;

let lastNumber = 1000;
/** The time and a running number: 18 digits. */
export const newOrderNo = (at = new Date()) =>
  `${formatDate(at, "yyyyMMddHHmmss")}${String(++lastNumber % 10_000).padStart(4, "0")}`;

/** An unpaid order of the till, without lines. */
export const blankOrder = (
  { merchantCode, merchantName, address }: Pick<Store, "merchantCode" | "merchantName" | "address">,
  { employee_id, employee_name }: { employee_id: number; employee_name: string },
  order_no: string,
  order_amt: number,
  time = formatDate(new Date()),
): Order => ({
  merchant_code: merchantCode,
  merchant_name: merchantName,
  order_no,
  order_type: 0,
  order_type_biz: 1,
  order_source: 1,
  order_channel: 0,
  business_type: 1,
  order_sys: 1,
  order_status: 0,
  order_refund_status: 0,
  order_amt,
  goods_cnt: 0,
  pay_amt: 0,
  pay_type: null,
  pay_status: 0,
  pay_time: null,
  order_discount: { discount_amt: 0, un_discount_amt: 0 },
  order_merchant: { receipt_amt: order_amt, refund_amt: 0, merchant_remark: null },
  order_user: { user_name: "", user_tel: "" },
  order_employee: {
    employee_id,
    employee_name,
    order_employee_id: employee_id,
    order_employee_name: employee_name,
    create_time: time,
  },
  merchant_info: { address },
  order_goods: [],
});

/** Names the member who placed an order. */
export function setMember(order: Order, { member_id, member_level, member_name, mobile }: Member) {
  const { level_id = null, level_name = "" } = member_level ?? {};
  order.order_member = { member_id, member_level_id: level_id, member_level_name: level_name };
  order.order_user = { ...order.order_user, user_name: member_name, user_tel: mobile };
}

/** An unpaid order is paid: the money received is what the discount (in yuan) leaves. */
export function settle(order: Order, payType: number, discount = 0, merchantRemark?: string, at = new Date()) {
  const received = (cents(order.order_amt) - cents(discount)) / 100;
  order.order_status = 2;
  order.pay_status = 1;
  order.pay_type = payType;
  order.pay_time = formatDate(at);
  order.pay_amt = received;
  order.order_discount.discount_amt = discount;
  order.order_merchant.receipt_amt = received;
  if (merchantRemark != null) order.order_merchant.merchant_remark = merchantRemark;
}

/**
 * Writes a refund into its order: whole counts of lines, of which the last piece of a weighed dish is one, and the amount in yuan. The
 * reason why not, when it is more than is left.
 */
export function noteRefund(order: Order, lines: { order_goods_id: number; goods_cnt: number }[], amount: number) {
  const paid = order.order_merchant;
  const back = cents(amount);
  if (order.pay_status !== 1) return "订单未支付";
  if (!(back > 0) || back > cents(paid.receipt_amt) - cents(paid.refund_amt)) return "退款金额超过可退金额";
  const found = lines.map(({ order_goods_id, goods_cnt }) => ({
    line: order.order_goods.find((line) => line.order_goods_id === order_goods_id),
    goods_cnt,
  }));
  const isLeft = (line: OrderLine, count: number) => count > 0 && count < line.goods_cnt - line.refund_cnt + 1;
  if (found.some(({ line, goods_cnt }) => !line || !isLeft(line, goods_cnt))) return "退款数量超过可退数量";
  for (const { line, goods_cnt } of found) {
    line!.refund_cnt = Math.min(line!.goods_cnt, line!.refund_cnt + goods_cnt);
    line!.refund_amt = cents((line!.goods_receipt_amt * line!.refund_cnt) / line!.goods_cnt) / 100;
  }
  paid.refund_amt = (cents(paid.refund_amt) + back) / 100;
  if (order.order_goods.every((line) => line.refund_cnt >= line.goods_cnt)) order.order_refund_status = 1;
  return null;
}
