import { openReply } from "#/model/base_resp";
import { any, id, int, list, part, type Row, real, record, sparse, text } from "#/model/record";
import { cents, fromCents } from "#/utils/money";
import { OrderGoods } from "./order_goods";

class OrderActivitys extends record({
  orderNo: text,
  activityId: id,
  activityName: text,
  activityChannel: int,
  activityType: int,
  discountAmount: real,
  actualDiscountAmount: real,
  createTime: text,
}) {}

/** A pay order or a refund order in full; a refund's amounts are negative. Every key is declared, since iOS prints from the whole. */
export class OrderDetailResp extends openReply({
  outTradeNo: text,
  /** The number that the payer's wallet shows. */
  outTransactionId: text,
  payType: text,
  orderType: int,
  orderStatus: text,
  relationOrderNo: text,
  totalAmount: real,
  receiptAmount: real,
  /** On the whole order. */
  discountAmount: real,
  refundAmount: real,
  feeAmount: real,
  settleAmount: real,
  /** yyyyMMddHHmmss */
  payTime: text,
  merchantCode: text,
  superMerchantCode: text,
  refundType: int,
  createTime: text,
  operatorName: text,
  terminalName: text,
  cashGiveChangeAmt: real,
  activityDiscountAmount: real,
  memberDiscountAmount: real,
  voucherDiscountAmount: real,
  redDiscountAmount: real,
  manualDiscountAmount: real,
  clientIp: text,
  orderActivitys: sparse(list(part(() => OrderActivitys))),
  orderGoods: sparse(list(part(() => OrderGoods))),
  memberName: text,
  mobile: text,
  memberbalance: real,
  memberPoint: any,
  orderRemark: text,
}) {
  isRefundOrder() {
    return this.refundType === 1;
  }

  hasInRefundStatus() {
    return this.orderStatus === "REFUND";
  }

  /** For a refund, the number of the refunded order; for a refunded order, the number of its refund. "" for none. */
  get relatedNo() {
    return this.relationOrderNo?.split(".")[0] ?? "";
  }

  /** What is left of the payment. */
  get refundable() {
    return fromCents(Math.max(0, cents(this.receiptAmount) - Math.abs(cents(this.refundAmount))));
  }

  /** The whole reply, as the native receipt takes it. */
  toPrintJson(): Row {
    const { code, msg, subCode, subMsg } = this;
    return { ...this.toJson(), code, msg, subCode, subMsg };
  }
}
