import { int, real, record, text } from "#/model/record";
import { getDoubleByValueStr, getNumByValueDouble } from "#/utils/num_util";

/** A goods line of a retail order. */
export class OrderGoods extends record({
  goodsName: text,
  quantity: int,
  /** Kilograms, for goods sold by weight. */
  goodsWeight: text,
  price: real,
  discountAmount: real,
  /** 3: sold by weight. */
  goodsType: int,
}) {
  /** What was taken for the line. */
  getReceiptAmount(): number {
    const amount = this.goodsType === 3 ? getDoubleByValueStr(this.goodsWeight) : (this.quantity ?? 0);
    return getNumByValueDouble((this.price ?? 0) * amount - (this.discountAmount ?? 0))!;
  }
}
