import type { OrderDetailResp } from "#/model/retail_order/order_detail_resp";
import type { RefundDraft } from "#/router/routes/retail_order";
import { cents } from "#/utils/money";
import { getDoubleByValueStr, realText, withPoint } from "#/utils/num_util";
import { Observed } from "#/utils/observed";

const AMOUNT = /^(\d+(\.\d{0,2})?|\.\d{1,2})$/;

/** A refund without goods. Its amount is passed on exactly as typed. */
export class TypedRefund extends Observed {
  amount = "";
  remark = "";

  constructor(private readonly order: OrderDetailResp) {
    super();
  }

  type(typed: string) {
    this.amount = withPoint(typed).replace(/[^\d.]/g, "");
  }

  takeAll() {
    this.amount = realText(this.order.refundable);
  }

  get isValid() {
    return AMOUNT.test(this.amount) && cents(getDoubleByValueStr(this.amount)) <= cents(this.order.refundable);
  }

  get draft(): RefundDraft {
    const { order: orderDetail, amount: refundAmount, remark: orderRemark } = this;
    return { orderDetail, refundCount: 0, refundAmount, goodsDetail: "", orderRemark };
  }
}
