import { int, list, part, real, record, sparse, text } from "#/model/record";
import { getDoubleByValueStr, getNumByValueDouble } from "#/utils/num_util";

// No screen shows a line's coupons and discounts: they are carried along for the receipt that iOS lays out itself.

class GoodsCouponList extends record({
  couponNo: text,
  couponChannel: int,
  couponName: text,
  couponType: int,
  discountAmount: real,
  couponAmount: real,
  consumTime: text,
}) {}

class GoodsDiscountList extends record({
  goodsId: text,
  orderNo: text,
  payAmount: real,
  activitys: text,
  discountAmount: real,
  adjustDiscountAmount: real,
  activitDiscountAmount: real,
  couponDiscountAmount: real,
  memberDiscountAmount: real,
  merchantFavorAmount: real,
}) {}

const WEIGHED = 3;

/** A goods line of a retail order. */
export class OrderGoods extends record({
  /** The barcode. */
  goodsId: text,
  goodsName: text,
  quantity: int,
  /** Kilograms, for goods sold by weight. */
  goodsWeight: text,
  price: real,
  /** On the whole line. */
  discountAmount: real,
  coupons: text,
  goodsType: int,
  goodsCouponList: sparse(list(part(() => GoodsCouponList))),
  goodsDiscountList: sparse(list(part(() => GoodsDiscountList))),
  refundCnt: int,
  refundAmt: real,
}) {
  get isWeighed() {
    return this.goodsType === WEIGHED;
  }

  /** What was taken for the line. */
  getReceiptAmount(): number {
    const amount = this.isWeighed ? getDoubleByValueStr(this.goodsWeight) : (this.quantity ?? 0);
    return getNumByValueDouble((this.price ?? 0) * amount - (this.discountAmount ?? 0))!;
  }
}
