import * as Requests from "#/api/network/requests/catering_order";
import { ONLY_200, okOrNotMoved, successOf } from "#/common/base/base_presenter";
import { cateringInfo } from "#/global";
import type { RestaurantOrder } from "#/model/catering_order/restaurant_order";
import { tellOutcome } from "#/overlay/toast";
import { getOrderNo32 } from "#/services/common_util";
import { isRefunded, stateOf } from "#/services/order/order_provider";
import { refundOnce } from "#/services/refund_once";
import { Observed } from "#/utils/observed";
import {
  isWholeOnly,
  proofOfRefund,
  refundAmount,
  refundsOf,
  remainingOf,
  showsRefund,
  wholeOf,
} from "./refund_amount";

/** The lines of an order, and how many of each are to be refunded. */
export class RefundState extends Observed {
  /** A refund was tried, or made at another till: the order on the page below may be out of date. */
  mayHaveChanged = false;

  /** `ask` fetches the order again: before a refund is sent, and after a lost response. */
  constructor(
    public order: RestaurantOrder,
    private readonly ask: () => Promise<RestaurantOrder | null>,
  ) {
    super();
    if (this.isWholeOnly) this.selectAll();
  }

  get isWholeOnly() {
    return isWholeOnly(this.order);
  }
  get lines() {
    return this.order.orderGoods.filter((line) => remainingOf(line) > 0);
  }
  get amount() {
    return refundAmount(this.order);
  }
  selectAll() {
    for (const line of this.lines) line.refundSelectCnt = wholeOf(line);
  }

  /**
   * True when the sheet should close: this refund was made, an earlier one turned out to be, nothing is left to refund, or the order is
   * in another state. If another till has refunded meanwhile, the new order replaces the old one and the selection is reset.
   */
  async send(): Promise<boolean> {
    const { order, amount } = this;
    const { employeeId, merchantCode } = cateringInfo();
    const goods = this.lines
      .filter((line) => line.refundSelectCnt > 0)
      .map(({ orderGoodsId, refundSelectCnt, goodsPrice }) => ({
        order_goods_id: orderGoodsId,
        goods_cnt: refundSelectCnt,
        goods_amt: goodsPrice,
      }));
    let message = "退款成功";
    const { state } = await refundOnce({
      subject: `catering ${order.orderNo}`,
      from: {
        order,
        read: this.ask,
        refundsOf: (one) => [refundsOf(one)],
        stateOf: (one) => stateOf(one),
        onChanged: (now) => {
          this.order = now;
          if (this.isWholeOnly) this.selectAll();
        },
      },
      content: [amount, goods],
      newNumber: getOrderNo32,
      send: async (number) => {
        const reply = await Requests.requestOrderRefund({
          order_no: order.orderNo,
          refund_order_no: number,
          employee_id: employeeId,
          refund_amt: amount,
          merchant_code: merchantCode,
          goods_list: goods,
        });
        message = successOf(reply, message);
        return okOrNotMoved(reply, ONLY_200, amount);
      },
      proof: () => proofOfRefund(order),
      lookUp: async (_, proof) => {
        const later = await this.ask();
        return later !== null && showsRefund(later, proof);
      },
    });
    if (state === "done") tellOutcome("done", message, amount);
    this.mayHaveChanged = true;
    const isOver = isRefunded(this.order) || this.order.orderStatus !== order.orderStatus;
    return state === "done" || state === "earlier" || isOver;
  }
}
