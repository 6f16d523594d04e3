import type { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import type { OrderGoods } from "#/model/retail_order/order_goods";
import type { RefundDraft } from "#/router/routes/retail_order";
import { getGoodsDetail } from "#/services/pay_util";
import { cents, fromCents, sumOf } from "#/utils/money";
import { realText } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

export interface ReturnLine {
  readonly goods: OrderGoods;
  isTicked: boolean;
  /** The pieces that would come back. A weighed line comes back whole, and counts as one. */
  count: number;
}

const soldOf = (goods: OrderGoods) => (goods.isWeighed ? 1 : Math.max(0, goods.quantity ?? 0));

/** What was paid for a line's pieces: each bears its share of the line's discount, and a part of a cent stays with the shop. */
export function getItemRefundAmount({ goods, count }: ReturnLine) {
  const paid = Math.max(0, cents(goods.getReceiptAmount()));
  return count > 0 ? fromCents(Math.floor((paid * count) / soldOf(goods))) : 0;
}

/** Which goods of an order come back, and the money for them. */
export class ReturnedGoods extends Observed {
  readonly lines: ReturnLine[];
  /** A discount on the whole order cannot be split among its lines. */
  readonly isWholeOnly: boolean;
  /** As the 全选 box was last set. */
  isAllTicked = false;
  /** Nothing has changed since 全选: the whole payment goes back. */
  private isWhole = false;

  constructor(private readonly order: OrderDetailResp) {
    super();
    this.lines = (order.orderGoods ?? []).map((goods) => ({
      goods,
      isTicked: false,
      count: goods.isWeighed ? 1 : Math.min(Math.max(0, goods.refundCnt ?? 0), soldOf(goods)),
    }));
    this.isWholeOnly = order.discountAmount !== 0;
    if (this.isWholeOnly) this.tickAll(true);
  }

  get count() {
    return this.returned.reduce((sum, line) => sum + line.count, 0);
  }

  get amount() {
    const { refundable } = this.order;
    return this.isWhole ? refundable : Math.min(refundable, sumOf(this.returned, getItemRefundAmount));
  }

  get draft(): RefundDraft {
    const goods = this.returned.map((line) => ({ ...line.goods, quantity: line.count }));
    return {
      orderDetail: this.order,
      refundCount: this.count,
      refundAmount: realText(this.amount),
      goodsDetail:
        getGoodsDetail(
          goods.map(() => true),
          goods,
        ) ?? "",
      orderRemark: "",
    };
  }

  tick(line: ReturnLine, isTicked: boolean) {
    line.isTicked = isTicked;
    this.isWhole = false;
  }

  setCount(line: ReturnLine, count: number) {
    if (count === line.count) return;
    line.count = count;
    this.tick(line, line.isTicked && count > 0);
  }

  /** Remembers the choice, and returns the function that restores it. */
  snapshot() {
    const { isAllTicked, isWhole } = this;
    const lines = this.lines.map((line) => ({ ...line }));
    return () => {
      for (const [i, line] of this.lines.entries()) Object.assign(line, lines[i]);
      this.isAllTicked = isAllTicked;
      this.isWhole = isWhole;
    };
  }

  tickAll(isTicked: boolean) {
    for (const line of this.lines) {
      line.isTicked = isTicked;
      if (!line.goods.isWeighed) line.count = isTicked ? soldOf(line.goods) : 0;
    }
    this.isAllTicked = isTicked;
    this.isWhole = isTicked;
  }

  private get returned() {
    return this.lines.filter((line) => line.isTicked && line.count > 0);
  }
}
