import { GoodsPriceModel, SkuPriceModel } from "#/model/dish/price_models";
import { SpecType } from "#/model/dish/spec_type";
import { any, bool, type Field, type Id, id, int, list, or, part, real, record, sparse, text } from "#/model/record";
import { Digits } from "#/utils/json";

/** A chosen value of an attribute; `id` is its index among the attribute's values. */
export class MenuGoodsAttr extends record({ id: int, name: text, value: text }) {}

/** An add-on of one portion. */
export class MenuGoodsPlus extends record({
  plus_id: id,
  plus_name: text,
  plus_price: or(real, 0),
  plus_cnt: or(int, 0),
}) {}

/** A remark as a number: equal remarks give equal codes. */
function remarkCode(remark: string | null) {
  let sum = 0;
  for (let i = 0; i < (remark ?? "").length; i++) sum += remark!.charCodeAt(i);
  return sum * (remark ?? "").length;
}

const lines: Field<OrderMenuGoods[] | null> = list(part(() => OrderMenuGoods));

/** A line of the cart, and each dish within a combo or set meal. */
export class OrderMenuGoods extends record({
  /** The kind of dish; none for a dish within another. */
  goods_spec_type: int,
  /** A line made on the specification sheet has the prices of its SKU, any other those of its dish. */
  goodsPriceModel: sparse(part(() => GoodsPriceModel)),
  skuPriceModel: sparse(part(() => SkuPriceModel)),
  goods_id: id,
  goods_sku_id: id,
  goods_name: text,
  /** What was chosen, as the screens show it. */
  goods_spec: text,
  goods_img: text,
  goods_cnt: or(real, 0),
  /** What the line costs. */
  goods_amount: or(real, 0),
  /** What one portion costs the chosen member, add-ons included. */
  sale_price: or(real, 0),
  /** The add-ons of one portion. */
  plus_price: or(real, 0),
  max_select_num: or(real, 1),
  /** 1: packed to take away. */
  goods_pack_status: or(int, 0),
  goods_attr: sparse(list(part(() => MenuGoodsAttr))),
  goods_plus: sparse(list(part(() => MenuGoodsPlus))),
  goods_meal: sparse(lines),
  goods_remark: text,
}) {
  /**
   * The backend's key for a line: its ids, option indexes, counts and remark code, concatenated. Different lines can get the
   * same key; `identity` tells them apart.
   */
  createUniqueKey(): string {
    const numbers: unknown[] = [this.goodsSkuId ?? this.goodsId];
    const { goodsSpecType } = this;
    if (goodsSpecType === SpecType.single || goodsSpecType === SpecType.multiSpec) {
      for (const attr of this.goodsAttr ?? []) numbers.push(attr.id);
      for (const plus of this.goodsPlus ?? []) numbers.push(plus.plusId, plus.plusCnt);
      numbers.push(remarkCode(this.goodsRemark));
    } else if (goodsSpecType === SpecType.combo) {
      for (const meal of this.goodsMeal ?? []) numbers.push(meal.goodsSkuId ?? meal.goodsId);
      numbers.push(remarkCode(this.goodsRemark));
    }
    return numbers.map((number) => number ?? 0).join("");
  }

  /** Equal for the same dish made the same way: the two belong on one line. */
  get identity() {
    return JSON.stringify([
      ...[this.goodsId, this.goodsSkuId].map(String),
      (this.goodsAttr ?? []).map(({ id }) => id),
      (this.goodsPlus ?? []).map(({ plusId, plusCnt }) => [String(plusId), plusCnt]),
      (this.goodsMeal ?? []).map(({ goodsId, goodsSkuId }) => [String(goodsId), String(goodsSkuId)]),
      this.goodsRemark ?? "",
    ]);
  }

  /** The dish's prices, for a SKU that has none of its own. Not sent. */
  dishPrices: GoodsPriceModel | null = null;

  /** The price of one portion for a member's level, without add-ons. */
  getMemberPrice(levelId: Id) {
    const ofDish = this.goodsPriceModel ?? this.dishPrices;
    return this.skuPriceModel?.getMemberPrice(levelId) ?? ofDish?.getMemberPrice(levelId) ?? 0;
  }

  /** The chosen options for display. Without an SKU, `goodsSpec` begins with a "/", which is dropped. */
  get chosen() {
    return (this.goodsSpec ?? "").replace(/^\//, "");
  }

  get packFee() {
    const isOfSku = this.goodsSpecType === SpecType.multiSpec;
    return (isOfSku ? this.skuPriceModel?.skuPackFee : this.goodsPriceModel?.goodsPackFee) ?? 0;
  }

  override toJson() {
    const isPart = this.goodsSpecType === null;
    return { uniqueKey: isPart ? null : Digits.of(this.createUniqueKey()), ...super.toJson() };
  }
}

/** The lines that are really ordered: one whose count was set to 0 stays on screen, but is not sent. */
export const orderedLines = (lines: OrderMenuGoods[]) => lines.filter((line) => line.goodsCnt > 0);

const sentLines: Field<OrderMenuGoods[] | null> = {
  read: lines.read,
  write: (value) => lines.write(value && orderedLines(value)),
};

/** The table that an order is for. A meal that the guest collects has neither id, name nor diners. */
export class MenuTable extends record({
  table_method: or(int, 0),
  table_id: id,
  table_name: text,
  /** The number of diners. */
  table_cnt: int,
  tableware_amt: any,
  table_code: any,
  enable_share: bool,
}) {}

export class OrderRemark extends record({ merchant_remark: text, user_remark: text }) {}

export class Device extends record({ device_no: text, device_ver: text }) {}

export class OrderPay extends record({
  pay_type: int,
  /** The customer's pay code. */
  auth_code: text,
  third_trade_no: text,
}) {}

export class Discount extends record({
  discount_amt: real,
  /** The part of the amount that cannot be discounted. */
  un_discount_amt: real,
  reduction_amt: real,
  erase_amt: real,
}) {}

/** The order that is being made up, as it is sent to place it. */
export class OrderMenuBean extends record({
  merchant_code: text,
  employee_id: id,
  member_id: id,
  order_amt: real,
  goods: sparse(sentLines),
  table: sparse(part(() => MenuTable)),
  order_pay: sparse(part(() => OrderPay)),
  remark: sparse(part(() => OrderRemark)),
  device: part(() => Device),
  discount: sparse(part(() => Discount)),
  order_type: or(int, 0),
  order_type_biz: or(int, 1),
  order_source: or(int, 1),
  order_channel: or(int, 0),
  business_type: or(int, 1),
  order_sys: or(int, 1),
}) {
  /** For the screens; not sent. */
  merchantName: string | null = null;
  /** The placed order that dishes are added to. */
  orderNo: string | null = null;
}
