import { cateringReply } from "#/model/base_resp";
import { GoodsMemberPrice, priceFor } from "#/model/dish/price_models";
import { type Id, id, int, list, or, part, real, record, text } from "#/model/record";

/** A chosen specification or attribute: 辣度, 微辣. */
export class GoodsSpec extends record({ name: text, value: text }) {}

/** An add-on of a line. `plus_amt` is what it costs for the whole line. */
export class OrderGoodsPlus extends record({ plus_name: text, plus_cnt: real, plus_price: real, plus_amt: real }) {}

/** A group of a combo, with the dishes chosen from it. */
export class OrderMeal extends record({ meal_goods_list: list(part(() => OrderMealGoods)) }) {}
class OrderMealGoods extends record({ goods_name: text }) {}

export class GoodsCate extends record({ goods_cate_name: text }) {}

/** A line of an order. */
export class OrderGoods extends record({
  order_goods_id: id,
  goods_id: id,
  sku_id: id,
  goods_name: text,
  /** One of SpecType. */
  goods_spec_type: int,
  goods_img: text,
  goods_cnt: real,
  /** The unit price. */
  goods_price: real,
  goods_total_amt: real,
  /** What was received for the whole line. */
  goods_receipt_amt: real,
  goods_spec: list(part(() => GoodsSpec)),
  goods_attr: list(part(() => GoodsSpec)),
  goods_plus: list(part(() => OrderGoodsPlus)),
  goods_meal: list(part(() => OrderMeal)),
  /** 1: packed to take away. */
  goods_pack_status: int,
  /** The packing fee for one portion. */
  goods_pack_fee: real,
  /** The packing fee for the whole line. */
  goods_pack_amt: real,
  goods_remark: text,
  goods_member_price: real,
  goods_level_member_price: list(part(() => GoodsMemberPrice)),
  goods_cate: part(() => GoodsCate),
  refund_cnt: real,
  refund_amt: real,
}) {
  /** The unit price for a member level; a null `levelId` means no member. */
  getMemberPrice(levelId: Id) {
    const { goodsPrice: base, goodsMemberPrice: member, goodsLevelMemberPrice: levels } = this;
    return priceFor(levelId, { base, member, levels }) ?? 0;
  }

  /** The quantity that the user has selected for a refund. Not a field of the backend. */
  refundSelectCnt = 0;
}

/** One part of a payment that was split across several methods. */
export class MixPay extends record({ pay_type: int, pay_type_name: text, receipt_amt: real }) {}

export class OrderMerchant extends record({
  /** What was received, before any refund. */
  receipt_amt: real,
  refund_amt: real,
  /** A remark, or the record of the discounts: see discount_info.ts. */
  merchant_remark: text,
}) {}

export class OrderDiscount extends record({ discount_amt: real }) {}

export class OrderUser extends record({ user_name: text, user_tel: text, user_remark: text }) {}

export class OrderMember extends record({ member_id: id, member_level_id: id }) {}

export class OrderTable extends record({
  table: part(() => Table),
  /** The number of diners. */
  table_cnt: int,
  table_code: text,
  /** 0: eaten here. 1: taken away. */
  table_method: real,
  tableware_amt: real,
  pack_amt: real,
  table_fee: real,
  table_remark: text,
}) {}
export class Table extends record({ table_id: id, table_name: text }) {}

export class OrderEmployee extends record({
  create_time: text,
  employee_name: text,
  order_employee_id: id,
  order_employee_name: text,
}) {}

/** The delivery details of a takeaway order. */
export class OrderDelivery extends record({
  /** The order's sequence number within the day. */
  day_seq: text,
  expect_time: text,
  receive_name: text,
  receive_tel: text,
  receive_address: text,
  delivery_type_detail: text,
  /** The backend also spells it with a capital N. */
  carrier_name: or<string | null>(text, (row) => text.read(row.carrier_Name, "OrderDelivery.carrier_Name")),
  carrier_tel: text,
  delivery_fee_amt: real,
}) {}

export class OrderService extends record({ service_amt: real }) {}

/** A takeaway order that the guest collects. */
export class OrderFetch extends record({
  fetch_code: text,
  fetch_shop_name: text,
  fetch_shop_phone: text,
  pack_amt: real,
}) {}

export class MerchantInfo extends record({ address: text }) {}

/** An order of a restaurant: at a table, at the till, or taken away. Its codes are explained in services/order/order_provider.ts. */
export class RestaurantOrder extends record({
  merchant_code: text,
  merchant_name: text,
  order_no: text,
  order_type: int,
  order_type_biz: int,
  order_channel: int,
  order_status: int,
  /** 1: nothing is left to refund. */
  order_refund_status: real,
  /** Before discounts. */
  order_amt: real,
  goods_cnt: real,
  pay_amt: real,
  pay_type: int,
  /** 1: paid. */
  pay_status: int,
  pay_time: text,
  mix_pay: list(part(() => MixPay)),
  order_goods: or(list(part(() => OrderGoods)), () => []),
  order_merchant: part(() => OrderMerchant),
  order_discount: part(() => OrderDiscount),
  order_member: part(() => OrderMember),
  order_user: part(() => OrderUser),
  order_table: part(() => OrderTable),
  order_employee: part(() => OrderEmployee),
  order_delivery: part(() => OrderDelivery),
  order_fetch: part(() => OrderFetch),
  order_service: part(() => OrderService),
  merchant_info: part(() => MerchantInfo),
}) {}

/** A page of orders. */
export class RestaurantOrderResponse extends record({ list: list(part(() => RestaurantOrder)) }) {}

export class OrderListReply extends cateringReply({ data: part(() => RestaurantOrderResponse) }) {}
export class OrderReply extends cateringReply({ data: part(() => RestaurantOrder) }) {}
