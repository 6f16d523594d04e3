import * as Requests from "#/api/network/requests/catering_order";
import { isSuccess, ONLY_200 } from "#/common/base/base_presenter";
import { cateringInfo, onSessionEnd } from "#/global";
import type { OrderGoods, RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { toast } from "#/overlay/toast";
import { getOrderNo32 } from "#/services/common_util";
import { cents, lineAmounts } from "#/services/order_meal/checkout";
import { writeJson } from "#/utils/json";
import { Observed } from "#/utils/observed";

/** How many of a line can still be refunded: whole ones only. */
export const leftOf = ({ goodsCnt, refundCnt }: OrderGoods) => Math.trunc(goodsCnt ?? 0) - Math.trunc(refundCnt ?? 0);

/** A discount belongs to the order as a whole, and so does its refund. */
export const isWholeOnly = (order: RestaurantOrder) => (order.orderDiscount?.discountAmt ?? 0) > 0;

/** What was paid for so many of a line, in cents: at the member's price, with add-ons and packing. */
const paidFor = ({ orderMember }: RestaurantOrder, line: OrderGoods, count: number) =>
  Math.round((lineAmounts(line, orderMember?.memberLevelId ?? null).receipt * 100 * count) / (line.goodsCnt || 1));

/**
 * What a refund of the chosen lines gives back, in yuan: what was paid for them, but never more than is left of what was received. The
 * last lines take all of that along, for the table was paid too.
 */
export function refundAmount(order: RestaurantOrder): number {
  const { receiptAmt, refundAmt } = order.orderMerchant ?? {};
  const left = receiptAmt == null ? null : Math.max(0, cents(receiptAmt) - cents(refundAmt));
  if (isWholeOnly(order)) return (left ?? 0) / 100;
  const { orderGoods } = order;
  const chosen = orderGoods.reduce((sum, line) => sum + paidFor(order, line, line.refundSelectCnt), 0);
  const isRest = chosen > 0 && orderGoods.every((line) => line.refundSelectCnt === leftOf(line));
  return (isRest ? (left ?? chosen) : Math.min(chosen, left ?? chosen)) / 100;
}

/**
 * Refunds that no answer came for, by order. The same refund keeps its number until one comes, so that it counts once however often
 * it is sent.
 */
const unanswered = new Map<string | null, { refund: string; number: string }>();
onSessionEnd(() => unanswered.clear());

/** The lines of an order, and how many of each are to be refunded. */
export class RefundState extends Observed {
  readonly isWholeOnly: boolean;
  /** `ask` gets the order anew, to learn what became of a refund without an answer. */
  constructor(
    readonly order: RestaurantOrder,
    private readonly ask: () => Promise<RestaurantOrder | null>,
  ) {
    super();
    this.isWholeOnly = isWholeOnly(order);
    if (this.isWholeOnly) this.selectAll();
  }

  get lines() {
    return this.order.orderGoods.filter(({ goodsCnt, refundCnt }) => (goodsCnt ?? 0) - (refundCnt ?? 0) > 0);
  }
  get amount() {
    return refundAmount(this.order);
  }
  /** What one of a line cost the guest, in yuan. */
  priceOf(line: OrderGoods) {
    return paidFor(this.order, line, 1) / 100;
  }
  selectAll() {
    for (const line of this.lines) line.refundSelectCnt = leftOf(line);
  }

  /** True when the backend has refunded it. */
  async send(): Promise<boolean> {
    const { orderNo, orderMerchant } = this.order;
    const { employeeId, merchantCode } = cateringInfo();
    const goods = this.lines
      .filter((line) => line.refundSelectCnt > 0)
      .map(({ orderGoodsId, refundSelectCnt, goodsPrice }) => ({
        order_goods_id: orderGoodsId,
        goods_cnt: refundSelectCnt,
        goods_amt: goodsPrice,
      }));
    const refund = writeJson([orderMerchant?.refundAmt, this.amount, goods]);
    const lost = unanswered.get(orderNo);
    if (lost && lost.refund !== refund) {
      // Another refund is only made once it is known what became of the last.
      const refunded = await this.lookUp();
      if (refunded !== false) return this.tell(refunded, "上一笔退款已成功，本次没有退款");
    }
    const number = lost?.refund === refund ? lost.number : getOrderNo32();
    unanswered.set(orderNo, { refund, number });
    const body = {
      order_no: orderNo,
      refund_order_no: number,
      employee_id: employeeId,
      refund_amt: this.amount,
      merchant_code: merchantCode,
      goods_list: goods,
    };
    const reply = await Requests.requestOrderRefund(body).catch(() => null);
    if (!reply) return this.tell(await this.lookUp());
    unanswered.delete(orderNo);
    toast(reply.msg);
    return isSuccess(reply, ONLY_200);
  }

  /** Whether a refund without an answer was made; null when nobody can tell. */
  private async lookUp() {
    const now = await this.ask().catch(() => null);
    return now && cents(now.orderMerchant?.refundAmt) > cents(this.order.orderMerchant?.refundAmt);
  }

  private tell(refunded: boolean | null, success = "退款成功") {
    if (refunded) unanswered.delete(this.order.orderNo);
    toast(refunded ? success : "没有收到退款结果，请核对后重试，同一笔退款不会重复");
    return refunded ?? false;
  }
}
