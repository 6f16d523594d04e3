import * as Requests from "#/api/network/requests/retail_order";
import { createOwnRequest } from "#/api/request_data_factory";
import { isSuccess, ONLY_SUCCESS, okOrToast, refusalOf } from "#/common/base/base_presenter";
import { untilEmpty } from "#/common/base/page_readers";
import { loginInfo } from "#/global";
import type { OrderFilter } from "#/model/retail_order/order_filter";
import { tellOutcome } from "#/overlay/toast";
import type { RefundDraft, RetailOrderParams } from "#/router/routes/retail_order";
import { appMarks, createOrderNo, getPayTypeName } from "#/services/pay_util";
import { refundOnce } from "#/services/refund_once";
import { storeOrAll } from "#/services/store_scope";
import { speak } from "#/services/tts/tts_manager";
import { cents } from "#/utils/money";
import { getDoubleByValueStr, realText } from "#/utils/num_util";

// A head office reads and refunds its stores' orders under its own code.

export async function getOrders(filter: OrderFilter, pageNumber: number) {
  const { billBeginTime, billEndTime, payType, refundType, orderSource } = filter;
  const conditions = { merchantCode: storeOrAll(filter), billBeginTime, billEndTime, payType, refundType, orderSource };
  const reply = await Requests.queryOrderList(
    createOwnRequest({ ...conditions, orderStatus: "SUCCESS,REFUND", pageSize: 20, pageNumber }),
  );
  return okOrToast(reply, ONLY_SUCCESS) ? untilEmpty(reply.orderDetails) : null;
}

const queryOrder = ({ outTradeNo, outTransactionId }: RetailOrderParams) =>
  Requests.queryOrderDetail(createOwnRequest({ outTradeNo, outTransactionId, showType: 1 }));

export async function getOrder(numbers: RetailOrderParams) {
  const reply = await queryOrder(numbers);
  return okOrToast(reply, ONLY_SUCCESS) ? reply : null;
}

/** A refund that was made is an order under its refund number. */
async function wasRefunded(refundNo: string | null) {
  const found = await queryOrder({ outTradeNo: refundNo });
  const isMade = found.orderStatus === "SUCCESS" || found.hasInRefundStatus();
  return isSuccess(found, ONLY_SUCCESS) && found.outTradeNo === refundNo && isMade;
}

/** Sends a refund at most once, and speaks its outcome. */
export async function refund({ orderDetail, refundAmount, goodsDetail, orderRemark }: RefundDraft) {
  const { outTradeNo, outTransactionId, payType } = orderDetail;
  const amount = getDoubleByValueStr(refundAmount);
  const outcome = await refundOnce({
    subject: `retail ${outTradeNo}`,
    from: {
      order: orderDetail,
      read: () => getOrder(outTradeNo ? { outTradeNo } : { outTransactionId }),
      refundsOf: ({ orderStatus, refundAmount: refunded }) => [
        orderStatus,
        refunded === null ? null : Math.abs(cents(refunded)),
      ],
    },
    content: [amount, goodsDetail],
    newNumber: createOrderNo,
    send: async (refundNo) => {
      const { operatorId } = loginInfo();
      const asked = { outTradeNo, refundNo, refundAmount: amount, goodsDetail, refundReason: orderRemark };
      const reply = await Requests.orderRefund(createOwnRequest({ ...asked, operatorId, ...appMarks() }), payType);
      if (isSuccess(reply, ONLY_SUCCESS)) return true;
      tellOutcome("failed", refusalOf(reply), amount);
      speak(refusalOf(reply));
      return false;
    },
    lookUp: wasRefunded,
  });
  if (outcome.state === "done") speak(`${getPayTypeName(payType)}退款${realText(amount)}元`);
  return outcome;
}
